using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The screen over the plaza: hearts, the ways to the vendor and the boss, and what floats above other players.</summary>
public sealed class StarSquareMainUI : UiPart, ILateUpdated
{
    /// <summary>The height of the bar at the upper edge.</summary>
    private const float BarHeight = 84;

    /// <summary>How long there must have been room for the player's own name before it is shown again.</summary>
    private const float RoomSeconds = 0.5f;

    /// <summary>How long the player's own name takes to light up.</summary>
    private const float FadeSeconds = 0.2f;

    private readonly List<StarSquareAvatarUI> panels = [];
    private UiBox people = null!, bars = null!, nextFx = null!, previousFx = null!;
    private StreetPlate own = null!;
    private StarSquareVendor vendor = null!;
    private StarSquareVendorUI vendorUI = null!;
    private StarSquareWorldBoss worldBoss = null!;
    private StarSquareWorldBossUI battleUI = null!;
    private StarSquareWorldBossReward reward = null!;

    /// <summary>For how many seconds there has been room for the player's own name.</summary>
    private float roomFor;

    public static StarSquareMainUI? instance => World.Current.Find<StarSquareMainUI>();

    public StreetHearts hearts { get; private set; } = null!;

    public bool isWindowOpen => vendorUI.Object.IsShown || battleUI.Object.IsShown || reward.Object.IsShown;

    private static StarSquareManager Street => StarSquareManager.instance!;

    public StarSquareAvatarUI PanelOf(int _slot) => panels[_slot];

    /// <summary>Shows a panel for each player on this stretch.</summary>
    public void ShowPanels(IReadOnlyList<StarSquareOtherAvatar> _avatars)
    {
        while (panels.Count < _avatars.Count) panels.Add(people.AddPart(new StarSquareAvatarUI(_avatars[panels.Count], this)));
        for (var i = 0; i < panels.Count; i++)
        {
            if (_avatars[i].IsTaken)
                panels[i].SetAvatarUI();
        }
        own.Set(PlayerInfo.Instance.avatar.GetAvatarInfo());
        hearts.ShowHint();
    }

    /// <summary>
    /// Hangs everybody's plate above their head. The player's own is hidden where it would lie over somebody else, since the player knows
    /// that name.
    /// </summary>
    public void LateUpdate()
    {
        var eye = Street.eye;
        var avatars = Street.otherMgr.Avatars;
        var edge = Box.Width / 2;
        Span<float> middles = stackalloc float[panels.Count], widths = stackalloc float[panels.Count];
        Span<int> seen = stackalloc int[panels.Count];
        var count = 0;
        for (var i = 0; i < panels.Count; i++)
        {
            var head = eye.OnCanvas(avatars[i].PlatePlace, Box);
            var isSeen = avatars[i].IsTaken && Box.Area.Contains(head);
            panels[i].Shown(isSeen);
            if (isSeen) (middles[count], widths[count], seen[count++]) = (head.X, panels[i].Extent.X, i);
        }
        PlateRow.Arrange(middles[..count], widths[..count], edge);
        own.Box.Offset = eye.OnCanvas(Street.playerAvatar.PlatePlace, Box);
        var isFree = !vendor.IsNear(own.Box.Offset) && !worldBoss.IsNear(own.Box.Offset);
        for (var i = 0; i < count; i++)
        {
            var panel = panels[seen[i]];
            var head = eye.OnCanvas(avatars[seen[i]].PlatePlace, Box);
            panel.Hang(head with { Y = MathF.Min(head.Y, Box.Height / 2 - BarHeight - panel.Extent.Y) }, middles[i]);
            isFree &= !panel.Area.Meets(own.Area) && !panel.Head.Meets(own.Area);
        }
        // Waits for lasting room, or the name would blink between others on the way past them.
        roomFor = isFree ? roomFor + World.Clock.Delta : 0;
        own.Group().Opacity = Math.Clamp((roomFor - RoomSeconds) / FadeSeconds, 0, 1);
    }

