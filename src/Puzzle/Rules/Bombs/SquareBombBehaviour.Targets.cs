/*
 * Picks a rocket's target from the board and the level's mission. With limited moves,
 * FindSquareTarget_Rule1 chooses a search by the mission's group; in other modes, or when that
 * search yields null, FindSquareTarget_Rule2 takes over. The searches are chains of ?? in which
 * the first block found wins, so the order of the operands is the priority. RocketMission gathers
 * the wanted blocks anew for each search, so nothing is remembered between rockets.
 */
namespace GameLib.Puzzle;

/// <summary>Chooses the block that a rocket hits, at random among equally good ones.</summary>
public partial class SquareBombBehaviour
{
    /// <summary>With limited moves a rocket helps the mission; otherwise it clears obstacles.</summary>
    public static BaseBlock? FindTargetOfRocket() =>
        MyPuzzleLevel.instance.gameMode == EGameMode.MoveLimit ? FindSquareTarget_Rule1() : FindSquareTarget_Rule2();

    /// <summary>A block that the mission counts, or what keeps it out of reach; without either, by the second rule.</summary>
    public static BaseBlock? FindSquareTarget_Rule1() => MyPuzzleLevel.instance.missionBlockRmvGrp switch
    {
        EBlockRemovalGroup.Norms => FindColour(),
        EBlockRemovalGroup.Boxes or EBlockRemovalGroup.PopStar => FindObstacle(),
        EBlockRemovalGroup.Buttons => FindButton(),
        EBlockRemovalGroup.Trophies => FindBuried(),
        EBlockRemovalGroup.Coffee => FindCoffee(),
        EBlockRemovalGroup.UnlitStage => FindSwitch(),
        EBlockRemovalGroup.AllBombs or EBlockRemovalGroup.Squares or EBlockRemovalGroup.FiveMatches
            or EBlockRemovalGroup.Crosses or EBlockRemovalGroup.Rainbows => FindBomb(),
        _ => null,
    } ?? FindSquareTarget_Rule2();

    /// <summary>Prefers obstacles to anything else.</summary>
    public static BaseBlock? FindSquareTarget_Rule2() =>
        FindInGroup(EBlockGroup.Bind) ?? FindInGroup(EBlockGroup.Stobst) ?? FindInGroup(EBlockGroup.Obst)
        ?? FindPerfSkillSoulTarget() ?? FindAnyTarget();

    /// <summary>A block of the colour that charges the player's skill.</summary>
    public static BaseBlock? FindPerfSkillSoulTarget()
    {
        var soul = PuzzleManager.instance.perfSkillActuator_.soulProductID;
        // Compares the whole product, so a block of another product doesn't count even if its
        // colour is the same.
        return PuzzleUtil.GetRandomBlockFromQuery(Targets().Where(block => block.productID == soul));
    }

    /// <summary>
    /// The last resort of the second rule; when this is null too, BlockAction launches no rocket.
    /// </summary>
    public static BaseBlock? FindAnyTarget() => PuzzleUtil.GetRandomBlockFromQuery(Targets());

    /// <summary>The top block of a random cell that holds a type.</summary>
    /// <param name="_tiles">The cells; null for all enabled ones.</param>
    /// <param name="_must_topmost">Whether the type must lie on top; else it is looked for in the main layer.</param>
    public static BaseBlock? GetValidBlockRandomly(
        EBlockType _block_type, IEnumerable<WorldTile>? _tiles = null, bool _must_topmost = true) =>
        PuzzleUtil.GetRandomBlockFromQuery((_tiles ?? PzlBoardManager.instance.EnabledAllTilesQuery())
            .Where(tile => tile.block is { isReplacable: true } top && (_must_topmost ? top : tile.GetMainBlock())?.blockType == _block_type)
            .Select(static tile => tile.block!));

    /// <summary>
    /// Looks at top blocks only. OfType drops the nulls of cells without a block, so the filter
    /// after it can read isReplacable.
    /// </summary>
    private static IEnumerable<BaseBlock> Targets() =>
        PzlBoardManager.instance.EnabledAllTilesQuery().Select(static tile => tile.block).OfType<BaseBlock>()
            .Where(static block => block.isReplacable);

    /// <summary>
    /// Judged by the top block alone, so a covered block counts by its cover's group.
    /// </summary>
    private static BaseBlock? FindInGroup(EBlockGroup group) =>
        PuzzleUtil.GetRandomBlockFromQuery(Targets().Where(block => block.blockType.Group() == group));

