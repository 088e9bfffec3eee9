namespace GameLib.Puzzle;

/// <summary>Links cells into flows and rails into circuits.</summary>
public partial class PzlBoardManager
{
    private readonly List<WorldTile> flowHeads = [];

    /// <summary>Builds the flows anew from where the cells lie now.</summary>
    public void SetupTileLinks()
    {
        foreach (var tile in Tiles.Values)
        {
            tile.linkChecked = false;
            tile.prevLink = tile.nextLink = null;
            tile.flow = null;
        }
        tileFlows.Clear();
        // In reverse order: of two cells that flow into one, the later one gets the link.
        foreach (var tile in Tiles.Values.Reverse())
            MakeTileLinksRecursively(tile);
        foreach (var head in flowHeads)
        {
            var flow = new List<WorldTile>();
            for (var tile = head; tile != null; tile = tile.prevLink)
            {
                flow.Add(tile);
                tile.flow = flow;
            }
            tileFlows.Add(flow);
        }
        flowHeads.Clear();
    }

    /// <summary>Links rails into closed circuits; false when two rails lead into one.</summary>
    public bool SetupRailLinks()
    {
        foreach (var rail in Rails.Values.Reverse())
        {
            if (!MakeRailLinksRecursively(rail))
                return false;
        }
        foreach (var end in Rails.Values)
        {
            if (end.nextRail != null) continue;
            var first = end;
            while (first.prevRail != null) first = first.prevRail;
            end.nextRail = first;
            first.prevRail = end;
        }
        foreach (var rail in Rails.Values) rail.UpdateLook();
        return true;
    }

    /// <summary>Links a cell to the next one, and that to its next, until a cell is the downstream end.</summary>
    private void MakeTileLinksRecursively(WorldTile from)
    {
        for (var tile = from; !tile.linkChecked;)
        {
            tile.linkChecked = true;
            var next = tile.IsWarpIn() ? GetTile(tile.warpOutPos)
                : tile.flowDir.IsZero ? null
                : GetTile(tile, tile.flowDir);
            // When two cells flow into one, the first to be linked keeps it.
            if (next == null || next.prevLink != null)
            {
                flowHeads.Add(tile);
                return;
            }
            tile.nextLink = next;
            next.prevLink = tile;
            tile = next;
        }
    }

    private bool MakeRailLinksRecursively(RailTile from)
    {
        for (var rail = from; !rail.linkChecked;)
        {
            rail.linkChecked = true;
            var next = rail.isRailIn ? GetRail(rail.railOutPos) : GetRail(rail, rail.railDir);
            if (next == null) return true;
            if (next.prevRail != null) return false;
            rail.nextRail = next;
            next.prevRail = rail;
            rail = next;
        }
        return true;
    }
}