    /// <summary>Shows the shared bars with the plaza's settings, or hides them.</summary>
    public void ShowBars(bool _is_shown)
    {
        var ui = CommonUIInstance.instance;
        bars.Shown(_is_shown);
        if (!_is_shown)
        {
            ui.chatPresenter.mainChatPreview.Close();
            ui.topMenu.Disable();
            return;
        }
        ui.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.StarSquare);
        ui.topMenu.isBuyBtns = false;
        ui.topMenu.BuyButtonsActive(false);
    }

    public void SetNpcs()
    {
        vendor.Set();
        worldBoss.Set();
    }

    /// <summary>Asks a player for a heart, which then flies from a position on this screen to the gauge.</summary>
    public void HeartRequest(SOtherInfo _asked, Vector2 _from) => ANetManager.StreetHeartReq(_asked.sn, answer =>
    {
        if (answer == null) return;
        PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.ObtainHeart, 1, true);
        if (!IsAlive) return;
        OtherInfo.instance.RefreshHeartRequest(_asked.sn);
        // Records of other players are replaced after some minutes, so this one may be outdated. Both it and the present one are changed.
        _asked.hReq = 0;
        hearts.Expect(answer.pt);
        Street.otherMgr.SetHeartAnimPlay(_asked.sn);
        var goal = hearts.Goal.Object.Position;
        this.AddPart(new FlyingHeart()).Fly(_from, Box.ToLocal(new Vector2(goal.X, goal.Y)), () =>
        {
            SoundManager.PlayOneShot(answer.pt >= 100 ? ESOUND_EFFECT.stars_street_heart_gauge : ESOUND_EFFECT.stars_street_heart_get);
            hearts.Celebrate();
            hearts.UpdateHeartState(answer.pt, answer.waitUntil);
        });
    });

    public void OnExit()
    {
        if (CommonUIInstance.instance.isSceneLoading) return;
        ResetMenuPage();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, this.Stay);
    }

    /// <summary>Has the menu open on its front page after the plaza.</summary>
    public static void ResetMenuPage() => (PlayerInfo.Instance.puzzle.gameType, PlayerInfo.Instance.puzzle.beginKey) = (EPuzzlePlayType.Normal, "");

    protected override void Build()
    {
        people = this.AddBox("People").Fill();
        own = people.AddPart(new StreetPlate());
        nextFx = AddMarker(Anchor.Right, "arrow_right");
        previousFx = AddMarker(Anchor.Left, "arrow_left");
        bars = this.AddBox("Bars").Fill();
        bars.AddIconButton("back").Named("Back").At(Anchor.TopLeft, 24, -16).Size(60, 60).OnTap(OnExit, ESOUND_EFFECT.button_Press, 30);
        bars.AddLabel("", Styles.Title with { Size = 38 }, Anchor.Left).At(Anchor.TopLeft, 100, -18).Size(140, 56).Say("menu_plaza");
        hearts = bars.AddPart(new StreetHearts()).At(Anchor.BottomRight, -20, 8);
        vendorUI = this.AddPart(new StarSquareVendorUI()).Fill().Hidden();
        vendor = bars.AddPart(new StarSquareVendor(vendorUI)).Fill();
        battleUI = this.AddPart(new StarSquareWorldBossUI()).Fill().Hidden();
        reward = this.AddPart(new StarSquareWorldBossReward()).Fill().Hidden();
        worldBoss = bars.AddPart(new StarSquareWorldBoss(battleUI, reward)).Fill();
    }

    protected override void OnWake() => World.Register(this);

    protected override void OnDestroy()
    {
        World.Unregister(this);
        // Done here because an accepted invitation leads out of the plaza, too.
        if (World.Find<CommonUIInstance>() is { IsAlive: true } ui) ui.topMenu.isBuyBtns = true;
    }

    protected override void OnStart() => Start(WatchEnds());

    /// <summary>Shows an arrow to the next stretch once its end is in view.</summary>
    private IEnumerator<Wait> WatchEnds()
    {
        const float near = 5;
        while (true)
        {
            nextFx.Shown(Street.isNextSection && Street.eye.X >= Street.eye.Last - near);
            previousFx.Shown(Street.isPreviousSection && Street.eye.X <= Street.eye.First + near);
            yield return Wait.Frame;
        }
    }

    private UiBox AddMarker(Anchor edge, string arrow)
    {
        var box = this.AddBox("Way on").At(edge, edge == Anchor.Left ? 26 : -26, -170).Size(96, 150).Hidden();
        box.AddImage("glow").Untouchable().Size(230, 260).Tint(Colour.Parse("#FFC24A")).Opacity(0.6f);
        var sign = box.AddImage("icon_" + arrow).Untouchable().Size(92, 92);
        sign.Object.MoveLocal(sign.Object.LocalPosition + new Vector3(edge == Anchor.Left ? -14 : 14, 0, 0), 0.45f).Ease(Ease.InOutSine).PingPong();
        return box;
    }
}
