namespace GameLib.Puzzle;

/// <summary>Takes damage when a block next to it is destroyed.</summary>
public interface IDamageAround
{
    void OnHitAdj(TileHitInfo _from);
}
