/*
 * Sets up the battle's display, connects it to the game and the network, and runs the clock. Build
 * creates the HUD parts that the subscriptions in OnStart write to, and OnStart ends by starting
 * the level. Begin opens the board to swipes and starts the red zones and the clock; Enter reports
 * the player's death to the server. The state of the battle itself is held by the shared
 * pvpBattleRoyal.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using R3;

namespace GameLib.Pvp;

/// <summary>
/// Leads a battle royal from the opening of the loading screen to the lobby. Who strikes whom is in
/// BattleRoyalPresenter.Blows, the end is in BattleRoyalPresenter.End.
/// </summary>
public sealed partial class BattleRoyalPresenter : VersusPresenter
{
    private UIPuzzleBattleRoyalHud hud = null!;
    private BannerCall redAlertFx = null!;
    /// <summary>
    /// Null until Begin. The arrival of the player's result stops it, which freezes the time shown.
    /// </summary>
    private Routine? corLifeTimer_;

    protected override PvpCore Match => pvpBattleRoyal;

    protected override long PlayFrom => pvpBattleRoyal.playFrom;

    private static PvpBattleRoyal pvpBattleRoyal => CommonModulesInstance.instance.pvpBattleRoyal;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    protected override void Build()
    {
        hud = HUD.AddRace(new UIPuzzleBattleRoyalHud { presenter = this }).ArmedIn(HUD.Aside);
        redAlertFx = HUD.AddCall(new BannerCall("icon_bell", "SYS_TEXT_PUZZLE_RED_ZONE")).Scale(0.55f);
        base.Build();
        BuildCalls();
        BuildEnd();
    }

    protected override void OnStart()
    {
        base.OnStart();
        puzzleMgr_.shuffleLifeCnt.Subscribe(this, static (lives, game) => game.ShowLives(lives)).AddTo(this);
        // Announced as soon as cells glow: once they disappear, it is too late to read.
        puzzleMgr_.redZoneActuator_.Warnings.Subscribe(this, static (_, game) =>
            game.HUD.announcer.Call(game.redAlertFx, () => game.redAlertFx.Shown(true), isWarning: true)).AddTo(this);
        pvpBattleRoyal.usersChangedCheck.Subscribe(hud, static (_, hud) => hud.SetUserSlot(pvpBattleRoyal.battleRoyalAliveUsers, pvpBattleRoyal.deadUsers)).AddTo(this);
        FollowBlows();
        FollowEnd();
        // Comes after the subscriptions, so that they are in place when the level starts.
        PlayGame(MyPuzzleLevel.BattleLevelId(pvpBattleRoyal.currBattleRoyalStage), isRoyal: true);
    }

    protected override void LoadFilm() => PuzzleWorld.instance.LoadBattleRoyalVideo(EPuzzleVideoType.Intro, default);

    protected override void TellReady() => pvpBattleRoyal.SetReady(true);

    protected override void PlayFilm(Action ended) => PuzzleWorld.instance.PlayBattleRoaylVideo(ended);

    protected override void Begin()
    {
        puzzleMgr_.ToggleSwipeInput(true);
        // The red zones get the same start time that the clock counts from.
        puzzleMgr_.redZoneActuator_.On(pvpBattleRoyal.playFrom);
        corLifeTimer_ = Start(LifeTimer());
    }

    protected override void Enter(EPuzzleState state)
    {
        base.Enter(state);
        // Sends a life count of 0 along with the last attacker, from which the knock-out can be
        // credited.
        if (state == EPuzzleState.Dead) ReportDeath();
    }

    private IEnumerator<Wait> LifeTimer()
    {
        while (true)
        {
            // Worked out afresh from the timestamps each time, so the short waits add up to no
            // drift. Before the start it stays at zero: with playFrom 1000, a Now of 998 gives 0
            // and 1075 gives 1:15.
            hud.RefreshScore(TimeSpan.FromSeconds(Math.Max(0, Now - pvpBattleRoyal.playFrom)));
            yield return Wait.Seconds(0.25f);
        }
    }
}
