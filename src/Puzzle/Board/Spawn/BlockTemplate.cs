namespace GameLib.Puzzle;

/// <summary>How the blocks of one product are put together.</summary>
public record BlockTemplate(EBlockProductID Product)
{
    /// <summary>Makes the block; parts of its look go below the given object, which moves with its picture.</summary>
    public required Func<BlockTemplate, SceneObject, BaseBlock> Block { get; init; }

    /// <summary>Makes the block's actions for hits and removal, where its class has none.</summary>
    public Func<BlockBehaviour>? Behaviour { get; init; }

    /// <summary>Hits that the block takes; it has a look for each number of hits left.</summary>
    public int HitPoints { get; init; } = 1;

    /// <summary>The effect of breaking the look with so many hits left.</summary>
    public Func<int, string>? BreakFx { get; init; }

    /// <summary>For normal blocks: the effects of merging into a bomb and of going in any way but a match.</summary>
    public (string Merged, string Bombed)? OtherFx { get; init; }

    /// <summary>Fillers have no picture.</summary>
    public bool IsInvisible { get; init; }

    /// <summary>Where the middle of the cell lies in the picture: a share of its height from below.</summary>
    public float Middle { get; init; } = 0.5f;

    /// <summary>The picture of the block with so many hits left.</summary>
    public string PictureName(int left) => HitPoints == 1 ? $"Block_{Product}" : $"Block_{Product}_{left}";

    /// <summary>Puts a block on an empty object.</summary>
    public BaseBlock Compose(SceneObject o)
    {
        var spriteRoot = new SceneObject("Sprite", o);
        for (var left = 1; left <= HitPoints; left++) AddLook(spriteRoot, left);
        var block = o.Add(Block(this, spriteRoot));
        if (Behaviour != null) o.Add(Behaviour());
        return block;
    }

    private void AddLook(SceneObject spriteRoot, int left)
    {
        var look = new SceneObject($"Look{left}", spriteRoot);
        var picture = IsInvisible ? null : BoardArt.Picture(PictureName(left));
        var sprite = look.Add(new Sprite { Picture = picture == null ? null : picture with { Pivot = new(0.5f, Middle) } });
        var breakFx = BreakFx?.Invoke(left) ?? "";
        look.Add(OtherFx is { } other
            ? new NormProperty { spriteRenderer = sprite, destroyFxName = breakFx, synthFxName = other.Merged, bombedFxName = other.Bombed }
            : Product.Group() is EBlockGroup.Bomb or EBlockGroup.Sbomb
                ? new BombProperty { spriteRenderer = sprite, destroyFxName = breakFx }
                : new BlockProperty { spriteRenderer = sprite, destroyFxName = breakFx });
    }
}
