using System.Numerics;

namespace GameLib.Engine;

/// <summary>A drawn letter on a page. Its offset leads from the pen to its lower left corner, with up positive.</summary>
/// <param name="IsPicture">Whether it has colours of its own.</param>
internal sealed record Glyph(PicturePage Page, Vector2 Offset, Vector2 Size, Vector2 LowerUv, Vector2 UpperUv, bool IsPicture);
