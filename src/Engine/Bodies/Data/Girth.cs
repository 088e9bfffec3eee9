using System.Numerics;

namespace GameLib.Engine;

/// <summary>How thick the clothes on a chest are, in steps from 0. Whatever is slung round the chest, such as a strap, is made in all of these sizes.</summary>
public static class Girth
{
    public const int Sizes = 8;

    /// <summary>How far in front of the body's middle the thinnest clothes reach at most, in metres.</summary>
    private const float Thinnest = 0.078f;

    /// <summary>How much further forward each size reaches than the one before, in metres.</summary>
    private const float Step = 0.005f;

    /// <summary>The bounds of the area where straps run, in metres: beside buttons and ties, and below collars.</summary>
    private const float Side = 0.025f, Outside = 0.070f, Low = 0.84f, High = 0.90f;

    /// <summary>How far forward the clothes of a size reach at most.</summary>
    public static float Front(int size) => Thinnest + Step * size;

    /// <summary>Finds the size of clothes.</summary>
    /// <param name="places">The corners of the clothes, while their wearer stands at rest.</param>
    public static int Of(IEnumerable<Vector3> places)
    {
        var front = places.Where(static at => MathF.Abs(at.X) is > Side and < Outside && at.Y is > Low and < High).Select(static at => at.Z).DefaultIfEmpty().Max();
        return Math.Clamp((int)MathF.Ceiling((front - Thinnest) / Step), 0, Sizes - 1);
    }
}
