using System.Numerics;
using GameLib.Avatar;
using GameLib.Player;

namespace GameLib.Plaza;

/// <summary>The player's avatar on the street: it runs, and otherwise looks at the viewer and now and then does something.</summary>
public sealed class StarSquarePlayerAvatar : StarSquareAvatarState
{
    /// <summary>Which way it looks, in degrees.</summary>
    public const float ToLeft = 270, ToRight = 90, ToViewer = 180;

    /// <summary>How much nearer to the viewer than all others the player walks, in units of the street.</summary>
    private const float Nearer = 4;

    /// <summary>How much lower than all others the player walks, in units of the street.</summary>
    private const float Lower = 0.55f;

    private const int Gestures = 5;

    /// <summary>The bounds of the time that the avatar waits before a gesture.</summary>
    private const float ShortestRestSeconds = 20, LongestRestSeconds = 30;

    /// <summary>How long a turn takes.</summary>
    private const float TurnSeconds = 0.05f;

    private AvatarSetupFrame frame = null!;
    private float angle = ToViewer;
    private Tween turning;

    public float X
    {
        get => Object.LocalPosition.X;
        set => Object.LocalPosition = Object.LocalPosition with { X = value };
    }

    public Vector3 PlatePlace => StreetPlate.Above(frame);

    private StarSquarePlayerController Controller => (StarSquarePlayerController)frame.avatarController_!;

    public void SetPlayerAvatar()
    {
        var record = PlayerInfo.Instance.avatar.GetAvatarInfo();
        frame.SetAsync<StarSquarePlayerController>(record, "AVATAR");
        frame.avatar_!.Object.GetOrAdd<StarSquareStepSound>();
        frame.avatar_.Object.Get<AvatarShadow>()!.Lean = StreetScenery.FloorLean;
        SetState(EStarSquareAvatarState.Idle);
    }

    /// <param name="degrees">One of <see cref="ToLeft"/>, <see cref="ToRight"/> and <see cref="ToViewer"/>.</param>
    /// <param name="then">Runs when it looks there.</param>
    public void Turn(float degrees, float seconds = TurnSeconds, Action? then = null)
    {
        turning.Cancel();
        turning = Object.Vary(angle, degrees, seconds, at =>
        {
            angle = at;
            frame.Object.LocalTurn = MAvatar.Turned(at);
        });
        if (then != null) turning.OnEnd(then);
    }

    protected override IEnumerator<Wait> Live(EStarSquareAvatarState state)
    {
        switch (state)
        {
            case EStarSquareAvatarState.Idle:
                if (angle != ToViewer) Turn(ToViewer);
                Controller.PlayOnceAnim("Idle");
                yield return Wait.Seconds(float.Lerp(ShortestRestSeconds, LongestRestSeconds, World.LooksRandom.NextSingle()));
                SetState(EStarSquareAvatarState.Motion);
                break;
            case EStarSquareAvatarState.Run:
                Controller.PlayOnceAnim("Run");
                break;
            case EStarSquareAvatarState.Motion:
                Controller.PlayOnceAnim(World.LooksRandom.Next(Gestures));
                Controller.PlayOnceAnim("Motion");
                yield return Wait.Until(() => !Controller.IsIdle);
                yield return Wait.Until(() => Controller.IsIdle);
                SetState(EStarSquareAvatarState.Idle);
                break;
        }
    }

    protected override void OnAttach()
    {
        frame = new SceneObject("Player", Object) { LocalScale = new Vector3(Size), LocalTurn = MAvatar.Turned(ToViewer) }.Add<AvatarSetupFrame>();
        Object.LocalPosition = new Vector3(0, -Lower, Nearer);
    }
}
