using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A place for another player on the street. Whoever is far out of sight doesn't move.</summary>
public sealed class StarSquareOtherAvatar : StarSquareAvatarState, IUpdated
{
    /// <summary>How many thank-you gestures there are for those who stand.</summary>
    private const int Standing = 5;

    /// <summary>How many thank-you gestures there are for those who sit.</summary>
    private const int Sitting = 2;

    /// <summary>How far out of sight somebody still moves, in units.</summary>
    private const float Margin = 6;

    /// <summary>The bounds of the time between two little dances.</summary>
    private const float ShortestRestSeconds = 7, LongestRestSeconds = 22;

    /// <summary>How high other players stand, in units of the street: a little above the player, who is nearer to the viewer.</summary>
    private const float Ground = 0.25f;

    /// <summary>How high they hop when they step aside.</summary>
    private const float Hop = 0.3f;

    /// <summary>How long it takes them to step aside.</summary>
    private const float HopSeconds = 0.3f;

    private readonly StreetEye eye;
    private AvatarSetupFrame frame = null!;
    private StreetSpot spot;
    private float place;
    private Tween step;

    public StarSquareOtherAvatar(StreetEye eye) => this.eye = eye;

    /// <summary>The player who stands here; an empty record for nobody.</summary>
    public SOtherInfo mineInfo { get; private set; } = new();

    /// <summary>
    /// Where the player's nameplate hangs. It is as high above a seat as above those who stand, or it would lie over somebody beside the
    /// bench.
    /// </summary>
    public Vector3 PlatePlace => StreetPlate.Above(frame);

    public bool IsTaken => mineInfo.sn != 0;

    public bool isCulling { get; private set; }

    private StarSquareOtherController Controller => (StarSquareOtherController)frame.avatarController_!;

    private EStarSquareAvatarState Rest => spot.IsSeat ? EStarSquareAvatarState.Sit : EStarSquareAvatarState.Idle;

    public void SetStreetAvatar(SOtherInfo _info, StreetSpot _spot)
    {
        mineInfo = _info;
        spot = _spot;
        place = _spot.X;
        isCulling = false;
        step.Cancel();
        Object.LocalPosition = new Vector3(place, Ground, 0);
        frame.Object.IsShown = true;
        frame.SetAsync<StarSquareOtherController>(_info.avatar, "AVATAR");
        frame.avatar_!.Object.Get<AvatarShadow>()!.Lean = StreetScenery.FloorLean;
        SetState(Rest);
    }

    /// <summary>Empties the place.</summary>
    public void OnExit()
    {
        (mineInfo, isCulling) = (new SOtherInfo(), false);
        frame.Init();
        SetState(EStarSquareAvatarState.None);
    }

    /// <summary>Steps aside for the player's avatar when it stands here, and comes back when nobody needs the room.</summary>
    public void StepAside(float? player)
    {
        var free = player is { } x ? spot.Beside(x) : spot.X;
        if (free == place) return;
        var from = Object.LocalPosition.X;
        place = free;
        step.Cancel();
        step = Object.Vary(0, 1, HopSeconds, share =>
            Object.LocalPosition = new Vector3(float.Lerp(from, free, share), Ground + (spot.IsSeat ? 0 : Hop * MathF.Sin(MathF.PI * share)), 0));
    }

    public void Update()
    {
        var isFar = IsTaken && MathF.Abs(spot.X - eye.X) > eye.HalfWidth + Margin;
        if (isFar == isCulling) return;
        isCulling = isFar;
        frame.Object.IsShown = !isFar;
        SetState(isFar ? EStarSquareAvatarState.None : Rest);
    }

    protected override IEnumerator<Wait> Live(EStarSquareAvatarState state)
    {
        switch (state)
        {
            case EStarSquareAvatarState.Idle:
                Controller.PlayOnceAnim("Idle");
                // The first dance comes within a second, at another moment for each avatar.
                for (var rest = World.LooksRandom.NextSingle(); ; rest = float.Lerp(ShortestRestSeconds, LongestRestSeconds, World.LooksRandom.NextSingle()))
                {
                    yield return Wait.Seconds(rest);
                    Controller.PlayAvatarMotion(AvatarMotionDataTable.GetAvatarMotionRandom());
                }
            case EStarSquareAvatarState.Sit:
                Controller.PlayOnceAnim("Sit");
                break;
            case EStarSquareAvatarState.HeartMotion:
                if (spot.IsSeat) Controller.PlayOnceAnim("SitMotion", World.LooksRandom.Next(Sitting));
                else Controller.PlayOnceAnim("HeartMotion", World.LooksRandom.Next(Standing));
                yield return Wait.Until(() => !Controller.IsResting);
                yield return Wait.Until(() => Controller.IsResting);
                SetState(Rest);
                break;
        }
    }

    protected override void OnAttach() =>
        frame = new SceneObject("Other", Object) { LocalScale = new Vector3(Size), LocalTurn = MAvatar.Turned(StarSquarePlayerAvatar.ToViewer) }.Add<AvatarSetupFrame>();
}
