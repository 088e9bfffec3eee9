/*
 * Decides which kind of block a spawner brings next and hands the choice to Spawn. SpawnByPattern
 * tries kinds below their minimum, then the sequence, then a plain colour; a step that yields
 * false passes on to the next. The rules share spawnExceps and spawnCands as working sets, so
 * exclusions must be in place before candidates are collected. The rule lists are filled from
 * outside, and Func has to run after they change, or the spawnable sets no longer match them.
 */
namespace GameLib.Puzzle;

public partial class BlockSpawner
{
    private readonly List<EMatchType> spawnMatchTypeList = [];
    private readonly List<EMatchType> extraSpawnMatchTypeList = [];
    private readonly List<EMatchType> easySpawnMatchTypeList = [];
    private readonly List<EBlockProductID> spawnCands = [];
    private readonly HashSet<EBlockProductID> spawnExceps = [];
    /// <summary>
    /// Index in sequenceList where the next search starts. It wraps after the last entry, so the
    /// sequence repeats.
    /// </summary>
    private int curSeqIdx;

    /// <summary>The most blocks of a kind that all spawners together may bring.</summary>
    public List<(string code, int count)> maxLimitList { get; } = [];

    /// <summary>How many blocks of a kind the board should always hold.</summary>
    public List<(string code, int count)> existenceLimitList { get; } = [];

    /// <summary>The sequence to spawn; each entry is a choice of codes, of which one is drawn.</summary>
    public List<string[]> sequenceList { get; } = [];

    public HashSet<EBlockType> spawnableBlockTypes { get; } = [];

    public HashSet<EBlockProductID> spawnableBlockProducts { get; } = [];

    /// <param name="suits">The level's colours.</param>
    /// <param name="_exclued_for_easy">The colour that easy plays leave out.</param>
    public void SetSpawnTypes(EMatchType[] suits, EMatchType _exclued_for_easy)
    {
        Refill(spawnMatchTypeList, suits);
        Refill(extraSpawnMatchTypeList, suits);
        // Adds just the first colour that the level lacks, so the draw after a clear has one
        // colour more than usual: with three suits, four.
        foreach (var colour in PuzzleUtil.GetMatchTypesArray())
        {
            if (suits.Contains(colour)) continue;
            extraSpawnMatchTypeList.Add(colour);
            break;
        }
        Refill(easySpawnMatchTypeList, suits);
        easySpawnMatchTypeList.Remove(_exclued_for_easy);
        Func();
    }

    /// <summary>Collects the kinds of blocks that the spawner can bring, by its colours and rules.</summary>
    public void Func()
    {
        // Rebuilds both sets from nothing, so it can be called again once the rule lists have been
        // filled after SetSpawnTypes.
        spawnableBlockTypes.Clear();
        spawnableBlockProducts.Clear();
        foreach (var codes in sequenceList)
        {
            foreach (var code in codes)
                AddSpawnable(code);
        }
        foreach (var (code, _) in existenceLimitList) AddSpawnable(code);
        // Plain blocks are the fallback of SpawnByPattern, so they belong here whatever the rules
        // say.
        spawnableBlockTypes.Add(EBlockType.Norm);
        foreach (var colour in spawnMatchTypeList) spawnableBlockProducts.Add(PuzzleUtil.GetProductIDInType(EBlockType.Norm, colour));
    }

    public bool SpawnAfterClear() => SpawnColour(extraSpawnMatchTypeList);

    public bool SpawnByPattern() =>
        // Excluded kinds only matter to the rules, so without rules they aren't collected.
        (existenceLimitList.Count > 0 || sequenceList.Count > 0) && SpawnByRules()
        || SpawnColour(PuzzleManager.instance.needEasySpawn ? easySpawnMatchTypeList : spawnMatchTypeList);

    private bool SpawnByRules()
    {
        // The order matters. Satisfied minimums are excluded only after the first attempt, because
        // a rule for a whole type may be met while one for a single product of it is not: if a
        // type needs 2 and has 3, but its product needs 1 and has 0, excluding the type first
        // would also bar that product.
        CreateExceptionList();
        if (TrySpawnOnExistenceLimit()) return true;
        AddExistenceLimitToExceptionList();
        return TrySpawnOnSequence();
    }

    private void ForgetRules()
    {
        spawnMatchTypeList.Clear();
        maxLimitList.Clear();
        existenceLimitList.Clear();
        sequenceList.Clear();
        // The index belongs to the list just cleared; a new sequence starts at its first entry.
        curSeqIdx = 0;
    }

    private void AddSpawnable(string code)
    {
        // A code stands for a whole type, or for one product when type comes back as None. All the
        // rules here branch on that.
        if (!SpawnPattern.TryRead(code, out var type, out var product)) return;
        spawnableBlockTypes.Add(type == EBlockType.None ? product.Type() : type);
        if (type == EBlockType.None) spawnableBlockProducts.Add(product);
    }

