using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A dancer in motion, with name and grade above the head.</summary>
public sealed class DancerView : UiPart
{
    /// <summary>The nameplate's height above the hips.</summary>
    private const float PlateHeight = 0.9f;

    /// <summary>How large one unit of the nameplate is, in metres.</summary>
    private const float PlateScale = 0.0032f;

    private const string Layer = "AVATAR";

    /// <summary>How high the dancer leaps, in metres. The nameplate hangs above that.</summary>
    public float Leap { get; init; }

    public AvatarWindow Window { get; private set; } = null!;

    public MainController? Controller => Window.Frame.avatarController_;

    /// <param name="info">The dancer; an empty record shows nobody.</param>
    /// <param name="trigger">The animation that the dancer begins with.</param>
    public void Show<T>(SAvatarInfo info, string trigger = "") where T : MainController, new()
    {
        Clear();
        if (info.nick.Length == 0) return;
        Window.Frame.SetAsync<T>(info, Layer);
        Window.Frame.CreateGrade(info, PlateHeight + Leap, PlateScale, Layer);
        Window.Frame.avatarGrade_?.grade?.IsLevel = true;
        if (trigger.Length > 0) Controller!.PlayOnceAnim(trigger);
    }

    /// <summary>Takes the pose that belongs to the outfit.</summary>
    public void Pose(SAvatarInfo info)
    {
        if (Controller is not { } controller) return;
        controller.ResetTrigger();
        if (info.v != 0) controller.PlayAvatarMotion(EAVATAR_MOTION.EMOTION, info, 0);
        else controller.PlayOnceAnim("exit");
    }

    /// <summary>Loads the clothes of a dancer who will be shown soon.</summary>
    public static void Preload(in SAvatarInfo info)
    {
        foreach (var part in (ReadOnlySpan<int>)[info.f, info.h, info.j, info.p, info.s, info.r, info.u, info.g, info.n, info.c, info.w, info.t])
        {
            if (part != 0)
                MAvatar.Preload(part);
        }
    }

    public void Clear()
    {
        Window.Frame.Init();
        Window.Angle = 180;
    }

    protected override void Build() => Window = this.AddPart(new AvatarWindow { Section = (0, 1.65f + Leap) }).Fill();
}
