/*
 * Tests the rules that decide what a spawner brings: how their text is parsed, and how sequences,
 * maximums and minimums play together on a board. The spawning tests fill a single column and read
 * it from the bottom up, which gives the order of arrival.
 */
namespace GameLib.Tests;

public sealed class SpawnTests
{
    /// <summary>
    /// One comma at the end is allowed and capitals become small letters, but an empty entry, a
    /// missing number or an unknown code spoils the whole text.
    /// </summary>
    [Theory]
    [InlineData("nb1=3, ta=2", "nb1=3 ta=2")]
    [InlineData("NB1=3,", "nb1=3")]
    [InlineData("nb1=3,,ta=2", null)]
    [InlineData("nb1=x", null)]
    [InlineData("nb1", null)]
    [InlineData("zz=3", null)]
    public void LimitsAreReadWholeOrNotAtAll(string text, string? expected)
    {
        // The list starts with an old entry. It must be gone afterwards even when parsing fails,
        // so a caller never gets half a result or a stale one.
        var list = new List<(string code, int count)> { ("nb2", 1) };
        Assert.Equal(expected != null, SpawnPattern.TryMinMaxParse(text, list));
        Assert.Equal(expected ?? "", string.Join(' ', list.Select(static each => $"{each.code}={each.count}")));
    }

    /// <summary>
    /// Codes in brackets form one step of the sequence. The expected text separates steps with "|"
    /// and the codes within a step with a space.
    /// </summary>
    [Theory]
    [InlineData("nb1, nb2, (bt1, ta1), nb3", "nb1|nb2|bt1 ta1|nb3")]
    [InlineData("nb1,(nb2,nb3)", "nb1|nb2 nb3")]
    [InlineData("(SQ,hb),nb1", "sq hb|nb1")]
    [InlineData("nb1,(nb2,zz)", null)]
    [InlineData("nb1,,nb2", null)]
    public void SequencesAreReadWholeOrNotAtAll(string text, string? expected)
    {
        var list = new List<string[]>();
        Assert.Equal(expected != null, SpawnPattern.TrySeqParse(text, list));
        Assert.Equal(expected ?? "", string.Join('|', list.Select(static codes => string.Join(' ', codes))));
    }

    [Fact]
    public void EveryCodeStandsForAProductOrAType()
    {
        foreach (var code in Enum.GetNames<EBlockCode>())
        {
            Assert.True(SpawnPattern.TryRead(code, out var type, out var product)
                && (type == EBlockType.None) != (product == EBlockProductID.None), code);
        }
    }

    [Fact]
    public void ASequenceComesInTurnAndSkipsWhatHasReachedItsLimit()
    {
        // Two m1 use up the limit, so the third round of the sequence goes from 1 straight to 2.
        Assert.Equal("1 m1 2 1 m1 2 1 2", Spawned("spawn sequence nb1,bt1,nb2\nspawn max bt=2", 8));
        // No more than one coffee appears on the whole board in a turn.
        Assert.Equal("J 3 3", Spawned("colours 3\nspawn sequence ju", 3));
    }

    [Fact]
    public void TheBoardKeepsItsMinimum()
    {
        // The minimum is served first, and random colours fill the rest.
        Assert.Equal("t1 t1 3 3", Spawned("colours 3\nspawn min ta1=2", 4));
        // When the board holds enough of a block, the sequence skips that block, too.
        Assert.Equal("t1 t1 1 2 1", Spawned("spawn min ta1=2\nspawn sequence nb1,ta1,nb2", 5));
        // A capsule gets a colour that the board has, or no match could open it.
        Assert.Equal("c2 c2", Spawned("colours 2\nspawn min cs1=2", 2));
    }

    [Fact]
    public void AfterTheClearOneMoreColourComes()
    {
        using var board = new TestBoard("colours 4 5\nboard\n v\n .");
        var spawner = board.Board.spawners[0];
        spawner.spawnMode = BlockSpawner.SpawnMode.AfterClear;
        // The board has colours 4 and 5, and this mode adds 1. Sixty blocks make it very unlikely
        // that one of the three never shows up.
        Assert.Equal("145", string.Concat(SpawnMany(board, 60).Distinct().Order()));
        Assert.True(BlockSpawnerFactory.instance.Spawnable(EBlockProductID.Norm4));
        // The extra colour belongs to the spawner's mode: the factory still refuses it for the
        // board as a whole.
        Assert.False(BlockSpawnerFactory.instance.Spawnable(EBlockProductID.Norm1));
    }

    /// <summary>When a block refills a full column, the one ahead of it has just left the cell and is still on its way into the next one.</summary>
    [Theory]
    [InlineData("ta1")]
    [InlineData("bt1")]
    [InlineData("nb1")]
    public void WhatRefillsAFullColumnComesToStandOnItsCell(string code)
    {
        using var board = new TestBoard($"spawn sequence {code}\nboard\n v\n 2\n 3\n 2\n 3");
        board.Rest();
        // Goes from the bottom to the top, so the first hit makes the whole column move, and the
        // last one brings just the refill into the top cell.
        for (var row = 3; row >= 0; row--)
        {
            board[0, row].HitDeeply(BoardChecks.Item);
            board.Rest();
        }
    }

    /// <summary>
    /// Lets one spawner fill an empty column of the given height. The first block falls to the
    /// bottom, so the rows are reversed to list the blocks in the order they came.
    /// </summary>
    private static string Spawned(string rules, int count)
    {
        using var board = new TestBoard($"{rules}\nboard\n v\n{string.Concat(Enumerable.Repeat(" .\n", count))}");
        board.Rest();
        return string.Join(' ', board.ToString().Split('\n').Reverse());
    }

    /// <summary>
    /// Drives the spawner by hand without letting time pass. The cell is emptied after its text has
    /// been handed out, when the caller asks for the next one, so each block finds it free.
    /// </summary>
    private static IEnumerable<string> SpawnMany(TestBoard board, int count)
    {
        for (var i = 0; i < count; i++)
        {
            board.Board.spawners[0]._Update();
            yield return board.ToString();
            board[0, 0].RemoveAllBlocks();
        }
    }
}
