namespace GameLib.Puzzle;

/// <summary>Sets up the spawners and knows whether they still have cells to fill.</summary>
public partial class PzlBoardManager
{
    /// <summary>Whether blocks are still to come: an empty cell that a spawner can reach.</summary>
    public bool IsAnyEmptyTileOnSpawnerFlows()
    {
        foreach (var spawner in spawners)
        {
            if (IsAnyEmptyTileOnFlow(spawner.targetTile_))
                return true;
        }
        return false;
    }

    /// <summary>Whether a cell from here downstream is empty and nothing blocks the way to it.</summary>
    public bool IsAnyEmptyTileOnFlow(WorldTile? _tile)
    {
        // Nothing moves in a closed ring, so its gaps are never filled.
        if (_tile is { flow: null }) return false;
        for (var tile = _tile; tile != null; tile = tile.nextLink)
        {
            if (tile.GetMainBlock() == null && !PuzzleUtil.FlowUpstreamIsClosed(tile)) return true;
        }
        return false;
    }

    /// <summary>Has every spawner feed the cell that now lies in front of it.</summary>
    private void AimSpawners()
    {
        foreach (var spawner in spawners) Aim(spawner);
    }

    private void Aim(BlockSpawner spawner)
    {
        spawner.targetTile_ = spawner.spawnDir_.IsZero ? null : GetTile(spawner.localPlace + spawner.spawnDir_);
        if (spawner.targetTile_ != null) spawner.targetTile_.spawnDir = spawner.spawnDir_;
    }

    private void ReplaceSpawners(MyPuzzleLevel level, Cell[] cells)
    {
        spawners.Clear();
        BlockSpawnerFactory.instance.ReturnAll(true);
        excludedTypeForEasy = DrawIdleColour(level);
        foreach (var cell in cells)
        {
            foreach (var token in TileTokens.Of(level, cell))
            {
                if (token.Contains(TileTokens.SpawnSpot, StringComparison.Ordinal))
                    AddSpawner(level, cell, TileTokens.Direction(token));
            }
        }
    }

    /// <summary>
    /// Draws the colour that easy plays leave out at first. Leaving out one that the goal asks for would be no help, so any other is
    /// preferred.
    /// </summary>
    private static EMatchType DrawIdleColour(MyPuzzleLevel level)
    {
        List<EMatchType> idle = level.missionBlockRmvGrp == EBlockRemovalGroup.Norms ? [.. level.basicSpawnTypes.Except(level.missionMatchTypes)] : [];
        return PuzzleUtil.GetElementRandomlyOnList(idle.Count > 0 ? idle : level.basicSpawnTypes);
    }

    private void AddSpawner(MyPuzzleLevel level, Cell cell, Cell direction)
    {
        PzTileManager.instance.Rent(EWorldTileType.Ground_Mask, cell);
        var spawner = BlockSpawnerFactory.instance.Rent(cell);
        spawner.SetSpawnTypes([.. level.basicSpawnTypes], excludedTypeForEasy);
        spawners.Add(spawner);
        spawner.spawnDir_ = direction;
        Aim(spawner);

        var minimum = level.GetPositionProperty(cell, LevelProperty.SpawnLimitMin, "");
        var maximum = level.GetPositionProperty(cell, LevelProperty.SpawnLimitMax, "");
        var sequence = level.GetPositionProperty(cell, LevelProperty.SpawnSequence, "");
        if (minimum.Length + maximum.Length + sequence.Length == 0)
            (minimum, maximum, sequence) = (level.spawnMinLimits, level.spawnMaxLimits, level.spawnSequence);
        if (minimum.Length > 0) SpawnPattern.TryMinMaxParse(minimum, spawner.existenceLimitList);
        if (maximum.Length > 0) SpawnPattern.TryMinMaxParse(maximum, spawner.maxLimitList);
        if (sequence.Length > 0) SpawnPattern.TrySeqParse(sequence, spawner.sequenceList);
        spawner.Func();
    }
}
