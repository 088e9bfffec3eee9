using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>
/// Hangs a skirt over the legs. Its panels fall from the waist, and wherever a leg is in the way they are lifted out over it. Each has a
/// fold half-way down, where cloth that lies on a lap bends down. During a dance the cloth slides from one place to another instead of
/// jumping there.
/// </summary>
internal sealed class SkirtFall
{
    private const int Columns = Skeleton.Panels;

    /// <summary>In how many steps cloth is lifted over the legs. In each it also falls by the share <see cref="Falling"/>.</summary>
    private const int Lifting = 8;

    /// <summary>In how many steps cloth then sinks onto the legs, each time by the share <see cref="Slowly"/>.</summary>
    private const int Sinking = 24;

    private const float Falling = 0.25f, Slowly = 0.10f;

    /// <summary>Over how many frames before and after each one the cloth is averaged, so that it slides instead of jumping.</summary>
    private const int Sliding = 4;

    /// <summary>How often the cloth is averaged, and then put back outside the legs.</summary>
    private const int Slides = 3;

    /// <summary>The length of cloth below the fold that is kept out of the legs, in metres.</summary>
    private const float Lower = 0.27f;

    /// <summary>How far neighbouring panels may get apart, as a multiple of their distance at rest.</summary>
    private const float Stretch = 1.35f;

    private const float Ground = 0.020f;

    /// <summary>How far cloth on a lap reaches beyond the knee, in metres.</summary>
    private const float OverKnee = 0.09f;

    /// <summary>How much longer cloth on a lap hangs down before the knee, in metres.</summary>
    private const float BeforeKnee = 0.08f;

    /// <summary>
    /// The spots of a panel that are kept out of the legs: the share of the way round to the next panel, and how far down they are, with 1
    /// at the fold and 2 at the hem.
    /// </summary>
    private static readonly (float Around, float Down)[] spots =
        [.. from around in (float[])[0, 0.25f, 0.5f, 0.75f] from down in (float[])[0.45f, 0.75f, 1, 1.25f, 1.5f, 1.75f, 2] select (around, down)];

    /// <summary>
    /// The balls that stand for a thigh, as those in <see cref="shin"/> do for a shin: the share of the way from joint to joint, and the
    /// radius.
    /// </summary>
    private static readonly (float Along, float Size)[] thigh = [(0, 0.068f), (0.2f, 0.066f), (0.4f, 0.066f), (0.6f, 0.066f), (0.8f, 0.065f), (1, 0.062f)];
    private static readonly (float Along, float Size)[] shin = [(0.25f, 0.056f), (0.5f, 0.052f), (0.75f, 0.048f), (1, 0.046f)];

    /// <summary>The balls that stand for a shoe, seen from the ankle. When a foot is kicked up, its sole is further back than the rest of the leg.</summary>
    private static readonly Vector3[] shoe = [new(0, -0.050f, -0.015f), new(0, -0.050f, 0.070f)];
    private const float ShoeSize = 0.080f;

    /// <summary>The ball that stands for the hips.</summary>
    private static readonly Vector3 hipsPlace = new(0, 0.668f, 0);
    private const float HipsSize = 0.080f;

    private static readonly Vector3[] restTops = [.. Enumerable.Range(0, Columns).Select(static i => Skeleton.Joint(Bone.SkirtF + i))];
    private static readonly Vector3[] restFolds = [.. Enumerable.Range(0, Columns).Select(static i => Skeleton.Joint(Bone.HemF + i))];
    private static readonly float upper = Vector3.Distance(restTops[0], restFolds[0]);
    private static readonly float slope = MathF.Asin(Vector3.Distance(restFolds[0] with { Y = 0 }, restTops[0] with { Y = 0 }) / upper);

    private readonly Vector3[] tops = new Vector3[Columns], folds = new Vector3[Columns], hems = new Vector3[Columns], outwards = new Vector3[Columns];

    /// <summary>The direction in which each panel is pulled from the waist to its fold.</summary>
    private readonly Vector3[] ways = new Vector3[Columns];

    /// <summary>The direction in which each panel is pulled below its fold.</summary>
    private readonly Vector3[] falls = new Vector3[Columns];

