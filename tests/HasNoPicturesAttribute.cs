namespace GameLib.Tests;

/// <summary>For tests of what happens where the game's own bundles are missing, or others in their place.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HasNoPicturesAttribute : Attribute;
