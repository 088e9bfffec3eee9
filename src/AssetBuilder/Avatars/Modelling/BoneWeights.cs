using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The up to four bones that move a vertex, the strongest first, and their shares, which add up to 1.</summary>
internal readonly record struct BoneWeights(byte A, byte B, byte C, byte D, float ShareA, float ShareB, float ShareC, float ShareD)
{
    private static readonly byte[] twins = [.. Enum.GetValues<Bone>().Select(bone => (byte)Skeleton.Twin(bone))];

    public static BoneWeights Of(Bone bone) => new((byte)bone, 0, 0, 0, 1, 0, 0, 0);

    /// <summary>Keeps the four strongest.</summary>
    public static BoneWeights Of(Span<float> shares)
    {
        Span<byte> bones = stackalloc byte[4];
        Span<float> best = stackalloc float[4];
        var sum = 0f;
        for (var k = 0; k < 4; k++)
        {
            var strongest = 0;
            for (var bone = 1; bone < shares.Length; bone++)
                if (shares[bone] > shares[strongest]) strongest = bone;
            (bones[k], best[k]) = ((byte)strongest, MathF.Max(0, shares[strongest]));
            sum += best[k];
            shares[strongest] = 0;
        }
        return new(bones[0], bones[1], bones[2], bones[3], best[0] / sum, best[1] / sum, best[2] / sum, best[3] / sum);
    }

    /// <summary>The same on the other side of the body.</summary>
    public BoneWeights Mirrored() => this with { A = twins[A], B = twins[B], C = twins[C], D = twins[D] };

    public byte Bone(int i) => i switch { 0 => A, 1 => B, 2 => C, _ => D };

    public float Share(int i) => i switch { 0 => ShareA, 1 => ShareB, 2 => ShareC, _ => ShareD };

    /// <summary>How much the bones that hang from the waist, like a skirt's, move the vertex, from 0 to 1.</summary>
    public float Hanging => Share(static bone => bone is >= Bodies.Bone.SkirtF and <= Bodies.Bone.HemFR);

    /// <summary>Adds a part of the shares to those of all bones.</summary>
    public void AddTo(Span<float> shares, float part)
    {
        for (var i = 0; i < 4; i++) shares[Bone(i)] += Share(i) * part;
    }

    /// <summary>The shares of some bones together.</summary>
    public float Share(Predicate<Bone> isMeant)
    {
        var sum = 0f;
        for (var i = 0; i < 4; i++)
            if (isMeant((Bone)Bone(i))) sum += Share(i);
        return sum;
    }
}
