using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The lower half of a long coat: it hangs from the waist and swings like a skirt.</summary>
/// <param name="Top">Where it begins; the jacket above must reach lower.</param>
/// <param name="From">The angle between the body's front and each of the two front edges, in radians.</param>
internal sealed record CoatTail(float Top, float Hem, float From, float Flare)
{
    /// <summary>How much higher the front edges end than the back.</summary>
    public float Rise { get; init; }

    private const int Folds = 9;

    public Piece Sew(Physique physique, Func<Vector3, float, float, Vector4> paint) =>
        Painting.Bake(Cone.Make("tail", Folds * 5, 5, (turn, down) => At(physique, turn, down), (place, _) =>
        {
            var turn = Turn(place);
            var cloth = paint(place, MathF.Min(turn - From, MathF.Tau - From - turn), place.Y - End(turn));
            var valley = (0.5f - 0.5f * MathF.Cos(turn * Folds)) * Ramp(Top - 0.06f, Hem + 0.05f, place.Y);
            return Cloth.Dyed(new(cloth.X, cloth.Y, cloth.Z), valley * 0.7f) with { W = cloth.W };
        }, From, MathF.Tau - From), Garment.Density).Hang(Drape.Skirt);

    private static float Turn(Vector3 place) => MathF.Atan2(place.X, place.Z / 0.88f) is var turn && turn < 0 ? turn + MathF.Tau : turn;

    private float End(float turn) => Hem + Rise * Ramp(-0.4f, 1, MathF.Cos(turn));

    private Vector3 At(Physique physique, float turn, float down)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var fold = 0.011f * down * MathF.Cos(turn * Folds);
        var wide = physique.Waist.X + 0.030f + Flare * MathF.Pow(down, 0.85f) + fold;
        return new(sin * wide, Mix(Top, End(turn), down), cos * wide * 0.88f);
    }
}
