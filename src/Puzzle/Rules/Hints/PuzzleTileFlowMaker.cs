using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// Shows where blocks travel on boards whose flows don't just fall: they nudge one after another, and an arrow runs
/// along each flow.
/// </summary>
public sealed class PuzzleTileFlowMaker : Component
{
    /// <summary>Seconds between the nudges of two neighbours. An arrow crosses a cell in the same time.</summary>
    private const float INTERVAL = 0.1f;

    /// <summary>The least time between two cues.</summary>
    private const float timeCycle_ = 4.5f;

    private const float NudgeLength = 0.07f;
    private const float NudgeSeconds = 0.27f;
    private const float NudgeHoldSeconds = 0.03f;
    private const float NudgeBackSeconds = 2;

    private Routine? flowMakerCrt_;

    public bool isOn_ { get; private set; } = true;

    /// <summary>How long the arrows of the last cue ran.</summary>
    public float max_accum_delay { get; private set; }

    public void StartFlowMaker(bool _immediately)
    {
        StopFlowMaker();
        flowMakerCrt_ = Start(TileFlowAction(_immediately));
    }

    public void StopFlowMaker() => flowMakerCrt_?.Stop();

    public void UpdateTileFlowMaker()
    {
        if (PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle) StartFlowMaker(false);
        else StopFlowMaker();
    }

    public void TurnOn()
    {
        isOn_ = true;
        UpdateTileFlowMaker();
    }

    public void TurnOff()
    {
        isOn_ = false;
        StopFlowMaker();
    }

    protected override void OnStart() => PuzzleManager.instance.state
        .Subscribe(this, static (_, cue) =>
        {
            if (cue.isOn_) cue.UpdateTileFlowMaker();
        }).AddTo(this);

    private IEnumerator<Wait> TileFlowAction(bool _immediately)
    {
        if (_immediately)
        {
            Play();
            yield break;
        }
        while (true)
        {
            yield return Wait.Seconds(MathF.Max(timeCycle_, max_accum_delay + 1));
            Play();
        }
    }

    private void Play()
    {
        var board = PzlBoardManager.instance;
        max_accum_delay = 0;
        foreach (var spawner in board.spawners)
        {
            if (spawner.targetTile_ is not { } tail || board.GetTileFlowByTail(tail) is not { } flow) continue;
            if (flow.TrueForAll(static tile => tile.flowDir == Cell.Down)) continue;
            Nudge(flow);
            max_accum_delay = MathF.Max(max_accum_delay, SendArrows(flow));
        }
    }

    private static void Nudge(List<WorldTile> flow)
    {
        for (var i = flow.Count - 1; i >= 0; i--)
        {
            if (flow[i].GetMainBlock() is not MainBlock block || !flow[i].IsEnabledTile()) continue;
            var sprite = block.spriteRoot;
            sprite.CancelTweens();
            sprite.LocalScale = Vector3.One;
            sprite.MoveLocal(flow[i].flowDir.ToVector() * NudgeLength, NudgeSeconds)
                .Ease(Ease.Spring).Delay((flow.Count - 1 - i) * INTERVAL)
                .OnEnd(() => sprite.MoveLocal(default, NudgeBackSeconds).Ease(Ease.OutElastic).Delay(NudgeHoldSeconds));
        }
    }

    /// <summary>Sends one arrow along each straight stretch; none crosses a warp.</summary>
    /// <returns>How long they run in all.</returns>
    private static float SendArrows(List<WorldTile> flow)
    {
        var start = flow[^1];
        float delay = 0, seconds = 0;
        for (var i = flow.Count - 1; i >= 0; i--)
        {
            var tile = flow[i];
            seconds += INTERVAL;
            if (tile.flowDir == start.flowDir && !tile.IsWarpIn() && i > 0) continue;
            Looks.Now.ShowFlow(start, tile, seconds, delay);
            delay += seconds;
            seconds = 0;
            start = tile.IsWarpIn() && tile.nextLink is { } exit ? exit : tile;
        }
        return delay;
    }
}