    /// <summary>The level direction in which each panel goes outwards.</summary>
    private readonly Vector3[] aheads = new Vector3[Columns];
    private readonly (Vector3 At, float Size, Vector3 Along, bool IsShin)[] legs = new (Vector3, float, Vector3, bool)[2 * (thigh.Length + shin.Length + shoe.Length) + 1];

    /// <summary>How long each panel is down to its fold.</summary>
    private readonly float[] lengths = new float[Columns];

    /// <summary>How much longer than it was cut each panel is below its fold.</summary>
    private readonly float[] drops = new float[Columns];

    private readonly BonePlace[] places;
    private readonly float seat;
    private readonly Quaternion upright;

    private SkirtFall(BonePlace[] places, Pose pose)
    {
        this.places = places;
        seat = MathF.Max(Ground, pose.Seat);
        var hips = places[(int)Bone.Bip01];
        upright = Quaternion.Slerp(hips.Turn, Turning.Of(pose.Turn), 0.65f);
        var swing = Turning.Of(pose.Skirt);
        for (var i = 0; i < Columns; i++)
        {
            var way = Skeleton.Panel(i);
            tops[i] = hips.Carry(Bone.Bip01, restTops[i]);
            outwards[i] = Vector3.Transform(way, upright);
            var hanging = Vector3.Transform(Hanging(way, slope + float.DegreesToRadians(pose.Flare)), upright * swing);
            ways[i] = Carried(i, hanging);
            aheads[i] = Vector3.Normalize(ways[i] with { Y = 0 });
            falls[i] = IsSatOn(i) ? -outwards[i] : aheads[i] * (hanging with { Y = 0 }).Length() + Vector3.UnitY * hanging.Y;
            (lengths[i], drops[i]) = Measure(i);
            folds[i] = tops[i] + ways[i] * lengths[i];
            hems[i] = folds[i] + falls[i] * (Lower + drops[i]);
        }
        legs[0] = (hips.Carry(Bone.Bip01, hipsPlace), HipsSize, -Vector3.UnitY, false);
        var count = 1;
        foreach (var side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
        {
            var (hip, knee, ankle) = (places[(int)side.Thigh].At, places[(int)side.Shin].At, places[(int)side.Foot].At);
            foreach (var (along, size) in thigh) legs[count++] = (Vector3.Lerp(hip, knee, along), size, Vector3.Normalize(knee - hip), false);
            foreach (var (along, size) in shin) legs[count++] = (Vector3.Lerp(knee, ankle, along), size, Vector3.Normalize(ankle - knee), true);
            foreach (var part in shoe) legs[count++] = (places[(int)side.Foot].Carry(side.Foot, Skeleton.Joint(side.Foot) + part), ShoeSize, Vector3.Normalize(ankle - knee), true);
        }
    }

    public static void Hang(BonePlace[] places, Pose pose) => Drop(places, pose).Place();

    /// <summary>Hangs the skirt in all frames of a dance.</summary>
    public static void Hang(BonePlace[][] places, Pose[] frames, bool isLooping)
    {
        SkirtFall[] skirts = [.. frames.AsParallel().AsOrdered().Select((pose, i) => Drop(places[i], pose))];
        for (var i = 0; i < Slides; i++)
        {
            var rows = Array.ConvertAll(skirts, static skirt => (Folds: skirt.Seen(skirt.folds), Hems: skirt.Seen(skirt.hems)));
            Parallel.For(0, skirts.Length, frame => skirts[frame].Slide(rows, frame, isLooping));
        }
        foreach (var skirt in skirts) skirt.Place();
    }

    private static SkirtFall Drop(BonePlace[] places, Pose pose)
    {
        var skirt = new SkirtFall(places, pose);
        for (var i = 0; i < Lifting + Sinking; i++) skirt.Fall(isLifted: i < Lifting);
        return skirt;
    }

    private static Vector3 Hanging(Vector3 way, float angle) => way * MathF.Sin(angle) - Vector3.UnitY * MathF.Cos(angle);

    /// <summary>
    /// The direction in which a panel is pulled: a lifted thigh carries it along, so that cloth lies on a lap instead of sliding off to
    /// both sides.
    /// </summary>
    private Vector3 Carried(int i, Vector3 hanging)
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
        {
            // The panels in the middle belong to both sides.
            if (Skeleton.Panel(i).X * side.Sign < -0.1f) continue;
            var (thigh, share) = Lap(i, side);
            sum += hanging + (thigh + new Vector3(-0.6f * hanging.X, 0.85f, -0.6f * hanging.Z)) * share;
            count++;
        }
        return Vector3.Normalize(sum / count);
    }