    private static BaseBlock? FindColour()
    {
        var colours = MyPuzzleLevel.instance.missionMatchTypes;
        // Anything with a wanted colour counts, not only a NormBlock; Plain and Capsule narrow it
        // down.
        var wanted = new RocketMission(block => block.isReplacable && block is IMatch coloured && colours.Contains(coloured.MatchType()));
        // If more can spawn, a block that can be hit directly comes first; if not, the ones held
        // back do. With one free normal block and one chained block, both lit, the first order
        // hits the free one. The second gets null from FindSwitch and hits the chain.
        return BlockSpawnerFactory.instance.Spawnable(wanted.Blocks)
            ? Plain() ?? Capsule() ?? wanted.FindChain() ?? wanted.FindSwitch()
            : wanted.FindSwitch() ?? wanted.FindChain() ?? Capsule() ?? Plain();

        BaseBlock? Plain() => wanted.Find(static block => block is NormBlock && block.IsTopmostOnTile());
        // Unlike Plain, this doesn't ask for the top position, so a ShieldBlock under a
        // replaceable cover also qualifies.
        BaseBlock? Capsule() => wanted.Find(static block => block is ShieldBlock);
    }

    private static BaseBlock? FindBomb()
    {
        // The order is fixed here, without asking whether more bombs can come: a bomb on top, then
        // a chain, then a switch.
        var wanted = RocketMission.OfLevel();
        return wanted.FindOnTop() ?? wanted.FindChain() ?? wanted.FindSwitch();
    }

    private static BaseBlock? FindObstacle()
    {
        var wanted = RocketMission.OfLevel();
        // Both orders hold the same three steps, reversed: what lies open comes first while
        // supplies last, what is shut away comes first once they have ended.
        return CanMoreCome()
            ? wanted.FindOnTop() ?? wanted.FindChain() ?? wanted.FindSwitch()
            : wanted.FindSwitch() ?? wanted.FindChain() ?? wanted.FindOnTop();
    }

    private static BaseBlock? FindButton()
    {
        // Pots count as wanted because they throw buttons when they break. Without new supplies
        // they go before loose buttons, which come last.
        var wanted = RocketMission.OfLevel(EBlockType.StobstButtonPot);
        return CanMoreCome()
            ? wanted.Find(EBlockType.ObstMacaron) ?? wanted.Find(EBlockType.StobstButtonPot) ?? wanted.FindChain() ?? wanted.FindSwitch()
            : wanted.FindSwitch() ?? wanted.FindChain() ?? wanted.Find(EBlockType.StobstButtonPot) ?? wanted.Find(EBlockType.ObstMacaron);
    }

    /// <summary>
    /// The goal lies in the floor layer, so the rocket goes for the cell's top block, whatever its
    /// type.
    /// </summary>
    private static BaseBlock? FindBuried() =>
        PuzzleUtil.GetRandomBlockFromQuery(PzlBoardManager.instance.EnabledAllTilesQuery()
            .Where(static tile => tile.GetFloorBlock() != null && (tile.isVacant || tile.block!.isReplacable))
            .Select(static tile => tile.block!));

    private static BaseBlock? FindCoffee()
    {
        // A coffee under a block that can't be hit must stay in the search, because FindInTheWay
        // starts from its cell and looks at the cells ahead. The other steps check the top block
        // themselves in GetValidBlockRandomly.
        var wanted = new RocketMission(
            static block => block.blockType is EBlockType.CollectionCoffee or EBlockType.StobstDripper, mustBeFree: false);
        return CanMoreCome()
            ? wanted.FindInTheWay() ?? wanted.Find(EBlockType.StobstDripper) ?? wanted.FindChain() ?? wanted.FindSwitch()
            : wanted.FindSwitch() ?? wanted.FindChain() ?? wanted.Find(EBlockType.StobstDripper) ?? wanted.FindInTheWay();
    }

    private static BaseBlock? FindSwitch()
    {
        var switches = new RocketMission(static block => block is { isReplacable: true, blockType: EBlockType.ObstPower });
        // Uses Blocks, which includes power blocks on dark cells; the default of enabled cells
        // would miss those. The final false finds a covered power block as well, and the cover is
        // then what gets hit.
        return switches.FindChain()
            ?? GetValidBlockRandomly(EBlockType.ObstPower, switches.Blocks.Select(static block => block.baseTile!), false);
    }

    /// <summary>
    /// Asks about the mission's whole removal group, whereas FindColour asks about the blocks it
    /// has gathered.
    /// </summary>
    private static bool CanMoreCome() => BlockSpawnerFactory.instance.Spawnable(MyPuzzleLevel.instance.missionBlockRmvGrp);
}
