using GameLib.Avatar;
using GameLib.Competition;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.App;

/// <summary>The scene where the player dresses, at home or for a contest.</summary>
public sealed class DressingRoom : UISceneTween
{
    public static DressingRoom? instance => World.Current.Find<DressingRoom>();

    public MainUIWardrobe wardrobe { get; private set; } = null!;

    public MainUIContest contest { get; private set; } = null!;

    /// <summary>Opens the wardrobe or the contest, whichever the menu has asked for.</summary>
    public void SetType()
    {
        if (CanvasMain.instance?.dressingRoomType == EMAIN_UI_TYPE.CONTEST) contest.GoHome(true);
        else wardrobe.Set(PlayerInfo.Instance.avatar.GetAvatarInfo());
    }

    protected override void Build()
    {
        wardrobe = this.AddPart(new MainUIWardrobe()).Fill().Hidden();
        contest = this.AddPart(new MainUIContest(wardrobe)).Fill().Hidden();
    }

    protected override void OnWake() => World.Register(this);

    protected override void OnStart() => SetType();

    protected override void OnDestroy() => World.Unregister(this);
}
