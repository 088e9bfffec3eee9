using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A star that jumps to another cell after any star was hit.</summary>
public sealed class PopStarBlock : DymObstBlock
{
    private const float JumpSeconds = 0.43f;
    private const float JumpDelay = 0.3f;

    private sealed class Shared
    {
        public int LastPopTurnCount;
    }

    private readonly BlockQueue target = new();

    /// <summary>The move in which the stars were last armed.</summary>
    public static int sLastPopTurnCount
    {
        get => World.Current.Single<Shared>().LastPopTurnCount;
        set => World.Current.Single<Shared>().LastPopTurnCount = value;
    }

    /// <summary>Whether the star jumps at the next chance.</summary>
    public bool popingOn { get; private set; }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        damageAction = OnDamage;
        activeAction = Burst();
        popingOn = false;
        sLastPopTurnCount = 0;
    }

    /// <summary>Starts the jump of an armed star. Without a free cell it stays armed for the next call.</summary>
    public bool TryPop()
    {
        if (!popingOn || target.Any() || !PuzzleUtil.TryFindMainBlockReplacementTarget(out var block)) return false;
        target.Enqueue(block);
        Start(Jump(block!));
        return true;
    }

    /// <summary>Arms every star on the board; once for each move.</summary>
    public void PopReady()
    {
        var moves = PuzzleManager.instance.accumUsedMoves.Value;
        if (sLastPopTurnCount == moves) return;
        sLastPopTurnCount = moves;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            if (tile.IsEnabledTile() && tile.block is PopStarBlock { isReplacable: true } star)
                star.popingOn = true;
        }
    }

    private void OnDamage()
    {
        PopReady();
        ShowDamage(ESOUND_EFFECT.ingame_starblock_hit);
    }

    private IEnumerator<Wait> Burst()
    {
        Shatter(ESOUND_EFFECT.ingame_starblock_hit);
        PopReady();
        yield return Occupy();
    }

    private IEnumerator<Wait> Jump(BaseBlock to)
    {
        Lock();
        try
        {
            spriteRoot.Move(to.Object.Position, JumpSeconds).Delay(JumpDelay).Ease(Ease.InQuad)
                .OnEnd(() => spriteRoot.LocalPosition = Vector3.Zero);
            yield return Wait.Seconds(JumpSeconds + JumpDelay);
            Unlock();
            if (isActivating || target.Dequeue() is not { } replaced) yield break;
            Looks.Now.Show(EFxType.Fx_Pzl_Performance_End, Object.Position, spriteRoot);
            ReplaceThenKillSelfOld(replaced, this, true);
            spriteRoot.LocalPosition = Vector3.Zero;
            Looks.Now.Play(ESOUND_EFFECT.ingame_starblock_moving);
            popingOn = false;
        }
        finally
        {
            target.Abandon();
        }
    }
}
