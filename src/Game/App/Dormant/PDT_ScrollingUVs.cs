using System.Drawing;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameLib.App;

/// <summary>
/// Scrolls a texture over its object, and over all others that share the surface. The texture holds its pattern four times, two by two, and
/// the object shows one of them: scrolling past the texture's edge would show other pictures of the same atlas.
/// </summary>
public sealed class PDT_ScrollingUVs : Component, ILateUpdated
{
    /// <summary>Whole textures, by the surfaces that show a part of them.</summary>
    private static readonly ConditionalWeakTable<Surface, Picture> textures = [];

    /// <summary>In patterns a second.</summary>
    public Vector2 uvAnimationRate { get; set; } = Vector2.UnitX;

    public string textureName { get; set; } = "_Distort";

    public Vector2 uvOffset { get; private set; }

    public void LateUpdate()
    {
        uvOffset += uvAnimationRate * World.Clock.Delta;
        if (Object.Get<Solid>() is not { IsEnabled: true } body || Array.Find(body.Surfaces, surface => surface.TextureName == textureName) is not { Texture: { } shown } surface) return;
        var whole = textures.GetValue(surface, _ => shown);
        var (place, size) = (whole.Region.Location, whole.Region.Size / 2);
        place.Offset(Wrap(uvOffset.X, size.Width), Wrap(-uvOffset.Y, size.Height));
        surface.Texture = whole with { Region = new Rectangle(place, size) };
    }

    private static int Wrap(float patterns, int length) => (int)((patterns - MathF.Floor(patterns)) * length);
}
