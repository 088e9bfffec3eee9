using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Social;

/// <summary>The chat beside a running play. It keeps out of films, lessons and the windows at the end.</summary>
public sealed class PlayChat : UiPart, IUpdated
{
    private UiBox room = null!;

    private static bool IsWanted
    {
        get
        {
            var play = PuzzleManager.instance;
            return play.state.CurrentValue is EPuzzleState.Play or EPuzzleState.Idle or EPuzzleState.Shuffle or EPuzzleState.Item
                    or EPuzzleState.Freeze or EPuzzleState.Unfreeze or EPuzzleState.BoardUpdating
                // The hint where to aim an item stands in the same place.
                && play.itemActuator_.state.CurrentValue != PuzzleItemActuator.State.Waiting && play.levelId.Value != PuzzleManager.ShowStage
                && !TutorialManager.isTutorialProgress && !play.danceActuator_.IsDanceTimeNow;
        }
    }

    public void Update() => room.Shown(IsWanted);

    protected override void Build()
    {
        var channel = PlayerInfo.Instance.puzzle.gameType switch
        {
            EPuzzlePlayType.PvP1_1 => EChatChannelType.Duel,
            EPuzzlePlayType.BattleRoyal => EChatChannelType.BattleRoyal,
            _ => EChatChannelType.General,
        };
        room = this.AddBox("Room").Fill().Hidden();
        room.AddPart(new ChatLine { Channel = channel, HasShortcuts = channel == EChatChannelType.Duel }).Fill();
    }

    /// <summary>Closes the chat's preview beside a result when the next play is loaded, since it would cover part of that.</summary>
    protected override void OnStart() => PuzzleManager.instance.state.Subscribe(static state =>
    {
        if (state == EPuzzleState.Load) CommonUIInstance.instance.chatPresenter.mainChatPreview.Close();
    }).AddTo(this);
}
