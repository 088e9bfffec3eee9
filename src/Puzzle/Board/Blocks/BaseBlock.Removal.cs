namespace GameLib.Puzzle;

/// <summary>The life states, and how a block is removed, replaced or swapped.</summary>
public partial class BaseBlock
{
    private Routine? removal;
    private bool notifyExploMsg = true;

    /// <summary>The hit that started the removal.</summary>
    public TileHitInfo deadHitInfo { get; private set; } = TileHitInfo.empty;

    /// <summary>The steps that run while the block is removed. They can run only once, so each life needs new ones.</summary>
    public IEnumerator<Wait>? activeAction { get; set; }

    /// <summary>The steps that follow the <see cref="activeAction"/>.</summary>
    public IEnumerator<Wait>? postActiveAction { get; set; }

    /// <param name="_state">The new state.</param>
    /// <param name="_no_action">Changes the state without anything that follows from it.</param>
    public void SetState(State _state, bool _no_action = false)
    {
        if (state == _state) return;
        state = _state;
        if (_no_action) return;
        switch (_state)
        {
            case State.Land:
                onLand?.Invoke();
                break;
            case State.Move:
                onMove?.Invoke();
                break;
            case State.Dead:
                Leave();
                break;
            case State.Act:
                onAct?.Invoke();
                if (removal == null) StartRemoval();
                break;
        }
    }

    /// <summary>Removes the block with its removal effects.</summary>
    public void KillSelfLoudly(bool _notify_explo_msg)
    {
        notifyExploMsg = _notify_explo_msg;
        SetState(State.Act);
    }

    /// <summary>Removes the block at once, without effects.</summary>
    public void KillSelfSilently(bool _notify_explo_msg)
    {
        notifyExploMsg = _notify_explo_msg;
        Explode();
        SetState(State.Dead);
    }

    /// <summary>Reports the removal to the play, if its cause asked for that.</summary>
    public void Explode()
    {
        if (!notifyExploMsg) return;
        BlockManager.instance.SendExplodedEvent(this);
        onExploded?.Invoke();
    }

    /// <summary>Reports the removal and hides the block, which still occupies its cell.</summary>
    public void Vanish()
    {
        Explode();
        SetVisible(false);
    }

    /// <summary>Vanishes and shows the break effect.</summary>
    public void Shatter(ESOUND_EFFECT? sound = null, bool attached = false)
    {
        Vanish();
        ShowDamage(sound, attached);
    }

    /// <summary>Plays the sound and the effect of damage to the present look.</summary>
    public void ShowDamage(ESOUND_EFFECT? sound, bool attached = false)
    {
        if (sound != null) Looks.Now.Play(sound.Value);
        Looks.Now.Show(curProperty.destroyFxName, spriteRoot.Position, attached ? spriteRoot : null);
    }

    /// <summary>Waits for as long as a removed block still occupies its cell.</summary>
    public static Wait Occupy() => Wait.Seconds(PuzzlePlayProps.inst.data.blockOccupyDelay);

    public void StopActionCrt()
    {
        removal?.Stop();
        removal = null;
    }

    /// <summary>Puts a block in the place of another, which is left without a cell.</summary>
    /// <returns>False, and nothing changed, when the two lie in different layers.</returns>
    public static bool Replace(BaseBlock _src_blk, BaseBlock _repl_block)
    {
        if (_src_blk.Layer() != _repl_block.Layer()) return false;
        var tile = _src_blk.baseTile;
        _src_blk.SetTile(null);
        _repl_block.Object.Position = _src_blk.Object.Position;
        _repl_block.SetTile(tile);
        if (_repl_block is not MainBlock falling) return true;
        falling.moveDir = (_src_blk as MainBlock)?.moveDir ?? tile?.flowDir ?? Cell.Zero;
        falling.SetState(_src_blk.state == State.Land ? State.Land : State.Move);
        return true;
    }

    public static bool ReplaceThenKillSelfOld(BaseBlock _src_blk, BaseBlock _repl_block, bool _notify_explo_msg)
    {
        if (!Replace(_src_blk, _repl_block)) return false;
        _src_blk.KillSelfSilently(_notify_explo_msg);
        return true;
    }

    public static void Swap(BaseBlock _blk1, BaseBlock _blk2)
    {
        (_blk1.Object.Position, _blk2.Object.Position) = (_blk2.Object.Position, _blk1.Object.Position);
        var (tile1, tile2) = (_blk1.baseTile, _blk2.baseTile);
        _blk1.SetTile(tile2, true);
        _blk2.SetTile(tile1, true);
    }

    protected void StartRemoval()
    {
        deadHitInfo = lastTileHitInfo;
        var started = Start(Removal());
        // The removal may have finished in its first step.
        if (started.IsRunning) removal = started;
    }

    private IEnumerator<Wait> Removal()
    {
        yield return activeAction == null ? Wait.Frame : Wait.For(activeAction);
        yield return postActiveAction == null ? Wait.Frame : Wait.For(postActiveAction);
        SetState(State.Dead);
    }

    private void Leave()
    {
        onDead?.Invoke();
        var tile = baseTile;
        SetTile(null);
        // A block freed from a chain may match at once.
        if (tile?.block is IMatch and BaseBlock { isReplacable: true } freed)
            PuzzleManager.instance.PushMatchCheckList(freed);
        BlockManager.instance.Return(this);
    }
}
