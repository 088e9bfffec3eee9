using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// Knows a possible move while the board waits for the player, tells the play when there is none, and shows the move
/// to a player who hesitates. How a move is found is in PuzzleMatchHinter.Search.
/// </summary>
public sealed partial class PuzzleMatchHinter : Component, IUpdated
{
    private const float CyclePauseSeconds = 1.5f;
    private const float NudgeLength = 0.15f;
    private const float NudgeSeconds = 0.25f;
    private const float SwellSeconds = 0.5f;
    private const float GlowStrength = 0.23f;

    /// <summary>The strokes of the nudge: back and forth twice.</summary>
    private const int Legs = 4;

    private static readonly Vector3 swollen = new(1.06f, 1.06f, 1);

    private readonly List<BaseBlock> hintMarkBlocks = [];

    /// <summary>Shared by all hinted blocks, so that they pulse together.</summary>
    private readonly Material hintBlockMaterial = new();

    private Routine? hintNotifierCrt_;
    private Cell hintMarkDir_;
    private Cell swapDstTilePlace_;
    private bool hintBlocksExist;

    public bool isOn_ { get; private set; } = true;

    public void TurnOn()
    {
        isOn_ = true;
        UpdateHintNotifier();
    }

    public void TurnOff()
    {
        isOn_ = false;
        StopHintNotifier();
    }

    public void UpdateHintNotifier()
    {
        if (PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle) StartHintNotifier();
        else StopHintNotifier();
    }

    /// <summary>Starts looking for a move to hint at. If none is found, no hint appears until the board rests again.</summary>
    public void StartHintNotifier() => hintNotifierCrt_ ??= Start(HintNotifier());

    public void StopHintNotifier()
    {
        hintNotifierCrt_?.Stop();
        hintNotifierCrt_ = null;
    }

    public void Update()
    {
        var play = PuzzleManager.instance;
        if (!isOn_ || play.state.CurrentValue != EPuzzleState.Idle) return;
        if (hintBlocksExist && !Condition()) return;
        Search();
        if (!hintBlocksExist) play.HandleFrozen();
    }

    /// <summary>Whether the known move is no longer valid.</summary>
    public bool Condition()
    {
        foreach (var block in hintMarkBlocks)
        {
            if (block.state == BaseBlock.State.None)
                return true;
        }
        if (!hintBlocksExist) return false;
        var target = PzlBoardManager.instance.GetTile(swapDstTilePlace_);
        return target is not { Object.IsVisible: true } || target.block is not ISwipe swiped || !swiped.IsSwipeEnabled();
    }

    protected override void OnStart() => PuzzleManager.instance.state
        .Subscribe(this, static (_, hinter) =>
        {
            if (hinter.isOn_) hinter.UpdateHintNotifier();
        }).AddTo(this);

    private void Search() => hintBlocksExist = FindFirstHintMatch(out hintMarkDir_, out swapDstTilePlace_, hintMarkBlocks);

    private IEnumerator<Wait> HintNotifier()
    {
        yield return Wait.RealSeconds(PuzzlePlayProps.inst.data.matchHintNotiTime);
        Search();
        while (hintBlocksExist)
        {
            ShowMove();
            yield return Wait.Seconds(CyclePauseSeconds);
        }
    }

    private void ShowMove()
    {
        var touched = PuzzleManager.instance.blockTouchingActuator_.touchedBlock;
        hintMarkBlocks[0].spriteRoot.MoveLocal(hintMarkDir_.ToVector() * NudgeLength, NudgeSeconds).PingPong(Legs);
        foreach (var block in hintMarkBlocks)
        {
            block.curProperty.spriteRenderer.Material = hintBlockMaterial;
            // From the full size, also while the pulse of a touch is still ending.
            if (block != touched) block.spriteRoot.Vary(0, 1, SwellSeconds, share => block.spriteRoot.LocalScale = Vector3.Lerp(Vector3.One, swollen, share)).PingPong(2);
        }
        // The hinter runs the glow itself: a swap stops the blocks' own tweens, which would leave them glowing.
        var glowing = hintMarkBlocks.ToArray();
        Object.Vary(0, GlowStrength, NudgeSeconds, strength => hintBlockMaterial.Strength = strength).PingPong(Legs)
            .OnEnd(() => EndGlow(glowing));
    }

    private void EndGlow(BaseBlock[] blocks)
    {
        foreach (var block in blocks)
        {
            if (block.curProperty.spriteRenderer.Material == hintBlockMaterial)
                block.curProperty.spriteRenderer.Material = block.curProperty.originalMaterial;
        }
    }
}
