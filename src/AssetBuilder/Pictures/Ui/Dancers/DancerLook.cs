using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The look of a dancer: colours, hair and clothes. Any hair and any piece of clothing fits everyone.</summary>
internal sealed record DancerLook(Tint Skin, Tint HairTint, SKColor EyeTint, SKColor LeftLight, SKColor RightLight)
{
    public required Hairdo Hair { get; init; }
    public required Face Face { get; init; }
    public required Top Top { get; init; }
    public required Bottom Bottom { get; init; }
    public required Action<Cel> Shoe { get; init; }
}

internal sealed record Hairdo(Action<Cel, Tint> Front, Action<Cel, Tint> Back)
{
    /// <summary>Hangs loose from both sides of the head.</summary>
    public Action<Cel, Tint>? Tail { get; init; }
}

internal sealed record Top(Action<Cel, DancerLook> Chest, Action<Cel, DancerLook> UpperArm, Action<Cel, DancerLook> Forearm)
{
    /// <summary>Lies on the shoulders, above the arms.</summary>
    public Action<Cel, DancerLook>? Collar { get; init; }
}

internal sealed record Bottom(Action<Cel, DancerLook> Hips, Action<Cel, DancerLook> Thigh, Action<Cel, DancerLook> Shin)
{
    public Action<Cel, DancerLook>? Skirt { get; init; }
}

/// <param name="Lashes">Long lashes and round eyes; otherwise narrower ones with strong brows.</param>
internal sealed record Face(bool Lashes, Smile Smile);

internal enum Smile
{
    Open,
    Smirk,
    Grin,
}
