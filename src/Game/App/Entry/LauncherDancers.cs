using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;

namespace GameLib.App;

/// <summary>Two dancers on the stage behind the game's sign, one at either side.</summary>
public sealed class LauncherDancers(StageCamera eye) : UiPart, IUpdated
{
    /// <summary>
    /// The two dancers: how far they stand to the right of the middle in metres, how they turn to each other, and how each waits for the
    /// music.
    /// </summary>
    private static readonly (float X, float Turn, bool IsMale, int Look, string Idle)[] places = [(-1.62f, 164, false, 1, "idle_1"), (1.62f, 196, true, 2, "idle_2")];

    private readonly List<AvatarSetupFrame> dancers = [];

    /// <summary>Keeps the dancers at both sides of the sign, which is in the middle of every window.</summary>
    public void Update()
    {
        for (var i = 0; i < dancers.Count; i++) dancers[i].Object.LocalPosition = new Vector3(eye.Side + places[i].X, 0, 0);
    }

    protected override void OnShow()
    {
        if (dancers.Count == 0) dancers.AddRange(places.Select(Make));
        Update();
        foreach (var dancer in dancers)
        {
            dancer.Object.IsShown = true;
            dancer.Enter();
        }
    }

    protected override void OnHide()
    {
        foreach (var dancer in dancers)
            if (dancer.IsAlive) dancer.Object.IsShown = false;
    }

    private static AvatarSetupFrame Make((float X, float Turn, bool IsMale, int Look, string Idle) place)
    {
        var dancer = new SceneObject("Dancer") { LocalTurn = MAvatar.Turned(place.Turn) }.Add<AvatarSetupFrame>();
        dancer.SetAsync<CreateController>(CreateAvatarView.Newcomer(place.IsMale, place.Look), "AVATAR");
        dancer.avatar_!.animator.Replace("dialog_idle", ResourcesLoader.GetAvatarAnimation<MotionClip>(place.Idle));
        return dancer;
    }
}
