namespace GameLib.Foundation;

/// <summary>Maps the names of layers to the bits that cameras filter by.</summary>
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

    public static uint Find(string? name) => named.GetValueOrDefault(name ?? "");
}
