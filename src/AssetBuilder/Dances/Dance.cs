using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Dances;

/// <summary>A dance, an emotion or a gesture: what each part of the body does on which beat, and the groove under it all.</summary>
public sealed class Dance
{
    /// <summary>How long a whole turn takes, in beats.</summary>
    private const float SpinBeats = 1.25f;

    /// <summary>How long a turn to one side takes, in beats.</summary>
    private const float TwistBeats = 0.7f;

    /// <summary>How far the hips must be below those of a standing dancer to count as sitting or kneeling, in metres.</summary>
    private const float Low = 0.25f;

    /// <summary>When a dancer blinks, in beats: between the accents, and now and then twice.</summary>
    private static readonly (float From, float To)[] blinks = [(2.55f, 2.78f), (6.3f, 6.5f), (6.62f, 6.84f)];

    public required string Name { get; init; }
    public float Beats { get; set; }

    /// <summary>Whether it begins again at its end.</summary>
    public bool IsLooping { get; set; } = true;

    /// <inheritdoc cref="Pose.Seat"/>
    public float Seat { get; set; }

    /// <summary>Whether the dancer holds nothing during the whole dance. While sitting, kneeling or forming a heart, hands are empty in every dance.</summary>
    public bool HasEmptyHands { get; set; }

    public Column<Hips> Hips { get; } = new(Dances.Hips.Mix);
    public Column<Vector3> Chest { get; } = new(Vector3.Lerp);
    public Column<Vector3> Head { get; } = new(Vector3.Lerp);
    public Column<Arm> Left { get; } = new(Arm.Mix);
    public Column<Arm> Right { get; } = new(Arm.Mix);
    public Column<(Foot L, Foot R)> Feet { get; } = new(static (a, b, share) => (Foot.Step(a.L, b.L, share), Foot.Step(a.R, b.R, share)));
    public Column<Expression> Face { get; } = new(static (a, b, share) => share < 0.5f ? a : b);
    public Column<float> Heart { get; } = new(float.Lerp);
    public Column<float> Turn { get; } = new(float.Lerp);

    /// <summary>How deep the body sinks on each beat, in metres.</summary>
    public Column<float> Groove { get; } = new(float.Lerp);

    public List<Jump> Jumps { get; } = [];

    /// <summary>Moments that the game is told of, such as a foot that comes down.</summary>
    public List<(float Beat, string Name)> Events { get; } = [];

    private float Round => IsLooping ? Beats : 0;

    /// <summary>Repeats a phrase right after its end, with left and right swapped if asked.</summary>
    public void Repeat(float from, float to, bool isMirrored)
    {
        Hips.Add(Hips.Again(from, to, hips => isMirrored ? new Hips(hips.Move with { X = -hips.Move.X }, Flip(hips.Tilt)) : hips));
        Chest.Add(Chest.Again(from, to, Change));
        Head.Add(Head.Again(from, to, Change));
        Feet.Add(Feet.Again(from, to, feet => isMirrored ? (feet.R, feet.L) : feet));
        Face.Add(Face.Again(from, to, static face => face));
        Heart.Add(Heart.Again(from, to, static size => size));
        Groove.Add(Groove.Again(from, to, static depth => depth));
        Turn.Add(Turn.Again(from, to, turn => isMirrored ? -turn : turn));
        Jumps.AddRange([.. Jumps.Where(jump => jump.From >= from && jump.From < to).Select(jump => jump with { From = jump.From + to - from, To = jump.To + to - from })]);
        var (left, right) = (Left.Again(from, to, static arm => arm), Right.Again(from, to, static arm => arm));
        Left.Add(isMirrored ? right : left);
        Right.Add(isMirrored ? left : right);

        Vector3 Change(Vector3 angles) => isMirrored ? Flip(angles) : angles;
        static Vector3 Flip(Vector3 angles) => new(-angles.X, angles.Y, -angles.Z);
    }

    /// <summary>Must be called after all keys have been added. Notes for each foot where the body looks when the foot is put down.</summary>
    public void Settle() => Feet.Change(key => (key.Value.L with { Facing = TurnAt(key.Beat) }, key.Value.R with { Facing = TurnAt(key.Beat) }));

