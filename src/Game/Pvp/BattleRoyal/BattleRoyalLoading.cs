/*
 * Fills the wait before a battle: a grid of players, a progress display and the puzzle loading
 * behind them. OnStart follows the connection state and the server's list of loaded players, then
 * starts Prelude, which fills the grid and only afterwards loads the puzzle. The state PuzzlePlay
 * leads through LoadComplete to the handover, while a timeout or a missing game gives up. The
 * subscriptions last until the handover.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>All who are about to fight, and who of them has loaded, while the puzzle loads behind them.</summary>
public sealed class BattleRoyalLoading : PvpLoading
{
    private const int Places = BattleCrowd.Most, Columns = 5, CurtainWidths = 12;
    private const float PreludeSeconds = 0.5f;

    private readonly BattleRoyalLoadingUserState[] userStates = new BattleRoyalLoadingUserState[Places];

    protected override PvpBattleRoyal Match => Root.pvpBattleRoyal;

    protected override void Build()
    {
        const float width = 236, height = 46, gap = 6;
        this.AddTouchArea().Fill();
        // The background is the lobby's curtain, as if the stage was being set behind it.
        for (var i = 0; i < CurtainWidths; i++) this.AddImage("curtain").Untouchable().Fill(new Rect((float)i / CurtainWidths, 0, 1f / CurtainWidths, 1));
        this.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_BATTLE_ROYAL"), Styles.Title with { Size = 44 }).Along(Edge.Top, 70, new Margins(200, 14, 200, 0));
        for (var i = 0; i < Places; i++)
        {
            // Columns are centred on the middle one, rows run downwards. Place 7 is column 2 of
            // row 1, so x is (2 - 2) * 242 = 0 and y is 240 - 52 = 188. Each place stays hidden
            // until Prelude gives it a player.
            userStates[i] = this.AddPart(new BattleRoyalLoadingUserState(this))
                .At((i % Columns - (Columns - 1) / 2f) * (width + gap), 240 - i / Columns * (height + gap)).Size(width, height).Hidden();
        }
        AddProgress();
    }

    protected override void OnStart()
    {
        base.OnStart();
        Match.battleRoyalState.Subscribe(state =>
        {
            switch (state)
            {
                case EBattleRoyalConnectState.LoadingTimeOut:
                    GiveUp("SYS_POPUP_NETWORK_TIMEOUT_WAITING");
                    break;
                case EBattleRoyalConnectState.Nothing:
                    GiveUp("SYS_POPUP_GAME_NON_EXISTENT");
                    break;
                case EBattleRoyalConnectState.PuzzlePlay:
                    Start(LoadComplete());
                    break;
            }
        }).AddTo(UntilHandover);
        Match.live.On<RcvBattleRoyalDoneLoad>(Take).AddTo(UntilHandover);
        Start(Prelude());
    }

    private void Take(RcvBattleRoyalDoneLoad news)
    {
        loadDoneSnList.Value = news.Done ?? [];
        // The player is ready here but missing from the server's list, so the readiness is
        // reported again.
        if (Match.amIReady && !loadDoneSnList.Value.Contains(PlayerInfo.Instance.playerSN)) Match.SetReady(true);
    }

    private IEnumerator<Wait> Prelude()
    {
        yield return Wait.Until(() => Match.isBattleRoyalUserLoadComplete);
        // Take keeps the index within userStates, and Distinct keeps a player from filling two
        // places.
        var players = Match.battleRoyalAliveUsers.Distinct().Take(Places).ToArray();
        for (var i = 0; i < players.Length; i++) userStates[i].Show(OtherInfo.instance.GetDirectOtherInfo(players[i]));
        yield return Wait.Seconds(PreludeSeconds);
        PuzzleLoad();
    }

    private IEnumerator<Wait> LoadComplete()
    {
        // Waits for the begin time by the network manager's clock; if that has already passed, the
        // handover follows without further delay.
        yield return Wait.Until(() => ANetManager.Instance.unixTimeStamp >= Match.battleRoyalBeginAt.Value);
        HandOver(() => Object.IsShown = false);
    }
}
