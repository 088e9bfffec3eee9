/*
 * Shows the search for a battle as a crowd that fills up, with a count, a list of those who
 * joined, rising names and the player's own dancing avatar. BattleRoyalMain opens the panel with
 * Set and closes it with OnExit; in between, the panel follows the shared count of players and the
 * lobby's countdown by subscription. Each new count redraws the crowd at once, and the avatars
 * follow when the players' data has arrived. Cancelling goes back through the lobby's GiveUp,
 * until SayStart shuts that way.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>The wait for the others: how many there are, who has come, and when it begins.</summary>
public sealed class BattleRoyalMatching(BattleRoyalMain main) : UiPart
{
    private const int Places = BattleCrowd.Most, Columns = 10;

    private const float CrowdWidth = 780;

    /// <summary>The time between two waves through the crowd.</summary>
    private const float WavePauseSeconds = 2.4f;

    /// <summary>How long each column of the crowd waits for the one before.</summary>
    private const float WaveStepSeconds = 0.07f;

    /// <summary>After how many waves the player's avatar begins another dance.</summary>
    private const int WavesPerDance = 3;

    /// <summary>How many dances the player's avatar repeats in turn.</summary>
    private const int Dances = 3;

    private static readonly Vector4 userCountUnfulfilledConditionColor = Colour.Parse("#FF8A9A"), userCountFulfilledConditionColor = Colour.Parse("#8CFF7A"),
        userCountStartColor = Colour.Parse("#FFD66B");

    /// <summary>
    /// Holds the same objects as crowd, but in the order in which they are taken: the first count
    /// entries are occupied. Set shuffles this array alone, so the wave can still go by position.
    /// </summary>
    private readonly PvpMatchingUserUI[] userSilhouettes = new PvpMatchingUserUI[Places];

    /// <summary>The players' places in the order in which they stand. They are taken in random order.</summary>
    private readonly PvpMatchingUserUI[] crowd = new PvpMatchingUserUI[Places];
    private BattleRoyalJoinNickFactory joinNickFactory = null!;
    private AvatarWindow dancer = null!;
    private ListView<ItemBattleJoinUser> joinUserScroll = null!;
    private UiBox countPanel = null!;
    private Label txtStartCount = null!, txtMatchingUserCount = null!;
    private Button btnMatchingCancel = null!;

    private static PvpBattleRoyal pvpBattleRoyal_ => CommonModulesInstance.instance.pvpBattleRoyal;

    public void Set()
    {
        countPanel.Hidden();
        Object.IsShown = true;
        // Must come before ShowCount, which hands out the places by index. A shuffle while players
        // are shown would move them about.
        World.LooksRandom.Shuffle(userSilhouettes);
        btnMatchingCancel.IsInteractable = true;
        SetMatchingState();
        ShowCount(pvpBattleRoyal_.battleRoyalAliveUserCount.Value);
        OtherInfo.instance.GetOtherInfo(PlayerInfo.Instance.playerSN, me =>
        {
            // The answer may come after the lobby is gone.
            if (!IsAlive) return;
            dancer.Frame.SetAsync<EventTowerController>(me.avatar, "AVATAR");
            // Set runs again for each new search, and a second PassTime beside the first would
            // make the crowd hop twice.
            StopRoutines();
            Start(PassTime(me.avatar));
        });
    }

    /// <summary>
    /// The master's button ends the search for the whole party, a guest's only their own part in
    /// it. The room calls this with each news of the party, as the role may have changed.
    /// </summary>
    public void SetMatchingState() => btnMatchingCancel.Label!.Text = LanguageDataTable.GetSystemLanguage(
        main.userController.IsRoomMaster() ? "SYS_TEXT_MATCHING_CANCEL" : "SYS_TEXT_MATCHING_EXIT");

    /// <summary>
    /// Hides just the countdown, when the lobby goes back to waiting for players; the panel stays
    /// open. OnExit is what ends the search on screen.
    /// </summary>
    public void MatchingCancel() => countPanel.Hidden();

    public void OnExit()
    {
        // Names still in the queue would otherwise rise in the next search.
        joinNickFactory.Clear();
        StopRoutines();
        Object.IsShown = false;
    }

    public void JoinUserEnqueue(string _nickname) => joinNickFactory.Enqueue(LanguageDataTable.GetSystemLanguage("SYS_TEXT_JOIN_USER").With(_nickname));

    /// <summary>Announces the start. From here on the player can't cancel.</summary>
    public void SayStart()
    {
        countPanel.Shown(true);
        txtStartCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_GAME_START");
        // This also stops the back key, since Cancel looks at the same flag. Set turns the button
        // on again.
        btnMatchingCancel.IsInteractable = false;
    }

    public void Cancel()
    {
        // The lobby's back key calls this directly, without the button, so the button's state has
        // to be checked here.
        if (btnMatchingCancel.IsInteractable) main.GiveUp();
    }

    protected override void Build()
    {
        const float step = PvpMatchingUserUI.Side + 6;
        var panel = this.AddImage("panel_card").Untouchable().Along(Edge.Left, CrowdWidth, new Margins(0, 0, 0, 100)).Box;
        txtMatchingUserCount = panel.AddLabel("", Styles.Title with { Size = 40 }).Along(Edge.Top, 60, new Margins(20, 10, 20, 0));
        panel.AddLabel("", Styles.Small).Along(Edge.Top, 32, new Margins(20, 66, 20, 0)).Say("battle_waiting");
        // Fills rows of ten from the top, centred across. Index 23 is column 3 of row 2, at x = (3
        // - 4.5) steps and y = 108 - 2 steps; the row relies on the integer division coming first.
        for (var i = 0; i < Places; i++)
            crowd[i] = userSilhouettes[i] = panel.AddPart(new PvpMatchingUserUI()).At((i % Columns - (Columns - 1) / 2f) * step, 108 - i / Columns * step);
        var aside = this.AddBox("Aside").Fill(new Margins(CrowdWidth + 16, 0, 0, 100));
        var stage = aside.AddBox("Stage").Along(Edge.Top, 246);
        stage.AddImage("map_stage_won").Untouchable().At(-106, -90).Size(150, 75);
        dancer = stage.AddPart(new AvatarWindow()).At(-106, 15).Size(200, 238);
        // Beside the dancer, where rising names cover nobody, and even the longest one fits into the window.
        joinNickFactory = stage.AddPart(new BattleRoyalJoinNickFactory(0.5f, 0.3f)).At(98, -84).Size(200, 60);
        joinUserScroll = aside.AddImage("panel_card").Fill(new Margins(0, 254, 0, 0)).AddList(
            ItemBattleJoinUser.Height, static parent => parent.AddPart(new ItemBattleJoinUser()), static (row, at) => row.ScrollCellIndex(at),
            spacing: 4, padding: new Margins(8, 8, 18, 8)).Fill(new Margins(8, 10, 8, 10));
        joinUserScroll.View.AddScrollBar();
        countPanel = this.AddBox("Count").Along(Edge.Bottom, 84, new Margins(460, 0, 330, 0)).Hidden();
        countPanel.AddImage("panel_notice").Untouchable().Fill();
        txtStartCount = countPanel.AddLabel("", Styles.Gold with { Size = 40 }).Fill(new Margins(20, 4, 20, 8));
        btnMatchingCancel = this.AddSecondary("duel_cancel").Named("Cancel").At(Anchor.BottomRight).Size(310, 84).OnTap(Cancel, rest: 30);
    }

    protected override void OnStart()
    {
        // Zero is left out: it is the value before any countdown, and at the end SayStart puts its
        // own text here.
        main.startCoolTime.Where(static left => left > 0).Subscribe(this, static (left, panel) =>
        {
            panel.countPanel.Shown(true);
            panel.txtStartCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_GAME_START_COUNT").With(left);
        }).AddTo(this);
        // Subscribing delivers the current count at once, so the panel is filled before anybody
        // else joins.
        pvpBattleRoyal_.battleRoyalAliveUserCount.Subscribe(this, static (count, panel) => panel.ShowCount(count)).AddTo(this);
    }

    /// <summary>
    /// Runs without end until StopRoutines. A wave takes 10 × 0.07 s to cross and 2.4 s of pause,
    /// about 3.1 s in all, so the dance changes roughly every 9 seconds.
    /// </summary>
    private IEnumerator<Wait> PassTime(SAvatarInfo me)
    {
        for (var wave = 0; ; wave++)
        {
            // Waves 0, 3 and 6 begin dances 0, 1 and 2, and wave 9 starts over with 0. Without an
            // avatar controller the dance is skipped, and the next try comes three waves later.
            if (wave % WavesPerDance == 0) dancer.Frame.avatarController_?.PlayAvatarMotion(EAVATAR_MOTION.DANCE, me, wave / WavesPerDance % Dances);
            yield return Wait.Seconds(WavePauseSeconds);
            for (var column = 0; column < Columns; column++)
            {
                // Steps down one column: column 4 takes the places 4, 14, 24 and so on.
                for (var i = column; i < Places; i += Columns) crowd[i].Hop();
                yield return Wait.Seconds(WaveStepSeconds);
            }
        }
    }

    /// <summary>
    /// Relies on battleRoyalJoinUserArray and vipCount being up to date, which is why the lobby
    /// sets the count last when news of the players comes in.
    /// </summary>
    private void ShowCount(int count)
    {
        txtMatchingUserCount.Text = "({0}/{1})".With(count, Places);
        // One colour while there are too few players for a battle, another once there are enough,
        // and a third when every place is taken.
        txtMatchingUserCount.Tint = count < BattleCrowd.Enough ? userCountUnfulfilledConditionColor : count < Places ? userCountFulfilledConditionColor : userCountStartColor;
        for (var i = 0; i < Places; i++)
        {
            // One place at most is marked for VIPs, however many there are: the last but one
            // taken. With a count of 5 that is index 3; with a count of 1 the index would be -1,
            // so none is marked.
            userSilhouettes[i].Set(i >= count ? EPvpMatchingUserJoinType.Off
                : i == count - 2 && pvpBattleRoyal_.vipCount > 0 ? EPvpMatchingUserJoinType.VipOn
                : EPvpMatchingUserJoinType.On);
        }
        // Doesn't block touches: several players come each second, and the player can still turn back.
        OtherInfo.instance.RequestPreloadOtherInfos(pvpBattleRoyal_.battleRoyalJoinUserArray, false, () =>
        {
            if (!IsAlive) return;
            // The list is refilled in place while the data is under way, so it is read anew here
            // and may differ from the count above. The limit keeps a longer list from running past
            // the places; the scroll list shows all of it.
            var players = pvpBattleRoyal_.battleRoyalJoinUserArray;
            for (var i = 0; i < Math.Min(players.Count, Places); i++) userSilhouettes[i].Show(OtherInfo.instance.GetDirectOtherInfo(players[i]));
            joinUserScroll.Count = players.Count;
        }, _touch_blocking: false);
    }
}
