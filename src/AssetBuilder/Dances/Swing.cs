using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>
/// Hair and skirt hang on springs. Two rounds are simulated and the second is kept, so that a dance that begins again
/// does so without a jerk.
/// </summary>
internal sealed class Swing(IReadOnlyList<Pose> frames, float framesPerSecond)
{
    /// <summary>The strongest acceleration that moves hair and skirt, in metres per second squared. Stronger ones look like a fault.</summary>
    private const float HardestPush = 30;

    /// <summary>In degrees: how far the hair may swing towards the back from where it hangs.</summary>
    private const float IntoBody = 5;

    private readonly BonePlace[][] places = [.. frames.AsParallel().AsOrdered().Select(PoseSolver.SolveBody)];
    private readonly float step = 1 / framesPerSecond;
    private Vector3 hair, hairSpeed, hairRest, skirt, skirtSpeed;
    private float flare, flareSpeed;

    public void Run(bool isLooping)
    {
        if (isLooping)
            for (var i = 0; i < frames.Count; i++) Step(i, (i + frames.Count - 1) % frames.Count, (i + frames.Count - 2) % frames.Count);
        for (var i = 0; i < frames.Count; i++)
        {
            if (isLooping) Step(i, (i + frames.Count - 1) % frames.Count, (i + frames.Count - 2) % frames.Count);
            else Step(i, Math.Max(i - 1, 0), Math.Max(i - 2, 0));
            frames[i].Hair = new Vector3(0, Math.Clamp(hair.Y, hairRest.Y - IntoBody, 34), Math.Clamp(hair.Z, -38, 38));
            frames[i].Skirt = new Vector3(0, Math.Clamp(skirt.Y, -12, 12), Math.Clamp(skirt.Z, -14, 14));
            frames[i].Flare = Math.Clamp(flare, -3, 26);
        }
    }

    private void Step(int now, int before, int earlier)
    {
        var head = places[now][(int)Bone.Head].Turn;
        // Gravity keeps the hair hanging when the head tilts.
        var (front, side) = (Vector3.Transform(Vector3.UnitZ, head), Vector3.Transform(Vector3.UnitX, head));
        hairRest = new Vector3(0, Math.Clamp(front.Y * 40, -16, 26), Math.Clamp(-side.Y * 45, -26, 26));
        var push = Push(Bone.Head, Skeleton.Joint(Bone.Tail2));
        Spring(ref hair, ref hairSpeed, new Vector3(0, push.Z * 95 - push.Y * 26, -push.X * 95) + hairRest * 120, 120, 9);

        push = Push(Bone.Bip01, new Vector3(0, 0.56f, 0));
        Spring(ref skirt, ref skirtSpeed, new Vector3(0, push.Z * 70, -push.X * 70), 170, 12);
        var spin = MathF.Abs(frames[now].Turn - frames[before].Turn) * framesPerSecond;
        if (spin > 2000) spin = 0;
        flareSpeed += (MathF.Min(spin * 5, 3600) + MathF.Max(0, -push.Y) * -10 - push.Y * 60 - flare * 170 - flareSpeed * 11) * step;
        flare += flareSpeed * step;

        // The acceleration of a place on a bone, seen from the bone.
        Vector3 Push(Bone bone, Vector3 rest)
        {
            var way = places[now][(int)bone].Carry(bone, rest) - 2 * places[before][(int)bone].Carry(bone, rest) + places[earlier][(int)bone].Carry(bone, rest);
            var push = Vector3.Transform(way, Quaternion.Conjugate(places[now][(int)bone].Turn)) * framesPerSecond * framesPerSecond;
            return push.Length() > HardestPush ? Vector3.Normalize(push) * HardestPush : push;
        }
    }

    private void Spring(ref Vector3 place, ref Vector3 speed, Vector3 force, float stiffness, float damping)
    {
        speed += (force - place * stiffness - speed * damping) * step;
        place += speed * step;
    }
}
