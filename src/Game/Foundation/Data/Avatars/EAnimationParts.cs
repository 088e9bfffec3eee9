namespace GameLib;

/// <summary>What an avatar shows off when it tries something on.</summary>
public enum EAnimationParts { Hair, Back, Top, Bottom, Hand, Shose, Empty }
