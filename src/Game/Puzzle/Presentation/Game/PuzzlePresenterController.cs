/*
 * Turns the puzzle's changes of state into music and into a switch for the shared input. OnStart
 * subscribes Enter until this component goes. Buttons die at Load and answer again at Idle, so
 * they stay dead through the intro; states without a case leave both as they are.
 */
using R3;

namespace GameLib;

/// <summary>What every kind of play has in common, whichever screen leads it: its music, and when buttons answer.</summary>
public sealed class PuzzlePresenterController : SingleComponent<PuzzlePresenterController>
{
    protected override void OnStart() =>
        PuzzleManager.instance.state.Subscribe(this, static (state, controller) => controller.Enter(state)).AddTo(this);

    /// <summary>
    /// Leaving between Load and Idle would otherwise keep the input off.
    /// </summary>
    protected override void OnLastDestroy() => World.Single<UiInput>().IsOn = true;

    private void Enter(EPuzzleState state)
    {
        switch (state)
        {
            case EPuzzleState.Load:
                World.Single<UiInput>().IsOn = false;
                break;
            case EPuzzleState.Intro:
                SoundManager.PlayBGM(PuzzleManager.instance.gameType == EPuzzlePlayType.BattleRoyal ? ESOUND_BGM.BattleRoyal : ESOUND_BGM.Ingame);
                SoundManager.VolumeFade(false);
                break;
            case EPuzzleState.Idle:
                World.Single<UiInput>().IsOn = true;
                break;
        }
    }
}
