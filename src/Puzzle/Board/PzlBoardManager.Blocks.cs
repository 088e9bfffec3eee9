/*
 * Fills a freshly built board with blocks. SetupPrePositionedBlocks walks through the level's
 * cells and their tokens, and TryPlace turns a token into a rented block, with extra settings for
 * button pots and gift boxes. SetupFigureBlocks then uses the spots that were gathered while the
 * tiles were placed. Both need the tiles to be there already and stop at the first failure.
 * SetupBalloonTie comes after them, as it looks for balloons among the main blocks.
 */
namespace GameLib.Puzzle;

/// <summary>Places the first blocks: those of the level's designer, the buried figures and an easy start.</summary>
public partial class PzlBoardManager
{
    /// <summary>
    /// Second fields of tokens for which TryPlace makes no block and reports success.
    /// </summary>
    private static readonly string[] pieceLayers = ["L0", "B5", "B10"];

    /// <summary>False at the first block that can't be placed; those before it stay.</summary>
    public bool SetupPrePositionedBlocks(MyPuzzleLevel _level)
    {
        foreach (var cell in _level.GetAllPositions(LevelProperty.Tile))
        {
            foreach (var token in TileTokens.Of(_level, cell))
            {
                if (!TryPlace(_level, cell, token))
                {
                    Log.Error($"\"{token}\" can't be placed on cell {cell}.");
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>Buries the given numbers of figures on random spots of their size.</summary>
    public bool SetupFigureBlocks(int _small_target_cnt, int _large_target_cnt) =>
        TryBury(EBlockProductID.Trophy1, smallFigureSpots, _small_target_cnt)
        && TryBury(EBlockProductID.Trophy2, largeFigureSpots, _large_target_cnt);

    public void SetupBalloonTie()
    {
        foreach (var tile in Tiles.Values) (tile.GetMainBlock() as BalloonBlock)?.SetupTiedRibbon();
    }

    private bool TryPlace(MyPuzzleLevel level, Cell cell, string token)
    {
        var fields = token.Split('_');
        // This test comes before the search for the tile, so such a token succeeds even on a cell
        // that has none.
        if (fields.Length > 1 && pieceLayers.Contains(fields[1])) return true;
        if (GetTile(cell) is not { } tile) return false;
        // Only the third field names the block: "x_y_Norm" gives "Norm".
        var name = fields.Length > 2 ? fields[2] : "";
        if (!TryChooseProduct(level, tile, name, out var product))
        {
            // An unknown name fails the whole setup unless the token carries the mark for
            // disabled. Then the tile is kept empty, and the easy start leaves it out too.
            if (!token.Contains(TileTokens.Disabled, StringComparison.Ordinal)) return false;
            tile.forceEmpty = true;
            return true;
        }
        if (BlockManager.instance.Rent(product, tile, tile.Object.Position) is not { } block) return false;
        if (block is MainBlock) block.SetState(BaseBlock.State.Land, true);
        return block switch
        {
            { blockType: EBlockType.StobstButtonPot } => TryFill(level, cell, block.Object.Get<ButtonPotBehaviour>()),
            GiftboxBlock box => Fill(level, cell, box),
            _ => true,
        };
    }

    /// <summary>Reads the name of a product, or of a type, of which a product is drawn that doesn't match at once.</summary>
    private static bool TryChooseProduct(MyPuzzleLevel level, WorldTile tile, string name, out EBlockProductID product)
    {
        // A product is tried before a type, so a name found in both enums means the product.
        // Enum.TryParse also takes plain numbers.
        if (Enum.TryParse(name, out product)) return true;
        if (!Enum.TryParse<EBlockType>(name, out var type)) return false;
        // A type without colours is drawn unfiltered. Otherwise the colour must be one of the
        // level's basic ones and must not complete a match at this tile, so the choice depends on
        // the board as it stands.
        product = PuzzleUtil.GetProductIDInTypeRandomly(type, !PuzzleUtil.HasMatchType(type) ? null : id =>
            level.basicSpawnTypes.Contains(id.Colour()) && !PuzzleMatch.CanMatchOccur(id.Colour(), tile));
        return true;
    }

    private static bool TryFill(MyPuzzleLevel level, Cell cell, ButtonPotBehaviour? pot)
    {
        if (pot == null) return false;
        pot.genButtonLevel = level.GetPositionProperty(cell, LevelProperty.Int1, 0);
        pot.genButtonNum = level.GetPositionProperty(cell, LevelProperty.Int2, 0);
        return true;
    }

    private static bool Fill(MyPuzzleLevel level, Cell cell, GiftboxBlock box)
    {
        var text = level.GetPositionProperty(cell, LevelProperty.Text1, "").Trim();
        // A box whose text names no known gift keeps its settings and still counts as placed,
        // because false would stop the import.
        if (!Enum.TryParse<EBlockCode>(text, out var code) || !SpawnPattern.blockTypeArgsDict.TryGetValue(code, out var gift)) return true;
        box.genGiftBlockType = gift;
        box.genGiftCount = level.GetPositionProperty(cell, LevelProperty.Int1, 0);
        box.initLifeTurnCount = level.GetPositionProperty(cell, LevelProperty.Int2, 0);
        box.ResetLifeTurnCount();
        return true;
    }

    /// <summary>
    /// False as soon as a drawn spot has no tile or no figure can be rented for it; figures buried
    /// before that stay.
    /// </summary>
    private bool TryBury(EBlockProductID product, List<SFigureSpotData> spots, int count)
    {
        foreach (var i in PuzzleUtil.PickRandomNumbersInRange(0, spots.Count, count))
        {
            var spot = spots[i];
            if (GetTile(spot.pos) is not { } tile) return false;
            if (BlockManager.instance.Rent(product, tile, tile.Object.Position) is not FigureBlock figure) return false;
            figure.SetFigureSpotData(spot);
        }
        return true;
    }
}
