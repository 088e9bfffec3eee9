/*
 * Blends three colours into the texture that `Hairdo.Colour` puts on the locks. `Texture` asks
 * `At` for each row's colour, then adds streaks and a tint for each strip.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Hair runs softly from one colour at the root to another at the tip.</summary>
internal sealed record HairColours(Vector3 Root, Vector3 Middle, Vector3 Tip)
{
    /// <summary>The colour of ribbons and scrunchies.</summary>
    public Vector3 Tie { get; init; } = Colours.Of(0x3CD6EA);

    public static HairColours Of(uint root, uint middle, uint tip, uint tie = 0x3CD6EA) =>
        new(Colours.Of(root), Colours.Of(middle), Colours.Of(tip)) { Tie = Colours.Of(tie) };

    /// <summary>Three tints side by side, so that neighbouring locks differ a little; root above, tip below.</summary>
    public Texture Texture()
    {
        // `Hairdo` divides its U coordinates by 3 to pick a strip, so the number of strips must
        // change in both places.
        const int tint = 64, height = 256;
        var texture = new Texture(3 * tint, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < texture.Width; x++)
            {
                // Samples pixel centres, and `across` restarts in each strip: x = 70 gives 6.5 /
                // 64, about 0.10.
                float down = (y + 0.5f) / height, across = (x % tint + 0.5f) / tint;
                var colour = At(down);
                var strand = MathF.Max(
                    Ramp(0.030f, 0, MathF.Abs(across - 0.52f)) * Ramp(0.30f, 0.50f, down) * Ramp(0.92f, 0.70f, down),
                    Ramp(0.026f, 0, MathF.Abs(across - 0.22f)) * Ramp(0.10f, 0.30f, down) * Ramp(0.75f, 0.50f, down));
                // A full streak goes only 60% of the way to the darker colour, so red falls to
                // 0.844 of its value and blue, the least, to 0.916.
                colour = Vector3.Lerp(colour, colour * new Vector3(0.74f, 0.70f, 0.86f), strand * 0.6f);
                colour = (x / tint) switch
                {
                    0 => colour * new Vector3(0.965f, 0.935f, 0.98f),
                    2 => Vector3.Lerp(colour, Vector3.One, 0.07f),
                    _ => colour,
                };
                texture[y * texture.Width + x] = new(colour, 0);
            }
        }
        return texture;
    }

    /// <summary>
    /// Both halves give `Middle` at 0.5, so no seam shows there.
    /// </summary>
    public Vector3 At(float down) =>
        down < 0.5f ? Vector3.Lerp(Root, Middle, Ramp(0.06f, 0.5f, down)) : Vector3.Lerp(Middle, Tip, Ramp(0.55f, 1, down));
}
