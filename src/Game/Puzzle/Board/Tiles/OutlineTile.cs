namespace GameLib;

/// <summary>A piece of the board's rim: an empty cell that draws the edges of its neighbours.</summary>
public sealed class OutlineTile : BaseTile
{
    // Most pieces show few lines, so each is made when it is first needed.
    private readonly SceneObject?[] lines = new SceneObject?[20];

    public override void Init(EWorldTileType type, Cell cell)
    {
        base.Init(type, cell);
        foreach (var line in lines)
            if (line != null)
                line.IsShown = false;
    }

    public void Show(OutlinePart part)
    {
        var line = lines[(int)part] ??= BoardArt.Part(Object, part.ToString(), $"Rim_{part}");
        line.IsShown = true;
    }

    public bool IsShown(OutlinePart part) => lines[(int)part] is { IsShown: true };

    internal static OutlineTile Compose(SceneObject o) => o.Add<OutlineTile>();
}
