using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The features that differ between faces. Every face fits every head, skin and hairdo.</summary>
internal sealed record FaceStyle(SKColor Deep, SKColor Iris, SKColor Shine)
{
    public SKColor Brow { get; init; } = new(0xFF7A4A5E);
    public SKColor Lip { get; init; } = new(0xFFD4566E);

    /// <summary>The eye's width and height against the usual.</summary>
    public float Wide { get; init; } = 1;

    /// <inheritdoc cref="Wide"/>
    public float Tall { get; init; } = 1;

    /// <summary>Degrees by which the outer corner of the eye is lifted.</summary>
    public float Lift { get; init; }

    /// <summary>0 for none, 1 for long lashes.</summary>
    public float Lashes { get; init; } = 1;

    public float BrowWeight { get; init; } = 1;

    /// <summary>The strength of the cheeks' colour.</summary>
    public float Blush { get; init; } = 1;

    public bool HasFreckles { get; init; }

    /// <summary>A small mark under the left eye.</summary>
    public bool HasBeautySpot { get; init; }
}
