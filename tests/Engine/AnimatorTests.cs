/*
 * Tests how an animator moves a small rig through clips, states, triggers and music beats. Each
 * test gets a new instance, whose constructor builds the figure, its controller and a log of
 * states entered, states left and motion events. Tests then set triggers, numbers or the beat,
 * step the world and check the arm's position or the log. The clips have distinct heights, so a
 * height tells which clip and frame is showing.
 */
using System.Numerics;
using R3;

namespace GameLib.Tests;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// The clips run at 30 frames a second, so one step moves a clip by exactly one frame.
    /// </summary>
    private const float Frame = 1 / 30f;

    /// <summary>
    /// Initialisers run from top to bottom, so the world exists before the figure. Nothing here
    /// hands one to the other, though stepping the world moves the figure.
    /// </summary>
    private readonly World world = new();
    private readonly List<string> log = [];
    private readonly SceneObject figure = new("Figure");
    private readonly Animator animator;
    private readonly Rig rig;
    /// <summary>
    /// The animator reads this through a lambda, so a test changes the music by assigning it.
    /// </summary>
    private double beat = 5;

    public AnimatorTests()
    {
        // Parents and HalfOf are positions in this list: 0 is the root, 1 the arm. Reordering the
        // bones means changing them.
        rig = figure.Add(new Rig(new RigSkeleton([
            new RigBone("Root", -1, Vector3.Zero), new RigBone("Arm", 0, Vector3.UnitY), new RigBone("Elbow", 0, Vector3.UnitY) { HalfOf = 1 }])));
        // In a transition with two names the target comes first: "Idle", "Jump" leads from the
        // jump back to Idle.
        animator = figure.Add(new Animator
        {
            Clips = name => clips.Find(clip => clip.Name == name),
            Beat = () => beat,
            Controller = new AnimatorController
            {
                States = [new("Idle", "idle"), new("Jump", "jump"), new("Dance", "dance")],
                Triggers = ["Jump"],
                Transitions =
                [
                    new("Jump") { Trigger = "Jump", When = new() { ["Strength"] = 2 } },
                    new("Idle", "Idle") { AtStop = true },
                    new("Idle", "Jump") { AtStop = true },
                    new("Dance") { When = new() { ["Dancing"] = 1 } },
                ],
            },
        });
        animator.Entered.Subscribe(name => log.Add($"+{name}"));
        animator.Left.Subscribe(name => log.Add($"-{name}"));
        figure.On<MotionEvent>().Subscribe(moment => log.Add(moment.Name));
    }

    // The numbers are the heights of the arm, frame by frame. From frame 1 on, the clips also have a mood.
    private static readonly List<MotionClip> clips = [Clip("idle", true, 0, 1, 2, 3), Clip("jump", false, 10, 11, 12), Clip("other", true, 50), Clip("dance", true, 20, 21, 22, 23) with { Beats = 2 }];

    public void Dispose() => world.Dispose();

    private float Height => rig.Find("Arm")!.LocalPosition.X;

    /// <summary>
    /// The heights are stored as X, one per frame, while the single turn holds for the whole clip.
    /// No bone is called "Horn", so each test also covers a track without a bone.
    /// </summary>
    private static MotionClip Clip(string name, bool isLooping, params float[] heights) => new(name, heights.Length, 30)
    {
        IsLooping = isLooping,
        Tracks = [new BoneTrack("Arm") { Places = [.. heights.Select(h => new Vector3(h, 0, 0))], Turns = [Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 1)] }, new BoneTrack("Horn")],
        Switches = [new SwitchKey(1, Expression.Joy)],
        Events = [new MotionEvent(1, $"{name} step")],
    };

    [Fact]
    public void WhoeverHasNoControllerGoesOnWhileAFilmWaits()
    {
        var dance = clips.Find(static clip => clip.Name == "dance")!;
        animator.Controller = null;
        animator.Hold(dance, 2 * Frame);
        List<float> heights = [];
        for (var i = 0; i < 3; i++)
        {
            world.Step(Frame);
            heights.Add(Height);
        }
        // The held frame 2 comes first, then frame 3, then the loop starts over at 20. The beat
        // stands still at 5 meanwhile, so it isn't what drives the clip.
        Assert.Equal([22f, 23, 20], heights);
    }

    [Fact]
    public void TriggersWaitForTheirNumbersAndAreUsedUp()
    {
        world.Run(2 * Frame, Frame);
        animator.SetTrigger("Jump");
        // The trigger is set but Strength isn't, so the state stays. The trigger remains pending
        // until the number arrives.
        world.Step(Frame);
        Assert.Equal("Idle", animator.State);
        animator["Strength"] = 2;
        world.Run(0.5f, Frame);
        Assert.Equal(["+Idle", "idle step", "-Idle", "+Jump", "jump step", "-Jump", "+Idle"], log.Take(7));
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void BonesFollowTheClipAndHelpersHalfOfIt()
    {
        // The first step shows frame 0, so after 2.5 frames the clip is at 1.5. Two more frames
        // lead to 3.5, halfway from height 3 back to 0, which is 1.5 again.
        world.Run(2.5f * Frame, Frame);
        Assert.Equal(1.5f, Height, 3);
        Assert.Equal((int)Expression.Joy, rig[BodySwitch.Face]);
        var (arm, elbow) = (rig.Find("Arm")!, rig.Find("Elbow")!);
        Assert.Equal(arm.LocalPosition, elbow.LocalPosition);
        Assert.Equal(arm.Angle / 2, elbow.Angle, 3);
        world.Run(2 * Frame, Frame);
        // Between the last frame and the first.
        Assert.Equal(1.5f, Height, 0.01f);
    }

    [Fact]
    public void OneMovementFlowsIntoTheNext()
    {
        world.Run(2 * Frame, Frame);
        animator["Dancing"] = 1;
        var before = Height;
        for (var i = 0; i < 12; i++)
        {
            world.Step(Frame);
            // A hard cut from Idle to the dance would rise by about 20 in one step.
            Assert.InRange(Height - before, -0.1f, 8);
            before = Height;
        }
        // The dance spreads 4 frames over 2 beats. Beat 5 is one beat into it, which is frame 2.
        Assert.Equal(22, Height, 0.01f);
    }

    [Fact]
    public void DancesKeepToTheBeat()
    {
        animator["Dancing"] = 1;
        beat = 5.8;
        world.Run(10 * Frame, Frame);
        beat = 6.5;
        world.Step(Frame);
        // Beat 6.5 is half a beat into the dance, which is frame 1.
        Assert.Equal(21, Height, 0.01f);
        // Other music has its own first beat.
        beat = 0.25;
        world.Step(Frame);
        // Beat 0.25 alone would mean 20.5, but the dance stays where it was, half a frame ahead.
        Assert.Equal(21, Height, 0.01f);
        beat = 0.75;
        world.Step(Frame);
        // Half a beat adds one frame, which would give 22. The lead of 0.5 shrinks to 0.3 in this
        // step, so it is 21.8 on the way to 21.5.
        Assert.Equal(21.8f, Height, 0.01f);
        // The dance finds the new beat without a jump.
        while (beat < 4)
        {
            beat += 0.25;
            world.Step(Frame);
        }
        // At beat 4 the dance begins again at 20, so nothing of the lead may be left.
        Assert.Equal(0, Height % 2, 0.01f);
    }

    [Fact]
    public void AnotherClipTakesAPlaceWithoutStartingAnew()
    {
        world.Run(2 * Frame, Frame);
        animator.Replace("idle", clips[2]);
        world.Run(0.5f, Frame);
        Assert.Equal(50, Height, 0.01f);
        Assert.DoesNotContain("-Idle", log);
        // One second lies far behind the jump's three frames, so its last height, 12, is shown.
        // With a controller, the hold lasts for one step only.
        animator.Hold(clips[1], 1);
        world.Step(Frame);
        Assert.Equal(12, Height);
        world.Step(Frame);
        Assert.Equal(50, Height);
    }

    [Fact]
    public void PlayingLeavesNoGarbage()
    {
        // Takes in the entry into Idle, whose log text is a new string, before anything is
        // measured.
        world.Run(1, Frame);
        Assert.Equal(0, Garbage.OfEach(() => world.Run(1, Frame)));
    }
}
