using System.Numerics;

namespace GameLib.Tests;

/// <summary>A world with one canvas, and a finger that presses what a player would see.</summary>
public abstract class UiFixture : IDisposable
{
    private static readonly PicturePage page = new(8, 8);

    protected UiFixture()
    {
        World.Single<Skin>().Find = static name => new Picture(name, page, new(0, 0, 8, 8)) { Scale = 0.1f };
        Canvas = new SceneObject("Canvas").Add<Canvas>();
    }

    protected World World { get; } = new();

    protected Canvas Canvas { get; }

    public void Dispose()
    {
        World.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Frame(int count = 1)
    {
        for (; count > 0; count--)
        {
            World.Step(1 / 60f);
            World.EndFrame();
        }
    }

    /// <summary>The pixel at a place in a part, given as shares of its width and height from the lower left.</summary>
    protected Vector2 PixelOf(IUi part, float x = 0.5f, float y = 0.5f)
    {
        var local = part.Box.Area.Min + part.Box.Size * new Vector2(x, y);
        return Canvas.Camera.ToScreen(Vector3.Transform(new Vector3(local, 0), part.Box.Object.ToWorld));
    }

    protected void Press(IUi part, float x = 0.5f, float y = 0.5f)
    {
        World.Input.ReportDown(PixelOf(part, x, y));
        Frame();
    }

    protected void Release()
    {
        World.Input.ReportUp(World.Input.Pointer);
        Frame();
    }

    protected void Click(IUi part, float x = 0.5f, float y = 0.5f)
    {
        Press(part, x, y);
        Release();
    }

    /// <summary>Moves the held finger by pixels over some frames.</summary>
    protected void Drag(Vector2 by, int frames = 5)
    {
        for (var i = 0; i < frames; i++)
        {
            World.Input.ReportMove(World.Input.Pointer + by / frames);
            Frame();
        }
    }

    protected void Type(Key key, bool isShifted = false)
    {
        if (isShifted) World.Input.ReportKey(Key.LeftShift, true);
        World.Input.ReportKey(key, true);
        Frame();
        World.Input.ReportKey(key, false);
        if (isShifted) World.Input.ReportKey(Key.LeftShift, false);
        Frame();
    }

    protected void Type(string text)
    {
        foreach (var c in text) World.Input.ReportText(c);
        Frame();
    }
}