    /// <summary>Excludes kinds that have reached their maximum, and a second coffee in the same turn.</summary>
    private void CreateExceptionList()
    {
        spawnExceps.Clear();
        var factory = BlockSpawnerFactory.instance;
        foreach (var (code, most) in maxLimitList)
        {
            if (!SpawnPattern.TryRead(code, out var type, out var product)) continue;
            // Maximums go by the factory's count of spawned blocks, while minimums go by what lies
            // on the board.
            var count = type == EBlockType.None ? factory.GetCurSpawnedCount(product) : factory.GetCurSpawnedCount(type);
            if (count >= most) Except(type, product);
        }
        var play = PuzzleManager.instance;
        var turn = play.accumTurns.CurrentValue;
        if (factory.GetCurSpawnedCountOnTurn(turn, EBlockType.CollectionCoffee) > 0 || WasCoffeeRemoved(play, turn))
            Except(EBlockType.CollectionCoffee, EBlockProductID.None);
    }

    private static bool WasCoffeeRemoved(PuzzleManager play, int turn)
    {
        // The list is in order of time, so the present turn is at its end.
        for (var i = play.removedBlockInfos.Count - 1; i >= 0 && play.removedBlockInfos[i].turnCount == turn; i--)
        {
            if (play.removedBlockInfos[i].productID.Type() == EBlockType.CollectionCoffee)
                return true;
        }
        return false;
    }

    private bool TrySpawnOnExistenceLimit()
    {
        spawnCands.Clear();
        // Gathers the candidates of all rules that fall short, not just the first, so the draw is
        // among them all.
        foreach (var (code, least) in existenceLimitList)
        {
            if (SpawnPattern.TryRead(code, out var type, out var product) && CountOnBoard(type, product) < least)
                AddCandidates(type, product);
        }
        return SpawnRandomlyFromCandiList();
    }

    /// <summary>Excludes kinds of which the board holds enough, also from the sequence.</summary>
    private void AddExistenceLimitToExceptionList()
    {
        foreach (var (code, least) in existenceLimitList)
        {
            if (SpawnPattern.TryRead(code, out var type, out var product) && CountOnBoard(type, product) >= least)
                Except(type, product);
        }
    }

    private bool TrySpawnOnSequence()
    {
        spawnCands.Clear();
        // Tries each entry at most once, from curSeqIdx on, and skips those whose kinds are all
        // excluded. With three entries, curSeqIdx 2 and entry 2 excluded, it takes entry 0 and
        // leaves curSeqIdx at 1. An empty list never reaches the modulo.
        for (var tried = 0; tried < sequenceList.Count && spawnCands.Count == 0; tried++)
        {
            var index = (curSeqIdx + tried) % sequenceList.Count;
            foreach (var code in sequenceList[index])
            {
                if (SpawnPattern.TryRead(code, out var type, out var product))
                    AddCandidates(type, product);
            }
            if (spawnCands.Count == 0) continue;
            curSeqIdx = (index + 1) % sequenceList.Count;
            break;
        }
        return SpawnRandomlyFromCandiList();
    }

    private bool SpawnRandomlyFromCandiList()
    {
        // Not the same twice in a row, if there is a choice.
        if (spawnCands.Count > 1 && spawned.Count > 0) spawnCands.Remove(spawned[^1].product);
        // No candidates and a failed Spawn both give false, which sends the caller on to its next
        // rule.
        return spawnCands.Count > 0 && Spawn(spawnCands[PuzzleUtil.PickRandomNumberInRange(0, spawnCands.Count)]);
    }

    /// <summary>
    /// The list can be empty, for instance the easy one when the level's only colour is the one
    /// left out.
    /// </summary>
    private bool SpawnColour(List<EMatchType> colours) =>
        colours.Count > 0
        && Spawn(PuzzleUtil.GetProductIDInType(EBlockType.Norm, colours[PuzzleUtil.PickRandomNumberInRange(0, colours.Count)]));

    private void AddCandidates(EBlockType type, EBlockProductID product)
    {
        if (type == EBlockType.None)
        {
            if (!spawnExceps.Contains(product)) spawnCands.Add(product);
            return;
        }
        // Products are checked one by one, so a maximum on a single product still leaves the rest
        // of its type to choose from.
        foreach (var each in SpawnPattern.ProductsOf(type))
        {
            if (!spawnExceps.Contains(each))
                spawnCands.Add(each);
        }
    }

    private void Except(EBlockType type, EBlockProductID product)
    {
        if (type == EBlockType.None) spawnExceps.Add(product);
        else spawnExceps.UnionWith(PuzzleUtil.GetProductIDsInType(type));
    }

    /// <summary>
    /// Goes by the main block of each cell, so a block that is in no cell doesn't count towards a
    /// minimum.
    /// </summary>
    private static int CountOnBoard(EBlockType type, EBlockProductID product)
    {
        var count = 0;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            if (tile.GetMainBlock() is { } block && (type == EBlockType.None ? block.productID == product : block.blockType == type))
                count++;
        }
        return count;
    }

    private static void Refill(List<EMatchType> list, EMatchType[] colours)
    {
        // Copies the colours, so adding to the extra list or removing from the easy one leaves the
        // others as they are.
        list.Clear();
        list.AddRange(colours);
    }
}
