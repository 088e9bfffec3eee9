/*
 * Cuts cells out of a running board and clears opponents' blocks from it. RemoveRedZone works in
 * two passes: the first hands spawners on through MoveSpawnerOff while the flow links are still
 * whole, the second cuts those links and gives the tiles back to the tile manager. Links, outlines
 * and looks are then rebuilt from the tiles that are left.
 */
namespace GameLib.Puzzle;

/// <summary>Takes cells and opponents' blocks off the board.</summary>
public partial class PzlBoardManager
{
    /// <summary>Removes cells for good. Spawners move downstream to what is left of their flow.</summary>
    public void RemoveRedZone(WorldTile[] removal_tiles)
    {
        var removed = new HashSet<WorldTile>(removal_tiles);
        // Must finish before the next loop, because MoveSpawnerOff follows nextLink through tiles
        // that are themselves about to go.
        foreach (var tile in removal_tiles)
        {
            if (tile.isSpawnSpot) MoveSpawnerOff(tile, removed);
            tile.RemoveAllBlocks();
        }
        foreach (var tile in removal_tiles)
        {
            // Unhooks both neighbours, so that no remaining tile points at one that has gone back
            // to the manager.
            if (tile.prevLink is { } up) up.nextLink = null;
            if (tile.nextLink is { } down) down.prevLink = null;
            Looks.Now.Show(EFxType.Fx_Pzl_RedZone_Destroy, tile.Object.Position);
            Looks.Now.Play(ESOUND_EFFECT.battleroyal_redzone_explosion);
            Tiles.Remove(tile.LocalPlace);
            PzTileManager.instance.Return(tile);
        }
        floatingTiles = [.. floatingTiles.Where(tile => !removed.Contains(tile))];
        SetupTileLinks();
        SetupBoardOutlines(xPosMin - 1, xPosMax + 1, yPosMin - 1, yPosMax + 1);
        Looks.Now.Reshape(this);
        PuzzleUtil.ShakeCamera(PuzzlePlayProps.inst.fiveMatchBombData.shakeCamData);
    }

    /// <summary>Clears what opponents have dropped, without points for it.</summary>
    public void DestroyAllImpediments()
    {
        foreach (var tile in Tiles.Values)
        {
            // Impediments that aren't replaceable, or that lie on a disabled tile, stay.
            if (tile.IsEnabledTile() && tile.block is ImpedimentBlock { isReplacable: true } impediment)
                impediment.KillSelfLoudly(false);
        }
    }

    /// <summary>
    /// Finds the first tile downstream that stays. With a flow A, B, C of which A and B go, a
    /// spawner at A ends up at C.
    /// </summary>
    private void MoveSpawnerOff(WorldTile tile, HashSet<WorldTile> removed)
    {
        var next = tile.nextLink;
        while (next != null && next != tile && removed.Contains(next)) next = next.nextLink;
        // A flow that runs in a ring leads back to the tile itself, which counts as having no
        // successor.
        if (next == tile) next = null;

        var spawner = spawners.Find(each => each.targetTile_ == tile);
        // The direction moves on even if no spawner is found for the tile.
        if (next != null) next.spawnDir = tile.spawnDir;
        if (spawner != null && next != null)
        {
            spawner.targetTile_ = next;
            // One step against the spawn direction: for a cell (2, 3) and a direction (0, -1) that
            // is (2, 4).
            spawner.SetPosition(next.LocalPlace - next.spawnDir);
        }
        else if (spawner != null)
        {
            // Nothing is left downstream, so the spawner leaves the board's list and goes back to
            // its factory.
            spawners.Remove(spawner);
            BlockSpawnerFactory.instance.Return(spawner);
        }
        tile.spawnDir = Cell.Zero;
    }
}
