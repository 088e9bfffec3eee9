using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A block that falls along the flows of the board and may be swiped. Its fall is in MainBlock.Fall.</summary>
public abstract partial class MainBlock : BaseBlock, ISwipe
{
    private const float SettleSeconds = 0.2f;
    private const float RecoilSeconds = 0.1f;
    /// <summary>Landings up to this speed, in cells a second, don't make the picture bounce.</summary>
    private const float SoftLanding = 8;
    /// <summary>The picture is already squashed from this speed on, so that a fall of one cell shows weight.</summary>
    private const float SoftestLanding = 3;

    /// <summary>How far a blast presses the pictures around it flat.</summary>
    private const float BlastSquash = 0.24f;

    /// <summary>How long the pictures that a blast has pressed flat take to spring back.</summary>
    private const float BlastSeconds = 0.3f;

    private WorldTile? formerTile;

    /// <summary>The step along which it travels, which may be a diagonal.</summary>
    public Cell moveDir { get; set; }

    /// <summary>In cells a second.</summary>
    public float spd { get; set; }

    /// <summary>In cells a second, each second.</summary>
    public float force { get; set; }

    public virtual bool IsSwipeEnabled() => state == State.Land && !isLocked && (isReplacable || this is IUnbreakable);

    /// <summary>Whether a swap by one step would make a match.</summary>
    public abstract bool CheckSwapSuccess(Cell _dir);

    /// <summary>Runs after a swap or a move into an empty cell.</summary>
    public abstract void PostSwapAction(BaseBlock? _other_blk);

    public override void OnCreate()
    {
        base.OnCreate();
        onMove += BeginFall;
        if (this is IHitAround) onExploded += HitAround;
        onLand += Settle;
    }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        if (_baseTile == null) return;
        moveDir = _baseTile.prevLink is { } from ? WayInto(_baseTile, from)
            : _baseTile.isSpawnSpot ? _baseTile.spawnDir : _baseTile.flowDir;
        SetState(State.Move);
    }

    public override void Reset()
    {
        base.Reset();
        moveDir = Cell.Zero;
        spd = force = 0;
        exits.Clear();
    }

    protected override void AttachToTile(WorldTile? _t)
    {
        base.AttachToTile(_t);
        if (_t == null) SetFormerTile(null);
        if (_t == null || moveDir.IsZero) return;
        SetFormerTile(PzlBoardManager.instance.GetTile(_t, -moveDir));
        if (_t.prevLink is not { } entrance || !entrance.IsWarpIn()) return;
        entrance.PlayActiveWarpInFx();
        _t.PlayActiveWarpOutFx();
    }

    private void SetFormerTile(WorldTile? tile)
    {
        // Another block may have left that cell since.
        if (formerTile?.formerBlock == this) formerTile.SetFormerBlock(null);
        formerTile = tile;
        tile?.SetFormerBlock(this);
    }

    /// <summary>Presses the picture flat for a moment, as a blast beside it does.</summary>
    /// <param name="way">From the blast to the block, in cells.</param>
    internal void Squash(Vector2 way)
    {
        if (state != State.Land) return;
        var squash = BlastSquash / MathF.Max(1, way.Length());
        spriteRoot.LocalScale = MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector3(1 - squash, 1 + squash, 1) : new Vector3(1 + squash, 1 - squash, 1);
        spriteRoot.ScaleTo(1, BlastSeconds).Ease(Ease.OutBack);
    }

    private void BeginFall()
    {
        spriteRoot.CancelTweens();
        spriteRoot.MoveLocal(Vector3.Zero, SettleSeconds);
        spriteRoot.ScaleTo(1, SettleSeconds);
        var feel = PuzzlePlayProps.inst.data;
        spd = feel.initialBlockDropSpeed;
        force = feel.blockDropAccel;
    }

    private void Settle()
    {
        PuzzleManager.instance.PushMatchCheckList(this);
        if (baseTile != null) Object.Position = baseTile.Object.Position;
        var feel = PuzzlePlayProps.inst.data;
        if (spd > 0.0005f && feel.hasBlockBounce) Bounce(feel);
        spd = force = 0;
    }

    /// <summary>Squashes the picture, makes it bounce and lets it settle.</summary>
    private void Bounce(PuzzlePlayData feel)
    {
        var recoil = MathF.Max(0, spd - SoftLanding) / 100 * feel.bounceIntensity;
        spriteRoot.CancelTweens();
        var squash = MathF.Max(0, spd - SoftestLanding) * feel.landingSquash;
        spriteRoot.LocalScale = moveDir.X == 0 ? new Vector3(1 + squash, 1 - squash, 1) : new Vector3(1 - squash, 1 + squash, 1);
        spriteRoot.MoveLocal(-moveDir.ToVector() * recoil, RecoilSeconds).Ease(Ease.OutCubic);
        spriteRoot.MoveLocal(Vector3.Zero, feel.bounceDuration).Delay(RecoilSeconds).Ease(Ease.OutBounce);
        spriteRoot.ScaleTo(1, RecoilSeconds);
    }

    /// <summary>Only blocks that were matched, or struck by a rainbow bomb, damage what stands around them.</summary>
    private void HitAround()
    {
        if (baseTile == null) return;
        if (deadHitInfo.hitSrcData.hitType is not (HitType.Absolute or HitType.FromMatching)
            && blockType != EBlockType.SbombRainbow)
        {
            return;
        }
        var board = PzlBoardManager.instance;
        foreach (var direction in PuzzleUtil.fourDirections) board.GetTile(baseTile, direction)?.HitAdj(deadHitInfo);
    }
}
