namespace GameLib.Tests;

/// <summary>A stage that was really played, without a window and ahead of time. Players report it after as long as it would have taken.</summary>
public sealed record HonestPlay(int Stage, PlayReport Report, List<SDailyMissionProgress> Removed)
{
    /// <summary>Plays the first stages, each several times.</summary>
    public static ILookup<int, HonestPlay> Deck(int stages, int plays)
    {
        using var world = new World();
        List<HonestPlay> deck = [];
        for (var stage = 1; stage <= stages; stage++)
        {
            for (var seed = 1; seed <= plays; seed++)
                deck.Add(new HonestPlay(stage, new HeadlessPlay(stage, seed).Run(), Count()));
        }
        return deck.ToLookup(static play => play.Stage);
    }

    private static List<SDailyMissionProgress> Count()
    {
        (EMissionType Mission, EMatchType Colour)[] colours =
            [(EMissionType.RemoveRedBlock, EMatchType.Type_1), (EMissionType.RemoveBlueBlock, EMatchType.Type_4), (EMissionType.RemoveGreenBlock, EMatchType.Type_2)];
        var removed = PuzzleManager.instance.removedBlockInfos;
        return [.. colours.Select(colour => new SDailyMissionProgress((int)colour.Mission, removed.Count(block => block.matchType == colour.Colour))).Where(static count => count.cnt > 0)];
    }
}
