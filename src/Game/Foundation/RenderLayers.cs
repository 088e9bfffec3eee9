namespace GameLib;

/// <summary>The names by which the game says which cameras see a thing.</summary>
public static class RenderLayers
{
    private static readonly Dictionary<string, uint> named = new()
    {
        ["PUZZLE"] = PuzzleLayers.Board,
        ["PUZZLE_UI"] = PuzzleLayers.Hud,
        ["AVATAR"] = PuzzleLayers.Place,
        ["MAIN_UI_AVATAR"] = 1 << 4,
        ["GAMEINSTANCE_UI"] = 1 << 5,
        ["UI_MAIN"] = 1 << 6,
    };

    /// <summary>The bit of a layer; 0 for an unknown name.</summary>
    public static uint Find(string? name) => named.GetValueOrDefault(name ?? "");
}