    public Pose At(float beat)
    {
        var groove = Groove.At(beat, Round);
        var hips = Hips.At(beat, Round);
        var (chest, head) = (Chest.At(beat, Round), Head.At(beat, Round));
        var (left, right) = Feet.At(beat, Round);
        var (leftArm, rightArm) = (Left.At(beat, Round), Right.At(beat, Round));
        var turn = TurnAt(beat);
        if (Spins)
        {
            // Whole turns are danced on the balls of the feet.
            var speed = MathF.Abs(TurnAt(beat + 0.05f) - TurnAt(beat - 0.05f));
            var heel = speed > 180 ? 0 : MathF.Min(speed, 24);
            left = left with { Facing = turn, Heel = left.Heel + heel };
            right = right with { Facing = turn, Heel = right.Heel + heel };
        }

        // Down on the beat, up between beats; chest, head and hands follow a little later, and the hips roll through it.
        var squash = Jumps.Sum(jump => jump.Squash(beat));
        var roll = MathF.Sin(MathF.PI * (beat + 0.25f)) * groove;
        var hands = new Vector3(0, groove * 3.2f * (Bob(0.20f) - 0.5f), 0);
        return new Pose
        {
            Turn = turn,
            Air = Jumps.Sum(jump => jump.Air(beat)),
            Seat = Seat,
            Hips = new Hips(hips.Move + new Vector3(roll * 0.35f, -groove * Bob(0) - 0.075f * squash, 0), hips.Tilt + new Vector3(0, 0, roll * 70)),
            Chest = chest + new Vector3(MathF.Sin(MathF.PI * (beat + 0.1f)) * groove * 130, groove * 90 * (Bob(0.08f) - 0.5f) + 9 * squash, -roll * 90),
            Head = head + new Vector3(0, groove * 160 * (Bob(0.18f) - 0.5f), 0),
            Left = Ride(leftArm),
            Right = Ride(rightArm),
            FootL = left,
            FootR = right,
            HasEmptyHands = HasEmptyHands || hips.Move.Y < -Low || leftArm.Shape == HandShape.Heart || rightArm.Shape == HandShape.Heart,
            Face = Blinks(Face.At(beat, Round), beat),
            Heart = Heart.Keys.Count == 0 ? 0 : Heart.At(beat, Round),
        };

        float Bob(float late) => 0.5f + 0.5f * MathF.Cos(MathF.Tau * (beat - late));
        Arm Ride(Arm arm) => arm with { Hand = arm.Hand - hands * (1 - MathF.Abs(arm.Hold)) };
    }

    /// <summary>Whether the dance has a whole turn. That isn't unwound at the end: 360 degrees are 0 again.</summary>
    private bool Spins => Turn.Keys.Any(static key => MathF.Abs(key.Value) > 180);

    /// <summary>
    /// Closes the eyes for a blink, but only in a happy face: a sad one would seem to smile. Dances differ by a beat or two, or all who
    /// wait beside each other would blink together.
    /// </summary>
    private Expression Blinks(Expression face, float beat)
    {
        var own = (beat + Name.Sum(static letter => letter) % 3 - 1) % 8;
        return face is Expression.Smile or Expression.Joy && blinks.Any(blink => own >= blink.From && own < blink.To) ? Expression.Blink : face;
    }

    private float TurnAt(float beat)
    {
        if (Turn.Keys.Count == 0) return 0;
        if (IsLooping) beat -= MathF.Floor(beat / Beats) * Beats;
        var index = Turn.Keys.Count(key => key.Beat <= beat);
        var (first, last) = (Turn.Keys[0].Value, Turn.Keys[^1].Value);
        var (end, next) = index < Turn.Keys.Count ? (Turn.Keys[index].Beat, Turn.Keys[index].Value)
            : IsLooping ? (Beats, first + MathF.Round((last - first) / 360) * 360) : (Beats, last);
        var from = index > 0 ? Turn.Keys[index - 1].Value : next;
        var length = MathF.Min(MathF.Abs(next - from) > 180 ? SpinBeats : TwistBeats, end - (index > 0 ? Turn.Keys[index - 1].Beat : 0));
        if (length <= 0) return next;
        var share = Math.Clamp((beat - end + length) / length, 0, 1);
        return float.Lerp(from, next, share * share * (3 - 2 * share));
    }
}
