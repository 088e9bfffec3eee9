using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// Begins the play on its screen, and does what all kinds of play need: the interface rests while a
/// board is built, the music plays, and the missions of the day hear of each play.
/// </summary>
public sealed class PuzzlePresenterController : SingleComponent<PuzzlePresenterController>
{
    /// <summary>Newcomers up to this stage have no missions yet.</summary>
    private const int LastStageWithoutMissions = 2;

    /// <summary>Whether plays count for the missions of the day.</summary>
    public static bool HasMissions => PlayerInfo.Instance.puzzle.lastStage > LastStageWithoutMissions;

    /// <summary>The screen that leads the play, hidden until it begins.</summary>
    public SceneObject? gamePresenter { get; init; }

    public SceneObject? singleGamePresenter => Kind.IsVersus || GameType == EPuzzlePlayType.WorldBoss ? null : gamePresenter;

    public SceneObject? duelGamePresenter => GameType is EPuzzlePlayType.PvP1_1 or EPuzzlePlayType.PvP3_3 ? gamePresenter : null;

    public SceneObject? battleRoyalGamePresenter => GameType == EPuzzlePlayType.BattleRoyal ? gamePresenter : null;

    public SceneObject? worldBossGamePresenter => GameType == EPuzzlePlayType.WorldBoss ? gamePresenter : null;

    /// <summary>The films of the play and who performs in them.</summary>
    public PuzzleFxLoader? fxLoder { get; init; }

    public IMissionBoard? dailyMissionPuzzleResult { get; init; }

    private bool areMissionsCounted;

    /// <summary>Whether the list of advanced missions has to wait, because the player looks at something else.</summary>
    public bool HoldsMissions
    {
        get;
        set
        {
            field = value;
            ShowMissions();
        }
    }

    private static EPuzzlePlayType GameType => PlayerInfo.Instance.puzzle.gameType;

    private static PlayKind Kind => PlayerInfo.Instance.puzzle.kind;

    /// <summary>Notes progress in a mission, for the server and for the player's eyes.</summary>
    public void DailyPuzzleMission(EMissionType type, int count)
    {
        PlayerInfo.Instance.dailyQuest.AddDailyPuzzleMission(type, count);
        dailyMissionPuzzleResult?.AddDailyMissionResult(type, count);
        if (Kind.IsOnBattlePath) PlayerInfo.Instance.seasonPath.AddBattlePathBombMission(type, count);
    }

    /// <summary>Called when the game closes. Reports the missions of a play that is won, even if its result hasn't been shown yet.</summary>
    public void TakeLeave()
    {
        if (HasMissions && PuzzleManager.instance.IsWon) ReportMissions();
    }

    protected override void OnFirstWake() => gamePresenter?.IsShown = true;

    protected override void OnStart() =>
        PuzzleManager.instance.state.Subscribe(this, static (state, controller) => controller.Enter(state)).AddTo(this);

    protected override void OnLastDestroy() => World.Single<UiInput>().IsOn = true;

    private void Enter(EPuzzleState state)
    {
        switch (state)
        {
            // In plays with others the player must be able to read why the start is delayed.
            case EPuzzleState.Load when !Kind.IsVersus:
                World.Single<UiInput>().IsOn = false;
                break;
            case EPuzzleState.Intro:
                // In a match, the music has already begun after the film in which the players meet.
                if (!Kind.IsVersus) SoundManager.PlayBGM(Kind.Music);
                (areMissionsCounted, HoldsMissions) = (false, false);
                dailyMissionPuzzleResult?.ForceExit();
                SoundManager.VolumeFade(false);
                break;
            case EPuzzleState.Idle:
                World.Single<UiInput>().IsOn = true;
                break;
            case EPuzzleState.Result when HasMissions:
                ReportMissions();
                break;
        }
    }

    private void ShowMissions()
    {
        if (HoldsMissions || !areMissionsCounted) return;
        areMissionsCounted = false;
        dailyMissionPuzzleResult?.ShowDailyMissionResult();
    }

    private void ReportMissions()
    {
        var player = PlayerInfo.Instance;
        var play = PuzzleManager.instance;
        player.dailyQuest.AddDailyPuzzleMissionInit();
        player.seasonPath.AddBattlePathBombMissionInit();
        DailyPuzzleMission(EMissionType.RemoveRedBlock, Count(static block => block.matchType == EMatchType.Type_1));
        DailyPuzzleMission(EMissionType.RemoveBlueBlock, Count(static block => block.matchType == EMatchType.Type_4));
        DailyPuzzleMission(EMissionType.RemoveGreenBlock, Count(static block => block.matchType == EMatchType.Type_2));
        foreach (var bomb in BombTemplates.All) DailyPuzzleMission(bomb.Mission, Count(block => block.productID.Type() == bomb.Type));
        DailyPuzzleMission(EMissionType.MixBomb, play.bombCombiningCnt.CurrentValue);
        player.dailyQuest.SendAddDailyPuzzleMission(() =>
        {
            // The player may have left before the answer.
            if (!IsAlive) return;
            areMissionsCounted = true;
            ShowMissions();
        });
        player.seasonPath.SendBattlePathBombMission();

        int Count(Func<RemovedBlockInfo, bool> condition) => play.removedBlockInfos.Count(condition);
    }
}
