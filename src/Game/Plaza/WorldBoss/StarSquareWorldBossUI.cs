/*
 * Runs the boss' board from the greeting to the start of the fight. The spot calls Set, which
 * hides the street's bars, dresses the boss, fills the panels from ContentInfo and starts the
 * countdown. Play asks the server to begin; on success it blocks touches and escape, plays the
 * heart's film and opens the fight scene. If the server refuses or the time runs out, GiveUp
 * closes the board and tells the spot to leave. The state of btnPlay also tells the escape handler
 * whether a request is under way.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The boss' board: how everybody stands, what there is to win, and the way into the fight.</summary>
public sealed class StarSquareWorldBossUI : UiPart
{
    /// <summary>How long the spent heart is shown before the fight begins.</summary>
    private const float HeartSeconds = 1.8f;

    /// <summary>How long the spent heart takes to reach the boss.</summary>
    private const float HeartFlightSeconds = 0.8f;

    /// <summary>The film of the heart that the fight costs. The heart grows on its way to the boss, who takes it in.</summary>
    private static readonly Timeline spentHeart = new()
    {
        Length = HeartSeconds,
        Tracks =
        [
            new("Heart", new MoveClip
            {
                Scale = new(
                    new(0, 0.34f), new(0.2f, 0.7f, Ease.OutBack), new(HeartFlightSeconds, 0.8f),
                    new(HeartFlightSeconds + 0.12f, 1.05f, Ease.OutQuad), new(HeartFlightSeconds + 0.3f, 0, Ease.InQuad)),
            }),
        ],
    };

    /// <summary>Where the boss' chest is on this screen: the heart flies there.</summary>
    private static readonly Vector3 chest = new(-350, -20, 0);

    /// <summary>
    /// The spot that opened the board last, which GiveUp tells to leave. It is null until the first
    /// Set.
    /// </summary>
    private StarSquareWorldBoss? spot;
    private AvatarWindow avatar = null!;
    private BossStanding myRankPanel = null!;
    private ListView<ItemWorldBossRank> rankerScroll = null!;
    private TabBar tabs = null!;
    private Label txtTargetScore = null!, txtRemainTime = null!, txtNpcName = null!, txtNpcDialog = null!;
    private AGradeMark_UI grade = null!;
    private SkillSummary perfSkill = null!;
    private Button btnPlay = null!;
    /// <summary>
    /// Play moves this whole box while the film scales the heart inside it, so the two motions
    /// don't overwrite each other.
    /// </summary>
    private UiBox useHeartFx = null!;
    private WorldBossRewards rewardPopup = null!;

    private static SWorldBoss Boss => ContentInfo.Instance.worldBoss;

    /// <summary>
    /// Looked up at each use by the current boss' id, so nothing here goes stale when that id
    /// changes.
    /// </summary>
    private static SWorldBossInfo Row => WorldBossDataTable.GetWorldBossInfo(Boss.currBossID);

    /// <summary>
    /// Needs the street's manager and main UI to exist already, as it uses both instances directly.
    /// </summary>
    public void Set(StarSquareWorldBoss _spot)
    {
        spot = _spot;
        StarSquareManager.instance!.playerAvatar.SetState(EStarSquareAvatarState.Idle);
        StarSquareMainUI.instance!.ShowBars(false);
        // The hearts have to be on show in this menu, since Play asks it for their place to start
        // the heart's flight there.
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, _den_token: true, _help: false, _option: false, _is_inventory: false, EHelpTabType.StarSquare);
        Object.IsShown = true;
        var boss = WorldBossDataTable.GetWorldBossAvatarInfo(Boss.currBossID);
        avatar.Frame.SetAsync<WorldBossController>(boss, "AVATAR");
        avatar.Frame.PlayOnceAnim(Row.emotion);
        txtNpcName.Text = boss.nick;
        grade.Set(Row.grade);
        txtNpcDialog.Text = Greeting();
        perfSkill.Set(PlayerInfo.Instance.puzzle.skillIdx);
        // Play leaves the button disabled after a request. Without this line a board opened again
        // could neither start a fight nor be closed with escape.
        btnPlay.IsInteractable = true;
        // Of the three values for the stage, only the last is used, as the target score.
        var (_, _, target) = PuzzleDataTable.GetPuzzleLevelScore(WorldBossDataTable.GetWorldBossStage(Boss.currBossID));
        txtTargetScore.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAR_SQUARE_BOSS_TARGET_SCORE").With(target);
        txtRemainTime.CountDownTo(Boss.bossDisappearUtc, GiveUp, static left => LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME").With(SWorldBoss.TimeText(left)));
        myRankPanel.Set(Boss.worldBossInfo);
        // The length is fixed; the rows themselves show which places are still free.
        rankerScroll.Count = ItemWorldBossRank.Places;
        // The board opens on the player's own standing, whichever tab was open before.
        OpenTab(0);
    }

    /// <summary>
    /// Reached from the window's close button, from escape and from GiveUp, so whatever closing has
    /// to undo belongs here.
    /// </summary>
    public void OnExit()
    {
        Object.IsShown = false;
        StarSquareMainUI.instance!.ShowBars(true);
    }

    protected override void Build()
    {
        this.AddBlocker(0.6f);
        // Stands at the same point as chest. If one is moved without the other, the heart misses
        // the boss.
        avatar = this.AddPart(new AvatarWindow { Section = (0.1f, 1.5f) }).At(-350, -20).Size(460, 580);
        var talk = this.AddImage("panel_tooltip").Untouchable().At(-350, -280).Size(520, 112);
        grade = talk.AddPart(new AGradeMark_UI()).At(Anchor.TopLeft, -14, 22);
        txtNpcName = talk.AddLabel("", Styles.Body with { Size = 20, Colour = Colour.Parse("#C01C48") }).Along(Edge.Top, 28, new Margins(20, 10, 20, 0));
        txtNpcDialog = talk.AddLabel("", Styles.Body with { Size = 23, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(20, 36, 20, 10));
        txtNpcDialog.MinSize = 13;

        var panel = this.AddWindow("boss_title", 640, 560).At(270, -48).OnClose(OnExit);
        var content = panel.Content;
        var well = content.AddWell().Along(Edge.Top, 268, new Margins(0, 50, 0, 0));
        // The order of the Tab calls gives the number that OpenTab receives: 0 for the player's
        // standing, 1 for the best ten.
        tabs = content.AddTabs(OpenTab).Along(Edge.Top, 56, new Margins(20, 0, 200, 0)).Tab("boss_tab_mine", "star").Tab("boss_tab_best", "trophy");
        content.AddIconButton("gift").Named("Rewards").At(Anchor.TopRight, 0, 6).Size(62, 62).OnTap(() => rewardPopup.Set(Boss.currBossID));
        // Standing and ranking both fill the well, so they would overlap if OpenTab didn't hide
        // one of them.
        myRankPanel = well.AddPart(new BossStanding()).Fill();
        rankerScroll = well.AddList(
            ItemWorldBossRank.Height, static parent => parent.AddPart(new ItemWorldBossRank()), static (row, at) => row.ScrollCellIndex(at),
            spacing: 4, padding: new Margins(4, 4, 14, 4)).Fill(10);
        rankerScroll.View.AddScrollBar();

        txtTargetScore = content.AddLabel("", Styles.Gold with { Size = 23 }, Anchor.Left).At(Anchor.BottomLeft, 8, 92).Size(290, 36);
        txtTargetScore.MinSize = 14;
        txtRemainTime = content.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Right).At(Anchor.BottomRight, -8, 92).Size(270, 36);
        txtRemainTime.MinSize = 13;
        var skill = content.AddButton().Named("Skill").At(Anchor.BottomLeft).Size(300, 86).OnTap(ChooseSkill, rest: 30);
        skill.AddImage("panel_card").Untouchable().Fill();
        // The margins widen the summary to 520 by 134, and the scale brings it down to about 291
        // by 75, which fits into the button of 300 by 86.
        perfSkill = skill.AddPart(new SkillSummary()).Fill(new Margins(-110, -24, -110, -24)).Scale(0.56f);
        btnPlay = content.AddPrimary("boss_fight").Named("Fight").At(Anchor.BottomRight).Size(250, 86).OnTap(Play, rest: 30);
        btnPlay.WithIcon(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false));
        useHeartFx = this.AddBox("Spent").Hidden();
        var heart = useHeartFx.AddBox("Heart").Size(160, 160);
        heart.AddImage("glow").Untouchable().Size(420, 420).Tint(Colour.Parse("#FF5FA2"));
        heart.AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false)).Untouchable().Fill();
        // The delay equals the flight time, so the sparks burst when the heart arrives.
        useHeartFx.AddSparks(HudSparks.Burst with { Delay = HeartFlightSeconds }, true);
        // The box is hidden from the start, and the film begins when Play shows it, without a call
        // of its own.
        useHeartFx.Object.Add(new TimelinePlayer { Timeline = spentHeart, PlaysOnShow = true });
        rewardPopup = this.AddPart(new WorldBossRewards()).Fill().Hidden();
    }

    /// <summary>Keeps the player here while the fight is being requested. Otherwise the heart could be spent for nothing.</summary>
    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, () =>
    {
        if (btnPlay.IsInteractable) OnExit();
    });

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>Each boss has a special greeting for the first meeting.</summary>
    private static string Greeting()
    {
        // The key is made from the boss' id, so each boss has its own mark in the store. The first
        // call finds no 1 there, writes it and returns the dialogue; later calls return the
        // ordinary talk. Asking for the text thus uses up the first greeting.
        var (store, key) = (World.Current.Single<LocalStore>(), GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareWorldBossDialog, Boss.currBossID));
        if (store.GetInt(key) == 1) return WorldBossDataTable.GetTalkLaungauge(Row.avatarId);
        store.Set(key, 1);
        return WorldBossDataTable.GetDialogLanguage(Row.avatarId);
    }

    /// <summary>
    /// Set calls this as well as the tab bar, so it marks the selected tab itself.
    /// </summary>
    private void OpenTab(int tab)
    {
        tabs.Selected = tab;
        myRankPanel.Shown(tab == 0);
        rankerScroll.Box.Shown(tab == 1);
    }

    /// <summary>
    /// The summary's own Set is the callback, so a newly chosen skill appears on the button.
    /// </summary>
    private void ChooseSkill() => CommonUIInstance.instance.gameStart.SetPerfPopup(perfSkill.Set);

    private void Play()
    {
        // Checked before the button is disabled, so a player without hearts can still leave the
        // board or try again.
        if (PlayerInfo.Instance.monetary.heart == 0)
        {
            Shortage.SayOutOfHearts();
            return;
        }
        // Stops a second request and also holds back escape until the answer is there.
        btnPlay.IsInteractable = false;
        ANetManager.WorldBossPuzzleBegin(isBegun =>
        {
            // The answer can arrive when the board no longer exists, and then none of its parts
            // may be touched.
            if (!IsAlive) return;
            if (!isBegun)
            {
                GiveUp();
                return;
            }
            PlayerInfo.Instance.puzzle.worldBoss.stage = Row.stage;
            // The heart is spent, so the player can't leave before the fight.
            CommonUIInstance.instance.SetTouchBlocking(true);
            // Drops the handler from OnShow, which could close the board. The empty one that
            // follows takes the key and does nothing with it.
            EscapeManager.ClearEscape();
            EscapeManager.HoldEscape(Object.Id, static () => { });
            // Starts the film and puts the box on the menu's heart in one go. ToLocal turns the
            // menu's place into this board's coordinates, in which chest is given too.
            useHeartFx.Shown(true).Object.LocalPosition = Object.ToLocal(CommonUIInstance.instance.topMenu.PlaceOf(EMonetaryViewType.Heart));
            useHeartFx.Object.MoveLocal(chest, HeartFlightSeconds).Ease(Ease.InOutQuad);
            // The boss cheers after 0.8 seconds, when the heart reaches him, and the scene opens
            // after 1.8, when the film is over.
            Object.After(HeartFlightSeconds, () => avatar.Frame.PlayOnceAnim("dialog_cheer"));
            Object.After(HeartSeconds, () => CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME, this.Stay));
        });
    }

    /// <summary>
    /// Serves both a refused request and the end of the countdown. Leave decides by the boss' time
    /// whether he is only hidden or dismissed.
    /// </summary>
    private void GiveUp()
    {
        OnExit();
        spot?.Leave();
    }
}
