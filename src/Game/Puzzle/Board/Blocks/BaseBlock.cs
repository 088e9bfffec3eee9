/*
 * Reports a block as always hittable and replaceable, while hits, silent kills and seals have no
 * effect; subclasses must supply the layer.
 */
namespace GameLib;

public abstract class BaseBlock : Component
{
    public bool isHitPossible => true;

    public bool isReplacable => true;

    public abstract WorldTile.Layer Layer();

    public void OnHit(TileHitInfo _tile_hit_info, bool _ignore_limit) { }

    public void OnHitDeeply(TileHitInfo _tile_hit_info) { }

    public void KillSelfSilently(bool _notify_explo_msg) { }

    public void SetSealed() { }

    public void SetUnsealed() { }
}
