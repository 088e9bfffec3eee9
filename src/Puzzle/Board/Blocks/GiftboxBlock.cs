using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>A box that turns normal blocks into gifts when it is broken open, and is lost when its moves run out.</summary>
public sealed class GiftboxBlock : StaticObstBlock
{
    private const float unpackTweenDuration_ = 0.7f;
    private const float RestSeconds = 1;
    private const int Expired = -1;

    private readonly BlockQueue targetContainers_ = new();
    private int continousMoves_;

    /// <summary>Shows the moves left on the box.</summary>
    public required SpriteNumberRenderer lifeCountSpriteNumber { get; init; }

    /// <summary>How many moves the box lasts.</summary>
    public int initLifeTurnCount { get; set; }

    /// <summary>Moves left; -1 once it has expired.</summary>
    public int curLifeTurnCount
    {
        get;
        private set
        {
            field = value;
            lifeCountSpriteNumber.RenderNumber(value);
        }
    }

    public EBlockType genGiftBlockType { get; set; }

    public int genGiftCount { get; set; }

    public override void OnCreate()
    {
        base.OnCreate();
        var play = PuzzleManager.instance;
        play.accumUsedMoves.Subscribe(this, static (moves, box) => box.CountMove(moves)).AddTo(this);
        play.state.Subscribe(this, static (state, box) =>
        {
            if (state == EPuzzleState.Idle) box.continousMoves_ = 0;
        }).AddTo(this);
    }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        activeAction = Open();
        lifeCountSpriteNumber.Object.IsShown = true;
        continousMoves_ = 0;
        ResetLifeTurnCount();
    }

    public void ResetLifeTurnCount() => curLifeTurnCount = initLifeTurnCount;

    /// <summary>Breaks the box when its moves have run out.</summary>
    public bool TryBreakByItself()
    {
        if (curLifeTurnCount > 0) return false;
        Expire();
        return true;
    }

    private void CountMove(int moves)
    {
        if (moves <= 0 || !isReplacable || baseTile?.IsEnabledTile() != true) return;
        curLifeTurnCount = Math.Max(0, curLifeTurnCount - 1);
        continousMoves_++;
        // A box without moves left breaks when the board comes to rest, or at once when several moves were made before that.
        if (continousMoves_ > 1 && curLifeTurnCount <= 0) Expire();
    }

    private void Expire()
    {
        curLifeTurnCount = Expired;
        KillSelfLoudly(false);
    }

    private IEnumerator<Wait> Open()
    {
        Shatter();
        lifeCountSpriteNumber.Object.IsShown = false;
        if (curLifeTurnCount != Expired)
        {
            yield return Wait.For(Unpack());
            yield break;
        }
        if (BlockManager.instance.Rent(EBlockProductID.BrokenGiftbox, null, Object.Position) is { } broken)
            ReplaceThenKillSelfOld(this, broken, false);
    }

    private IEnumerator<Wait> Unpack()
    {
        if (PuzzleUtil.TryFindMainBlockReplacementTargets(out var targets, genGiftCount))
        {
            foreach (var target in targets)
                targetContainers_.Enqueue(target);
        }
        try
        {
            foreach (var target in targetContainers_) Looks.Now.FlyGift(Object.Position, target!.Object.Position, unpackTweenDuration_);
            yield return Wait.Seconds(unpackTweenDuration_);
            while (targetContainers_.Any()) Install(targetContainers_.Dequeue());
        }
        finally
        {
            targetContainers_.Abandon();
        }
        yield return Wait.Seconds(RestSeconds);
    }

    private void Install(BaseBlock? target)
    {
        // A placeholder only reserved an empty cell, which gets no gift.
        if (target is PlaceHolderBlock) target.KillSelfSilently(false);
        if (target is not NormBlock norm) return;
        if (genGiftBlockType.Group() is not (EBlockGroup.Bomb or EBlockGroup.Sbomb)) return;
        var gift = PuzzleUtil.GetBombProductID(genGiftBlockType, norm.MatchType());
        if (BlockManager.instance.Rent(gift, null, norm.Object.Position) is { } bomb) ReplaceThenKillSelfOld(norm, bomb, true);
    }
}
