using System.Numerics;

namespace GameLib;

/// <summary>Pictures of blocks that fly over the board, to the mission's counter or to another cell.</summary>
public sealed class MsnBlockFactory : SingleComponent<MsnBlockFactory>
{
    private const int KeptIdle = 25;

    /// <summary>They swell as they take off; drawn smaller, a swarm of them doesn't hide the board.</summary>
    private const float FlyingSize = 0.62f;

    private readonly List<Sprite> rented = [];
    private MsnObjectPool pool = null!;

    /// <summary>Null for a product without a picture.</summary>
    public SceneObject? Rent(EBlockProductID _pid, Vector3 _pos, Quaternion? _rot = null) =>
        _pid == EBlockProductID.None ? null : Rent(BlockSpriteHelper.instance.GetSprite(_pid), _pos, _rot);

    public SceneObject? Rent(Picture? _blockSprite, Vector3 _pos, Quaternion? _rot = null)
    {
        if (_blockSprite == null) return null;
        var sprite = pool.Rent();
        sprite.Picture = _blockSprite;
        sprite.Size = _blockSprite.Size * (FlyingSize / Sprite.PixelsPerUnit);
        sprite.Object.Position = _pos;
        sprite.Object.LocalTurn = _rot ?? Quaternion.Identity;
        sprite.Object.LocalScale = Vector3.One;
        rented.Add(sprite);
        return sprite.Object;
    }

    public void Return(SceneObject? _obj)
    {
        if (_obj?.Get<Sprite>() is { } sprite && rented.Remove(sprite)) pool.Return(sprite);
    }

    public void ReturnAll(bool _pool_shrink)
    {
        foreach (var sprite in rented) pool.Return(sprite);
        rented.Clear();
        if (_pool_shrink) pool.Shrink(0, KeptIdle);
    }

    protected override void OnFirstWake()
    {
        Object.Add(new DrawGroup { Order = BoardOrder.Flight });
        pool = new MsnObjectPool(Object);
    }
}
