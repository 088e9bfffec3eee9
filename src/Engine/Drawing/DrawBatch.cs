namespace GameLib.Engine;

/// <summary>Quads that can be drawn in one go.</summary>
/// <param name="Shape">The mask whose picture cuts them, if any.</param>
public readonly record struct DrawBatch(PicturePage Page, Look Look, Mask? Shape, int FirstQuad, int QuadCount);
