using System.Numerics;

namespace GameLib.Gallery;

/// <summary>A scene of the interface, with the game's own pictures, played by a finger.</summary>
public abstract class UiScene : TestScene
{
    protected static readonly TextStyle Title = new(38) { Outline = 3, OutlineColour = Colour.Parse("#5B1A8C") };

    protected static readonly TextStyle Body = new(26) { LineSpacing = 1.1f };

    protected static readonly TextStyle Small = new(20) { Colour = Colour.Parse("#CDBBFF") };

    protected Canvas Canvas { get; private set; } = null!;

    public sealed override void Build()
    {
        var pictures = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "img_ui"));
        World.Current.Single<Skin>().Find = pictures.Load<Picture>;
        Canvas = new SceneObject("Canvas").Add<Canvas>();
        Compose();
        // The first touch may come before the first frame.
        Canvas.Box.Relayout();
    }

    protected abstract void Compose();

    /// <summary>Presses and releases a part where a player would see it.</summary>
    protected void Click(IUi part, float x = 0.5f, float y = 0.5f)
    {
        var pixel = PixelOf(part, x, y);
        World.Current.Input.ReportDown(pixel);
        World.Current.Input.ReportUp(pixel);
    }

    /// <summary>Swipes a part by a distance in units, so that it goes as far in a window of any size.</summary>
    protected void Swipe(IUi part, Vector2 by)
    {
        by *= Canvas.PixelsPerUnit;
        var input = World.Current.Input;
        var from = PixelOf(part, 0.5f, 0.5f);
        input.ReportDown(from);
        part.Box.Object.Vary(0, 1, 0.2f, share => input.ReportMove(from + by * share)).OnEnd(() => input.ReportUp(from + by));
    }

    protected void Type(string text)
    {
        foreach (var character in text) World.Current.Input.ReportText(character);
    }

    private Vector2 PixelOf(IUi part, float x, float y)
    {
        var local = part.Box.Area.Min + part.Box.Size * new Vector2(x, y);
        return Canvas.Camera.ToScreen(Vector3.Transform(new Vector3(local, 0), part.Box.Object.ToWorld));
    }
}
