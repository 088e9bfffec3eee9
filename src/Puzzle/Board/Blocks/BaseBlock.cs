using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>
/// The base of all blocks: the way between their pool and a cell, looks, locks and life states. How they are hit is
/// in BaseBlock.Hits, how they leave and trade places in BaseBlock.Removal.
/// </summary>
public abstract partial class BaseBlock : Component
{
    public enum State
    {
        /// <summary>Placed, but neither moving nor at rest yet.</summary>
        None,
        /// <summary>At rest on its cell.</summary>
        Land,
        /// <summary>The block is on its way along its flow.</summary>
        Move,
        /// <summary>Off the board.</summary>
        Dead,
        /// <summary>Being removed.</summary>
        Act,
    }

    private readonly List<BlockProperty> looks = [];
    private readonly List<Sprite> sprites = [];
    private int lockCount;

    public event Action? onDead, onMove, onLand, onAct, onExploded, onSealed;

    /// <summary>Raised when the block has been taken from its pool and placed.</summary>
    public event Action? onRented;

    public State state { get; private set; }

    public WorldTile? baseTile { get; private set; }

    public EBlockProductID productID { get; private set; }

    public EBlockType blockType { get; private set; }

    /// <summary>One look for each hit point, beginning with the last hit point's.</summary>
    public IReadOnlyList<BlockProperty> properties => looks;

    public BlockProperty curProperty { get; private set; } = null!;

    /// <summary>Carries the pictures. Movements shift and scale it, never the block itself.</summary>
    public SceneObject spriteRoot { get; private set; } = null!;

    /// <summary>Whether an action can still pick, replace or swap the block.</summary>
    public bool isReplacable => state is not (State.Dead or State.Act) && this is not IUnbreakable && !isLocked;

    public bool isActivating => state == State.Act;

    public bool isLocked => lockCount > 0;

    public bool isRented { get; private set; }

    public WorldTile.Layer Layer() => productID.Layer();

    /// <summary>Runs once, when the pool has made the block.</summary>
    public virtual void OnCreate()
    {
        Object.GetAllBelow(looks);
        Object.GetAllBelow(sprites);
        SetHp(initHP);
        SetProperty(initHP - 1);
        onExploded += HitFloor;
    }

    /// <summary>Prepares a block from the pool for its cell or, without one, for a place in the air.</summary>
    public virtual void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        lockCount = 0;
        state = State.None;
        removal = null;
        activeAction = postActiveAction = null;
        notifyExploMsg = true;
        lastTileHitInfo = deadHitInfo = TileHitInfo.empty;
        SetTile(_baseTile);
        Object.Position = _init_pos == Vector3.Zero && _baseTile != null ? _baseTile.Object.Position : _init_pos;
        Object.LocalScale = Vector3.One;
        Object.Angle = 0;
        spriteRoot.LocalPosition = Vector3.Zero;
        spriteRoot.Angle = 0;
        spriteRoot.LocalScale = Vector3.One;
        foreach (var look in looks)
        {
            look.Object.LocalPosition = Vector3.Zero;
            look.Object.LocalScale = Vector3.One;
            look.spriteRenderer.IsEnabled = true;
            look.spriteRenderer.Tint = Vector4.One;
        }
        SetHp(initHP);
        SetProperty(initHP - 1);
        if (_baseTile?.block is UnlitStageBlock) SetSealed();
        else SetMaterial(curProperty.originalMaterial);
    }

    /// <summary>Called after <see cref="Init"/>, when the block is registered on the board.</summary>
    public void BeginLife()
    {
        isRented = true;
        onRented?.Invoke();
    }

    /// <summary>Called each frame; moves blocks that fall.</summary>
    public virtual void _Update() { }

    /// <summary>Stops everything that the block does. Called by its pool.</summary>
    public virtual void Reset()
    {
        StopRoutines();
        removal = null;
        spriteRoot.CancelTweens();
        // A shuffle moves the block's own object, not only its sprites.
        Object.CancelTweens();
        state = State.None;
        isRented = false;
        lockCount = 0;
        SetTile(null);
        curTurn = accumDamage = 0;
    }

    /// <summary>Locks nest. A locked block doesn't fall and isn't picked, swapped or replaced.</summary>
    public void Lock() => lockCount++;

    public void Unlock() => lockCount = Math.Max(0, lockCount - 1);

    public int GetLockRefCount() => lockCount;

    public bool IsTopmostOnTile() => baseTile?.block == this;

    public void SetProductID(EBlockProductID _id)
    {
        productID = _id;
        blockType = _id.Type();
    }

    public void SetVisible(bool _show) => curProperty.Object.IsShown = _show;

    public void IncSpriteSortOrder() => curProperty.spriteRenderer.Order++;

    public void DecSpriteSortOrder() => curProperty.spriteRenderer.Order--;

    /// <summary>Shows the look of an index, or the last one when the index is too high.</summary>
    public void SetProperty(int _idx)
    {
        foreach (var look in looks) look.Object.IsShown = false;
        curProperty = looks[Math.Min(_idx, looks.Count - 1)];
        curProperty.spriteRenderer.Material = curProperty.originalMaterial;
        curProperty.Object.IsShown = true;
        spriteRoot = curProperty.Object.Parent!;
    }

    /// <param name="_tile_or_null">The new cell.</param>
    /// <param name="no_detach">Leaves the old cell's slot as it is, since another block takes it over.</param>
    public void SetTile(WorldTile? _tile_or_null, bool no_detach = false)
    {
        if (!no_detach && baseTile?.GetBlock(Layer()) == this) baseTile.RemoveBlock(Layer());
        baseTile = _tile_or_null;
        AttachToTile(_tile_or_null);
    }

    /// <summary>Greys the block out while its stage is dark.</summary>
    public void SetSealed() => SetMaterial(BlockManager.instance.disabledBlockMaterial);

    public void SetUnsealed()
    {
        SetMaterial(curProperty.originalMaterial);
        PuzzleManager.instance.PushMatchCheckList(this);
        onSealed?.Invoke();
    }

    protected virtual void AttachToTile(WorldTile? _t) => _t?.AddBlock(this);

    private void SetMaterial(Material? material)
    {
        foreach (var sprite in sprites) sprite.Material = material;
    }
}
