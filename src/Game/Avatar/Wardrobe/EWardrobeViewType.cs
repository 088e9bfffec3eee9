namespace GameLib.Avatar;

/// <summary>The contents of the wardrobe's list: the player's clothes, dances and gestures, or all clothes that there are.</summary>
public enum EWardrobeViewType { Own, Motion, All }
