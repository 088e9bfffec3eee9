namespace GameLib;

/// <summary>What the wardrobe's list shows: clothes, or dances and gestures.</summary>
public enum EWardrobeViewType { Own, Motion }
