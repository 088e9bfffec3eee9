/*
 * Opens a window with three cards and keeps their locks in step with what can be played. Set
 * refreshes the cards, and SetBattleRoyalState also starts the countdown on the third. When the
 * countdown ends, its routine asks the server for a new schedule and either calls
 * SetBattleRoyalState to begin again or marks the card as unavailable. Closing the window, by its
 * button or by escape, goes through OnExit.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>The ways to play against others: a duel, a dancing hall that isn't built yet, and the battle royal while it is open.</summary>
public sealed class PVPMenuEntry : UiPart
{
    /// <summary>
    /// The order is fixed: the duel, the hall, the battle royal. The properties below and Set rely
    /// on these places.
    /// </summary>
    private readonly PvpMenuCard[] cards = new PvpMenuCard[3];
    private WindowFrame window = null!;
    private Routine? corBattleRoyalTimer;

    private static PvpBattleRoyal Battle => CommonModulesInstance.instance.pvpBattleRoyal;

    private PvpMenuCard Duel => cards[0];

    private PvpMenuCard BattleRoyal => cards[2];

    public void Set()
    {
        Object.IsShown = true;
        window.SpringOpen();
        SetPvP(DuelController.IsPVPDuelLock());
        cards[1].Lock(true);
        SetBattleRoyalState(Battle.IsBattleRoyalProgress());
    }

    public void SetPvP(bool _is_lock) => Duel.Lock(_is_lock);

    public void SetBattleRoyalState(bool _is_unlock)
    {
        BattleRoyal.Lock(!_is_unlock);
        // Two countdowns would write to the same card in turn, so the old one stops first.
        // BattleRoyalTimer calls this method as its own last step, so the routine stopped here may
        // be the caller.
        corBattleRoyalTimer?.Stop();
        corBattleRoyalTimer = Start(BattleRoyalTimer(_is_unlock));
    }

    public void OnExit() => window.SpringClosed(() => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay));

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        window = this.AddWindow("menu_pvp", 1040, 520).OnClose(OnExit);
        var row = window.Content.AddRow(22, Anchor.Center).Fill();
        cards[0] = row.AddPart(new PvpMenuCard(
            "word_vs", "SYS_TEXT_MENU_PVP_ONE_VS_ONE", "pvp_duel_text", "#FF4FA0",
            () => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.PVP_ONE_VS_ONE, this.Stay)));
        cards[1] = row.AddPart(new PvpMenuCard("icon_dance", "pvp_hall", "SYS_TEXT_UNAVAILABLE", "#8A6BFF", null));
        // The text is empty because the countdown fills it in.
        cards[2] = row.AddPart(new PvpMenuCard("icon_crown", "SYS_TEXT_MENU_BATTLE_ROYAL", "", "#FFB03A", EnterBattleRoyal));
    }

    /// <summary>
    /// Pushed and removed under the same id, so escape closes this window only while it is shown.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void EnterBattleRoyal()
    {
        // The opening may have ended since the card was last drawn, so its lock and countdown are
        // refreshed.
        if (!Battle.IsBattleRoyalProgress()) SetBattleRoyalState(false);
        Battle.FormParty(this.Stay);
    }

    /// <summary>Counts to the end of the opening, or to the next one. A new schedule is asked for once it is over.</summary>
    private IEnumerator<Wait> BattleRoyalTimer(bool isOpen)
    {
        // An open battle counts to its end, a closed one to its next start.
        var (target, text) = isOpen ? (Battle.schedule.to, "SYS_TEXT_BATTLE_ROYAL_TIMER") : (Battle.schedule.fr, "SYS_TEXT_BATTLE_ROYAL_NEXT_WAITING_TIME");
        while (ANetManager.Instance.unixTimeStamp < target)
        {
            var left = TimeLeft.RoundUpToMinutes(TimeLeft.Until(target));
            // With a day left nobody needs to hurry, so there is no countdown.
            BattleRoyal.Say(isOpen && left.Days > 0
                ? LanguageDataTable.GetUILanguage("menu_battle_royal_on")
                : LanguageDataTable.GetSystemLanguage(text).With((int)left.TotalHours, left.Minutes));
            yield return Wait.RealSeconds(1);
        }
        // Kept to tell later whether the server sent anything new. An empty schedule counts as
        // answered, so no request is made and the card becomes unavailable.
        var former = Battle.schedule;
        var isAnswered = former == default;
        if (!isAnswered)
        {
            ANetManager.GetBadges((_, news) =>
            {
                if (news != null) Battle.schedule = news.brSchedule;
                // Set even when no news came, or the wait below would never end.
                isAnswered = true;
            });
        }
        yield return Wait.Until(() => isAnswered);
        // A schedule is worth counting only if it has changed and is open now or still to come.
        // With one already over, the new countdown would end at once and ask the server again,
        // round and round.
        var isNew = Battle.schedule != former && (Battle.IsBattleRoyalProgress() || Battle.schedule.fr > ANetManager.Instance.unixTimeStamp);
        if (isNew)
        {
            SetBattleRoyalState(Battle.IsBattleRoyalProgress());
        }
        else
        {
            BattleRoyal.Lock(true);
            BattleRoyal.Say(LanguageDataTable.GetSystemLanguage("SYS_TEXT_UNAVAILABLE"));
        }
    }
}
