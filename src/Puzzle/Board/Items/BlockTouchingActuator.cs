using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The block under the player's finger pulses until the finger lifts or a move begins.</summary>
public sealed class BlockTouchingActuator : Component
{
    private const float PulseSeconds = 0.7f;
    private const float Swollen = 1.5f;

    private int? tagetFingerIdx;
    private Routine? touchPop;

    public BaseBlock? touchedBlock { get; private set; }

    /// <summary>Forgets the press.</summary>
    public void Reset()
    {
        tagetFingerIdx = null;
        touchedBlock = null;
        touchPop?.Stop();
        touchPop = null;
    }

    public void OnFingerDown(int _finger_idx, Vector3 _pos)
    {
        var board = PzlBoardManager.instance;
        if (board.GetTile(board.WorldPointToCell(_pos)) is not { block: ISwipe } tile) return;
        Reset();
        tagetFingerIdx = _finger_idx;
        touchPop = Start(TouchPoping(tile));
    }

    public void OnFingerUp(int _finger_idx, Vector3 _pos)
    {
        if (tagetFingerIdx == _finger_idx) Reset();
    }

    protected override void OnStart()
    {
        PuzzleTapInput.instance.OnFingerDown += OnFingerDown;
        PuzzleTapInput.instance.OnFingerUp += OnFingerUp;
    }

    protected override void OnDestroy()
    {
        if (World.Find<PuzzleTapInput>() is not { } input) return;
        input.OnFingerDown -= OnFingerDown;
        input.OnFingerUp -= OnFingerUp;
    }

    /// <summary>A block that arrives under the finger pulses in its turn.</summary>
    private IEnumerator<Wait> TouchPoping(WorldTile _tgt_tile)
    {
        while (_tgt_tile.IsAlive && _tgt_tile.block is { } block)
        {
            touchedBlock = block;
            // Always from the full size: the last pulse, or a hint's, may still be ending.
            block.spriteRoot.Vary(1, Swollen, PulseSeconds, size => block.spriteRoot.LocalScale = new Vector3(size)).Ease(Ease.Punch);
            yield return Wait.Seconds(PulseSeconds);
        }
    }
}
