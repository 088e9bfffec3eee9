using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Fills a <see cref="MyPuzzleLevel"/> with one of the game's levels.</summary>
public static class LevelLoading
{
    /// <summary>Loads a level by number. A number without a level gives an empty one.</summary>
    public static bool LoadStage(this MyPuzzleLevel level, int number) => level.LoadFromFile(MyPuzzleLevel.LevelName(number));

    /// <summary>Loads a level by name; false, and nothing changed, when the stage data can't be read.</summary>
    /// <exception cref="FormatException">The level's text is broken.</exception>
    public static bool LoadFromFile(this MyPuzzleLevel level, string name)
    {
        string text;
        try
        {
            text = FPuzzleStageData.Instance?.LoadPuzzleStage(name) ?? "";
        }
        catch (IOException e)
        {
            Log.Error($"Level {name} can't be fetched", e);
            return false;
        }
        level.Load(name, text);
        return true;
    }
}
