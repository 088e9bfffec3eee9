namespace GameLib;

/// <summary>What the wardrobe's list shows: the player's clothes, dances and gestures, or all clothes that there are.</summary>
public enum EWardrobeViewType { Own, Motion, All }
