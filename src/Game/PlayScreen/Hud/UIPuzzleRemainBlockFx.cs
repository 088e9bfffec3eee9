using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Announces the last three blocks of a mission.</summary>
public sealed class UIPuzzleRemainBlockFx : UiPart
{
    private const int Last = 3;

    private readonly RemainCall[] calls = new RemainCall[Last];

    public void Init()
    {
        foreach (var call in calls) call.Hidden();
    }

    public void Set(int _remain_block_count)
    {
        Init();
        // Blocks may still reach the counter when the play is lost and a window covers the board.
        if (PuzzleManager.instance.state.CurrentValue == EPuzzleState.GameOver) return;
        if (_remain_block_count is < 1 or > Last || _remain_block_count == MyPuzzleLevel.instance.missionValue) return;
        calls[_remain_block_count - 1].Shown(true);
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_lastmission_alarm);
    }

    public void ForceStop() => Init();

    protected override void Build()
    {
        for (var i = 0; i < Last; i++) calls[i] = this.AddPart(new RemainCall(i + 1));
    }
}