    /// <summary>The direction of a thigh, and how much it carries a panel.</summary>
    private (Vector3 Thigh, float Share) Lap(int i, Side side)
    {
        var thigh = Vector3.Normalize(places[(int)side.Shin].At - places[(int)side.Thigh].At);
        var ahead = thigh with { Y = 0 };
        var share = Math.Clamp((ahead.Length() - 0.5f) / 0.4f, 0, 1);
        if (share > 0) share *= Math.Clamp((Vector3.Dot(Vector3.Normalize(ahead), outwards[i]) + 0.5f) / 0.9f, 0, 1);
        return (thigh, share);
    }

    /// <summary>
    /// The length of a panel down to its fold, and what is added below. Cloth on a lap is drawn over the knees and down before them, so
    /// that nobody looks under it.
    /// </summary>
    private (float Length, float Drop) Measure(int i)
    {
        var (length, drop) = (upper, 0f);
        foreach (var side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
        {
            if (Skeleton.Panel(i).X * side.Sign < -0.1f || Skeleton.Panel(i).Z < 0.1f) continue;
            var (thigh, share) = Lap(i, side);
            var over = Vector3.Dot(places[(int)side.Shin].At + thigh * OverKnee - tops[i], ways[i]);
            length = MathF.Max(length, float.Lerp(upper, over, share * share));
            // The cloth isn't made longer during a run, where it would only seem to grow, nor in a squat, where it would reach the floor.
            var (hip, knee) = (places[(int)side.Thigh].At.Y, places[(int)side.Shin].At.Y);
            drop = MathF.Max(drop, share * share * Math.Clamp(4 - 7 * hip, 0.2f, 1) * Math.Clamp(knee - Lower, 0, BeforeKnee));
        }
        return (length, drop);
    }

    private void Fall(bool isLifted)
    {
        var share = isLifted ? Falling : Slowly;
        for (var i = 0; i < Columns; i++)
        {
            folds[i] = Vector3.Lerp(folds[i], tops[i] + ways[i] * lengths[i], share);
            hems[i] = Vector3.Lerp(hems[i], folds[i] + falls[i] * (Lower + drops[i]), share);
        }
        var apart = Vector3.Distance(restFolds[0], restFolds[1]) * Stretch;
        for (var i = 0; i < Columns; i++)
        {
            Hold(folds, i, apart);
            Hold(hems, i, apart * 1.4f);
        }
        Fit(isLifted);
    }

    /// <summary>Places as seen from the hips, so that a spin doesn't blur them when frames are averaged.</summary>
    private Vector3[] Seen(Vector3[] row) => Array.ConvertAll(row, place => Vector3.Transform(place - places[(int)Bone.Bip01].At, Quaternion.Conjugate(upright)));

    private void Slide((Vector3[] Folds, Vector3[] Hems)[] rows, int frame, bool isLooping)
    {
        Array.Clear(folds);
        Array.Clear(hems);
        var sum = 0f;
        for (var k = -Sliding; k <= Sliding; k++)
        {
            var at = isLooping ? (frame + k + rows.Length * Sliding) % rows.Length : Math.Clamp(frame + k, 0, rows.Length - 1);
            var share = 1 + MathF.Cos(MathF.PI * k / (Sliding + 1));
            sum += share;
            for (var i = 0; i < Columns; i++)
            {
                folds[i] += rows[at].Folds[i] * share;
                hems[i] += rows[at].Hems[i] * share;
            }
        }
        var middle = places[(int)Bone.Bip01].At;
        for (var i = 0; i < Columns; i++)
        {
            folds[i] = middle + Vector3.Transform(folds[i] / sum, upright);
            hems[i] = middle + Vector3.Transform(hems[i] / sum, upright);
        }
        for (var i = 0; i < 3; i++) Fit(isLifted: false);
    }

    private static void Hold(Vector3[] row, int i, float apart)
    {
        var next = (i + 1) % Columns;
        var way = row[next] - row[i];
        var over = way.Length() - apart;
        if (over <= 0) return;
        way *= over / 2 / way.Length();
        row[i] += way;
        row[next] -= way;
    }

    /// <summary>Moves the cloth out of the legs, and gives it back its length.</summary>
    /// <param name="isLifted">Whether cloth that hangs behind a leg is also lifted out over it; otherwise only cloth inside a leg is moved.</param>
    private void Fit(bool isLifted)
    {
        for (var i = 0; i < Columns; i++)
        {
            foreach (var (around, down) in spots)
                KeepOut(i, (i + 1) % Columns, around, down, isLifted);
        }
        for (var i = 0; i < Columns; i++)
        {
            folds[i] = tops[i] + Vector3.Normalize(folds[i] - tops[i]) * lengths[i];
            hems[i] = folds[i] + (IsSatOn(i) ? falls[i] : Vector3.Normalize(hems[i] - folds[i])) * (Lower + drops[i]);
        }
    }

    private void KeepOut(int i, int next, float around, float down, bool isLifted)
    {
        // The part of the skirt on which the dancer sits may lie below the thighs.
        if (down > 1 && (IsSatOn(i) || around > 0 && IsSatOn(next))) return;
        var (above, below, share) = down <= 1 ? (tops, folds, down) : (folds, hems, down - 1);
        var follow = Skeleton.Follow(around);
        var at = Vector3.Lerp(Vector3.Lerp(above[i], above[next], follow), Vector3.Lerp(below[i], below[next], follow), share)
            + (outwards[next] - outwards[i]) * ((around - follow) * float.Lerp(Skeleton.Waist, Skeleton.Lap, down));
        var sides = down > 1 ? aheads : outwards;
        var way = Vector3.Normalize(Vector3.Lerp(sides[i], sides[next], around));
        var push = Vector3.Zero;
        foreach (var (middle, size, limb, isShin) in legs)
        {
            var from = at + push - middle;
            if (!isLifted && from.LengthSquared() >= size * size) continue;
            // A hem hangs down before a shin and before the knee of a level thigh, but lies on one that slopes.
            var off = down <= 1 ? Off(limb, way) : isShin ? way : Vector3.Lerp(way, Off(limb, way), Math.Clamp(-2.5f * limb.Y - 0.5f, 0, 1));
            var along = Vector3.Dot(from, off);
            var inside = size * size - from.LengthSquared() + along * along;
            if (inside > 0 && MathF.Sqrt(inside) > along) push += off * (MathF.Sqrt(inside) - along);
        }
        var floor = float.Lerp(IsSatOn(i) ? seat : Ground, IsSatOn(next) ? seat : Ground, around);
        push.Y += MathF.Max(0, floor - at.Y - push.Y);
        if (push == Vector3.Zero) return;
        // Of the corners around the place, only the two below it move, and the nearer one more. So cloth below a fold never lifts the fold.
        var first = 1 - follow;
        push /= share * (first * first + follow * follow);
        below[i] += push * first;
        below[next] += push * follow;
    }

    /// <summary>
    /// Whether a panel is at the back of a dancer who sits. There the skirt goes on below the thighs, since dancers sit on the edge of a
    /// seat.
    /// </summary>
    private bool IsSatOn(int i) => seat > Ground && Skeleton.Panel(i).Z < -0.1f;

    /// <summary>The direction straight away from a limb: outwards from one that stands, up from one that lies under the cloth.</summary>
    private static Vector3 Off(Vector3 limb, Vector3 way)
    {
        limb = limb with { Y = MathF.Min(0, limb.Y) } - way * MathF.Min(0, Vector3.Dot(limb, way));
        return Vector3.Normalize(Vector3.Cross(Vector3.Cross(-Vector3.UnitY, way), limb) + (way + Vector3.UnitY) * 0.2f);
    }

    private void Place()
    {
        for (var i = 0; i < Columns; i++)
        {
            var rest = Hanging(Skeleton.Panel(i), slope);
            var panel = Turn(upright, tops[i], folds[i]);
            places[(int)Bone.SkirtF + i] = new BonePlace(panel, tops[i]);
            places[(int)Bone.HemF + i] = new BonePlace(Turn(panel, folds[i], hems[i]), folds[i] + Vector3.Normalize(hems[i] - folds[i]) * drops[i]);

            Quaternion Turn(Quaternion before, Vector3 from, Vector3 to) => Turning.Between(Vector3.Transform(rest, before), to - from) * before;
        }
    }
}
