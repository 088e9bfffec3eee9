/*
 * Checks the level as a store of values per cell and name, and its way to JSON text and back. Each
 * entry keeps the type it was set with, and the text holds keys and values in parallel lists, one
 * pair of lists for each type. Loading replaces what was there, and a text that can't be read
 * throws a FormatException and leaves no entries.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace GameLib.Tests;

public sealed class LevelDescriptionTests : IDisposable
{
    private readonly World world = new();
    private readonly Cell cell = new(1, 2);

    private static MyPuzzleLevel Level => MyPuzzleLevel.instance;

    public void Dispose() => world.Dispose();

    [Fact]
    public void APropertyHasOneKindOfValue()
    {
        Assert.True(Level.SetPositionProperty(cell, "FLOW_DIR", 3));
        Assert.Equal(3, Level.GetPositionProperty(cell, "FLOW_DIR", 0));
        // Names are case-sensitive, so this one isn't found and the given default comes back.
        Assert.Equal(7, Level.GetPositionProperty(cell, "flow_dir", 7));
        // The type of the default decides how the value is read. Asking for a string where an int
        // is stored throws instead of giving the default.
        Assert.Throws<InvalidCastException>(() => Level.GetPositionProperty(cell, "FLOW_DIR", ""));
        // A null string isn't stored, so the cell doesn't turn up among the positions either.
        Assert.False(Level.SetPositionProperty(cell, "TILE", (string?)null));
        Assert.Empty(Level.GetAllPositions("TILE"));
        Assert.Throws<NotImplementedException>(() => Level.SetPositionProperty(cell, "TILE", DateTime.Now));
        Assert.True(Level.ErasePositionProperty(cell, "FLOW_DIR"));
        Assert.False(Level.ErasePositionProperty(cell, "FLOW_DIR"));
    }

    [Fact]
    public void ALevelComesBackFromItsText()
    {
        Level.moves = 25;
        Level.basicSpawnTypes.Add(EMatchType.Type_2);
        Level.SetPositionProperty(cell, "TILE", "Tile_L0_Ground");
        Level.SetPositionProperty(Cell.Zero, "TILE", "Tile_L0_Ground");
        Level.SetPositionProperty(cell, "FLOW_DIR", 3);
        // One entry for each of the other types that can be stored, with fractions and negative
        // numbers that a careless conversion would lose.
        Level.SetPositionProperty(cell, "WARP_NEXT_POS", new Vector3(4.9f, -1.7f, 0));
        Level.SetPositionProperty(cell, "other", new Vector4(1, 0.5f, 0, 1));
        Level.SetPositionProperty(cell, "more", 1.5);
        var text = Level.SaveToJsonString();
        var before = Level.PositionProperties.ToHashSet();

        Level.LoadFromJsonString(text);
        // Loaded twice on purpose: if loading added to the lists instead of replacing them, the
        // text would now differ.
        Level.LoadFromJsonString(text);
        Assert.Equal(text, Level.SaveToJsonString());
        Assert.True(before.SetEquals(Level.PositionProperties));
        // Positions come back in the order in which they were set, not sorted by cell.
        Assert.Equal([cell, Cell.Zero], Level.GetAllPositions("TILE"));
        Assert.Equal(25, Level.moves);
    }

    [Fact]
    public void AMissingLevelIsEmpty()
    {
        // Set to other values first, so that the checks prove a reset and not just untouched
        // defaults.
        Level.moves = 9;
        Level.gameMode = EGameMode.TimeLimit;
        Level.SetPositionProperty(cell, "TILE", "x");
        // A level that doesn't exist still counts as loaded. Callers can't tell from the result
        // that nothing was found.
        Assert.True(Level.LoadStage(99999));
        Assert.Equal((0, EGameMode.MoveLimit), (Level.moves, Level.gameMode));
        Assert.Empty(Level.PositionProperties);
        Assert.True(PzlBoardManager.instance.ImportStage(99999));
        Assert.Equal(100302, MyPuzzleLevel.LicenceGameLevelId(3, 2));
    }

    [Fact]
    public void ListsOfUnequalLengthLoseTheirSurplus()
    {
        // Three keys meet two values, so the third key is dropped without an error. The unknown
        // member is skipped as well.
        Level.LoadFromJsonString("""
            { "unknown": 1, "m_PositionIntValues": [5, 6],
              "m_PositionIntKeys": [
                { "position": { "x": 0, "y": 0, "z": 0 }, "name": "a" },
                { "position": { "x": 1, "y": 0, "z": 0 }, "name": "a" },
                { "position": { "x": 2, "y": 0, "z": 0 }, "name": "a" }] }
            """);
        Assert.Equal([Cell.Zero, Cell.Right], Level.GetAllPositions("a"));
    }

    /// <summary>
    /// The cases are a wrong type, a text that breaks off, a bare null, two equal keys, a null
    /// value, and a position with a depth other than 0.
    /// </summary>
    [Theory]
    [InlineData("{ \"moves\": \"many\" }")]
    [InlineData("{ \"moves\": 3")]
    [InlineData("null")]
    [InlineData("{ \"m_PositionIntKeys\": [{ \"name\": \"a\" }, { \"name\": \"a\" }], \"m_PositionIntValues\": [1, 2] }")]
    [InlineData("{ \"m_PositionStringKeys\": [{ \"name\": \"a\" }], \"m_PositionStringValues\": [null] }")]
    [InlineData("{ \"m_PositionIntKeys\": [{ \"position\": { \"x\": 0, \"y\": 0, \"z\": 4 }, \"name\": \"a\" }], \"m_PositionIntValues\": [1] }")]
    public void ABrokenTextIsRefusedWithAReason(string text)
    {
        Assert.NotEmpty(Assert.Throws<FormatException>(() => Level.LoadFromJsonString(text)).Message);
        // Entries read before the error must not stay behind, or half a level would be left.
        Assert.Empty(Level.PositionProperties);
    }

    [Fact]
    public void MembersAreWrittenInTheOrderOfTheFormat()
    {
        var names = JsonNode.Parse(Level.SaveToJsonString())!.AsObject().Select(static member => member.Key).ToList();
        Assert.Equal(["gameMode", "moves", "missionType", "missionValue", "missionBlockRmvGrp"], names[..5]);
        // The range takes the members at 12, 13 and 14. Any new member changes the count below and
        // may shift these.
        Assert.Equal(["m_PositionIntKeys", "m_PositionIntValues", "m_PositionStringKeys"], names[12..15]);
        Assert.Equal(26, names.Count);
    }
}
