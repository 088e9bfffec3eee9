using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Lends out pictures that fly over the board.</summary>
/// <param name="size">How large they are drawn, as a share of the picture's own size.</param>
/// <param name="keptIdle">How many unused ones outlive a play.</param>
public abstract class FlightFactory<TSelf>(float size, int keptIdle) : SingleComponent<TSelf> where TSelf : FlightFactory<TSelf>, new()
{
    private readonly List<Sprite> rented = [];
    private MsnObjectPool pool = null!;

    public SceneObject? Rent(Picture? _blockSprite, Vector3 _pos, Quaternion? _rot = null)
    {
        if (_blockSprite == null) return null;
        var sprite = pool.Rent();
        sprite.Picture = _blockSprite;
        sprite.Size = _blockSprite.Size * (size / Sprite.PixelsPerUnit);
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
        if (_pool_shrink) pool.Shrink(0, keptIdle);
    }

    protected override void OnFirstWake()
    {
        Object.Add(new DrawGroup { Order = BoardOrder.Flight });
        pool = new MsnObjectPool(Object);
    }
}
