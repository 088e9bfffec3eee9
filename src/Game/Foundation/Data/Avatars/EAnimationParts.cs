namespace GameLib.Foundation;

/// <summary>The part of the body that an avatar presents after trying something on.</summary>
public enum EAnimationParts { Hair, Back, Top, Bottom, Hand, Shose, Empty }
