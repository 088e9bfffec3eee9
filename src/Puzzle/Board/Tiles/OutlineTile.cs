namespace GameLib.Puzzle;

/// <summary>A piece of the board's rim: an empty cell that draws the edges of its neighbours.</summary>
public sealed class OutlineTile : BaseTile
{
    private const string Plain = "Rim_";
    private const string Alert = "RimAlert_";

    // Most pieces show few lines, so each is made when it is first needed.
    private readonly SceneObject?[] lines = new SceneObject?[20];

    public override void Init(EWorldTileType type, Cell cell)
    {
        base.Init(type, cell);
        foreach (var line in lines)
        {
            if (line != null)
                line.IsShown = false;
        }
    }

    public void Show(OutlinePart part)
    {
        var line = lines[(int)part] ??= BoardArt.Part(Object, part.ToString(), Plain + part);
        line.IsShown = true;
    }

    /// <summary>Draws the corner between a horizontal, a vertical and a diagonal neighbour.</summary>
    /// <param name="first">The first of the corner's four parts.</param>
    public void ShowCorner(OutlinePart first, bool horizontal, bool vertical, bool diagonal)
    {
        if (horizontal && vertical) Show(first + 3);
        else if (horizontal) Show(first + 1);
        else if (vertical) Show(first);
        else if (diagonal) Show(first + 2);
    }

    /// <summary>Turns the piece into one of the alert rim, or of the plain rim if the material is null.</summary>
    public void SetMaterial(Material? alert)
    {
        for (var part = 0; part < lines.Length; part++)
        {
            if (lines[part]?.Get<Sprite>() is not { } sprite) continue;
            sprite.Material = alert;
            sprite.Picture = BoardArt.Picture((alert == null ? Plain : Alert) + (OutlinePart)part);
        }
    }

    public bool IsShown(OutlinePart part) => lines[(int)part] is { IsShown: true };

    internal static OutlineTile Compose(SceneObject o) => o.Add<OutlineTile>();
}
