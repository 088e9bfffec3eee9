using System.Numerics;

namespace GameLib;

/// <summary>Dances beside the board, in place of the player's avatar, and leaps when a turn has gone well.</summary>
public sealed class StageDancer
{
    /// <summary>In units of the stage, of which ten are seen in height.</summary>
    private const float Floor = -3.05f, PointSize = 0.0082f, Leap = 0.8f;

    private const double BeatsPerPose = 2;

    /// <summary>In beats: how long a move takes, and how much of it comes before the beat that it lands on.</summary>
    private const double MoveBeats = 0.75, LeadBeats = 0.45;

    /// <summary>How much the dancer gives way on each beat: the hips in points, the head and shoulders in degrees.</summary>
    private const float Dip = 13, Nod = 3.5f, Shrug = 5, Swing = 9;

    /// <summary>How much the whole figure flattens.</summary>
    private const float Squash = 0.018f;

    private const double BeatsPerBlink = 7, BlinkBeats = 0.22;

    private const float LeapSeconds = 0.6f;

    private readonly DancerFigure figure;
    private readonly Sprite shadow;
    private DancerPose[] moves = DancerMoves.All[0];
    private float leap, sorrow;

    public StageDancer(SceneObject stage)
    {
        shadow = new SceneObject("Shadow", stage).Add(new Sprite { Picture = FxArt.Picture("glow"), Tint = new Vector4(0, 0, 0, 0.55f), Size = new Vector2(3.4f, 0.7f) });
        figure = new SceneObject("Dancer", stage).Add(new DancerFigure { PointSize = PointSize });
        shadow.Object.IsShown = false;
    }

    /// <summary>Brings another dancer onto the stage.</summary>
    public void Enter(int number)
    {
        var index = number % DancerMoves.All.Length;
        var bundle = "img_dancer_{0}".With(index + 1);
        // All parts share a page, so the others are there with the first.
        ResourcesLoaderAsync.LoadAsset<Picture>(bundle, nameof(DancerPart.Chest), true, BundlePriority.Timed, _ =>
        {
            if (!figure.IsAlive) return;
            figure.Wear(ResourcesLoader.LoadAll<Picture>(bundle, BundlePriority.Timed));
            moves = DancerMoves.All[index];
            shadow.Object.IsShown = true;
        });
    }

    public void Cheer()
    {
        figure.Object.CancelTweens();
        figure.Object.Vary(0, MathF.PI, LeapSeconds, share => leap = MathF.Sin(share));
    }

    /// <summary>0 dances, 1 has lost all heart.</summary>
    public float Sorrow
    {
        set => sorrow = value;
    }

    public void Dance(double beat, Rect seen)
    {
        var x = -0.2f * seen.Width - seen.Height * 0.233f;
        var low = (1 + (float)Math.Cos(beat * Math.Tau)) / 2 * (1 - leap);
        var dancing = DancerPose.Blend(Groove(PoseAt(beat), beat, low), DancerMoves.Leap, MathF.Min(1, leap * 1.4f));
        figure.Pose = DancerPose.Blend(dancing, DancerMoves.Lost, sorrow);
        figure.IsBlinking = sorrow > 0.5f || beat % BeatsPerBlink < BlinkBeats;
        figure.Object.LocalPosition = new Vector3(x, Floor + leap * Leap, 0);
        figure.Object.LocalScale = new Vector3(1 + Squash * low, 1 - Squash * low, 1);
        shadow.Object.LocalPosition = new Vector3(x, Floor, 0);
        shadow.Object.LocalScale = new Vector3(1 - leap * 0.35f);
    }

    /// <summary>Snaps from pose to pose, so that each is struck on its beat.</summary>
    private DancerPose PoseAt(double beat)
    {
        var time = beat + LeadBeats;
        var step = (long)Math.Floor(time / BeatsPerPose);
        var share = Ease.OutBack.At((float)Math.Min(1, (time - step * BeatsPerPose) / MoveBeats));
        return DancerPose.Blend(moves[(step + moves.Length - 1) % moves.Length], moves[step % moves.Length], share);
    }

    /// <summary>What never rests between the poses.</summary>
    private static DancerPose Groove(in DancerPose pose, double beat, float low)
    {
        var sway = (float)Math.Sin(beat * Math.PI - 0.6);
        return pose with
        {
            Hips = pose.Hips + new Vector2(sway * 3, Dip * low),
            Nod = pose.Nod + Nod * sway,
            Sway = pose.Sway + Swing * (float)Math.Sin(beat * Math.Tau - 1.2),
            LeftArm = pose.LeftArm with { Shoulder = pose.LeftArm.Shoulder - Shrug * low },
            RightArm = pose.RightArm with { Shoulder = pose.RightArm.Shoulder - Shrug * low },
        };
    }
}
