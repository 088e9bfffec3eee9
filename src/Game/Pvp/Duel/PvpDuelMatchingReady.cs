/*
 * Fills the duel lobby with the player's record, the skill choice and the buttons that lead into a
 * duel. Set draws the stored record at once, then again when the server has sent a newer one. The
 * heart checkbox calls SetMatchingState, which matches the texts and buttons to the payment.
 * MatchQueueRegist locks the choices through CanStart, hands the payment to pvpDuel and starts
 * Regist, which waits for the chat before it joins the queue. Both outcomes of Regist unlock the
 * choices again.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The player's record, and the ways into a duel: against anybody, or against a friend.</summary>
public sealed class PvpDuelMatchingReady(PvpDuelMain main) : MatchLobby
{
    /// <summary>How long the chat may take to connect. The server calls players into their match over it.</summary>
    private const float LongestConnectingSeconds = 6;

    private Label txtRecord = null!, heartText = null!;
    private Gauge won = null!;
    private Button btnFriendly = null!;

    /// <summary>
    /// Has to be set before the friendly button is tapped. The button looks it up at the tap, so
    /// setting it after Build is early enough.
    /// </summary>
    public PvpFriendInvitation friendInvitation { get; set; } = null!;

    /// <summary>Whether the player can choose. On the way into the queue the payment is settled, and nothing else can be entered.</summary>
    public override bool CanStart
    {
        // The chain passes one value to the checkbox, the friendly button and the base lobby. Both
        // controls come from Build, so nothing may set this earlier.
        set => base.CanStart = btnFriendly.IsInteractable = useHeart.IsInteractable = value;
    }

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    public override void Set()
    {
        base.Set();
        UpdateInfo();
        // Inside the callback, won is the server's number and hides the gauge of the same name.
        ANetManager.GetOneVsOneRecord((won, lost) =>
        {
            // The record is stored even if the lobby has gone by now; only the drawing below needs
            // living labels.
            PlayerInfo.Instance.detail.duelRecord = new SDualRecord(won, lost);
            if (IsAlive) UpdateInfo();
        });
    }

    /// <summary>Shows the buttons for the chosen payment. A watched advert pays once, and only where a heart would be paid.</summary>
    public override void SetMatchingState()
    {
        if (!IsAlive) return;
        ShowStart(isFree: usingHeartType == MatchFee.Film);
        // The text and the film button share the right end of the panel, so the text gives way
        // while the button is shown.
        heartText.Shown(!btnFree.Object.IsShown);
        heartText.Text = LanguageDataTable.GetUILanguage(useHeart.IsOn ? "duel_heart_on" : "duel_heart_off");
    }

    protected override void Build()
    {
        var record = this.AddImage("panel_card").Along(Edge.Top, 126);
        record.AddImage("icon_trophy").Untouchable().At(Anchor.Left, 30, 0).Size(76, 76).Tint(Colour.Parse("#FFD66B"));
        txtRecord = record.AddLabel("", Styles.Heading with { Size = 38 });
        won = record.AddGauge("pink").Along(Edge.Bottom, 28, new Margins(130, 0, 34, 24));
        this.AddPart(new PvpRankInfo()).Along(Edge.Top, 108, new Margins(0, 138, 0, 0));

        var skill = this.AddButton("panel_card").Named("Skill").Along(Edge.Top, 114, new Margins(0, 258, 0, 0)).OnTap(ChooseSkill, rest: 30);
        skill.IsSpringy = false;
        perfSkill = skill.AddPart(new SkillSummary()).Fill(new Margins(14, 14, 206, 14));
        skill.AddSecondary("UI_CHANGE_SKILL").At(Anchor.Right, -18, 0).Size(170, 66).OnTap(ChooseSkill, rest: 30);

        // The payment belongs to the button below it.
        var heart = this.AddImage("panel_card").Along(Edge.Bottom, 84, new Margins(0, 0, 0, 120));
        useHeart = heart.AddCheckbox(LanguageDataTable.GetUILanguage("duel_use_heart"), Styles.Heading with { Size = 24 })
            .At(Anchor.Left, 20, 0).OnChange(_ => SetMatchingState());
        useHeart.OnClick(static () => SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over));
        heartText = heart.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Right).Fill(new Margins(270, 6, 20, 8));
        heartText.MinSize = 13;
        btnFree = heart.AddButton("button_green", LanguageDataTable.GetUILanguage("duel_film")).Named("Film").At(Anchor.Right, -14, 0).Size(330, 58).OnTap(AskForFilm, rest: 30);

        btnMatching = this.AddPrimary("duel_ranked").Named("Ranked").At(Anchor.BottomRight).Size(374, 106).OnTap(StartRanked, rest: 60);
        // Lies exactly over btnMatching, so only one of the two should be shown at a time. This
        // one goes straight to the queue, without the heart check in StartRanked.
        btnFreeMatch = this.AddPrimary("duel_free_match").Named("Free match").At(Anchor.BottomRight).Size(374, 106).OnTap(MatchQueueRegist, rest: 60);
        btnFriendly = this.AddSecondary("duel_friendly").Named("Friendly").At(Anchor.BottomLeft, 0, 6).Size(270, 88).OnTap(() => friendInvitation.Set(-1), rest: 30);
        // Stays last, because the checkbox's handler uses heartText and btnFree, which must exist
        // before the value changes.
        useHeart.IsOn = true;
    }

    private void UpdateInfo()
    {
        var record = PlayerInfo.Instance.detail.duelRecord;
        txtRecord.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_DUEL_RECORD").With(record.win, record.lose);
        var played = record.win + record.lose;
        // With 3 wins and 1 loss the share is 0.75; without the cast, whole-number division would
        // give 0. A player without duels gets 0 and no gauge, which also avoids dividing by zero.
        won.Shown(played > 0).Share = played > 0 ? (float)record.win / played : 0;
        // The larger bottom margin keeps the text clear of the gauge, and isn't needed while the
        // gauge is hidden.
        txtRecord.Fill(new Margins(130, 12, 34, played > 0 ? 56 : 18));
    }

    /// <summary>
    /// The heart check comes first, so it also holds for the test bot, which skips the queue and
    /// gets a room directly.
    /// </summary>
    private void StartRanked()
    {
        if (LacksHeart) Shortage.SayOutOfHearts(isOptional: true);
        else if (Root.pvpDuel.isTestBot) main.room.CreateDuelRoom(0, ENetRoomType.Duel_Npc);
        else MatchQueueRegist();
    }

    private void MatchQueueRegist()
    {
        // Locked before the wait begins, so that the checkbox can't drift from the payment copied
        // on the next line, and a second tap can't start another Regist.
        CanStart = false;
        Root.pvpDuel.usingHaertType = usingHeartType;
        Start(Regist());
    }

    private IEnumerator<Wait> Regist()
    {
        var latest = World.Clock.RealTime + LongestConnectingSeconds;
        // Ends as soon as the chat is connected and has a channel above 0, or when the time is up.
        // After that only the connection counts: a connected chat whose channel is still 0 goes on
        // to the queue.
        yield return Wait.Until(() => Root.netChatClient is { isConnected: true, curChannel.Value: > 0 } || World.Clock.RealTime > latest);
        if (!Root.netChatClient.isConnected)
        {
            CanStart = true;
            MenuGate.Notice("SYS_NOTICE_STILL_CONNECTING");
            yield break;
        }
        Root.pvpDuel.JoinQueue(isLooking =>
        {
            // Unlocks whether or not the queue took the player; the search screen opens only if it
            // did.
            CanStart = true;
            if (isLooking) main.Matching();
        });
    }
}
