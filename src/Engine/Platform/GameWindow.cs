using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>The program's window and loop: it steps a world at an even rate, shows it, and tells it what the player does.</summary>
public sealed class GameWindow : Game
{
    /// <summary>The longest step in seconds; after a longer pause the game goes on where it was.</summary>
    private const float longestStep = 0.1f;

    private readonly WindowSettings settings;
    private readonly Action<GameWindow> start;
    private readonly FaultLog faults = new();
    private readonly FramePace pace;
    private readonly GraphicsDeviceManager graphics;
    private readonly FrameTimes times;
    private readonly Display display;
    private WindowInput? input;
    private Renderer? renderer;
    private long lastStep;
    private bool isShown;

    private GameWindow(WindowSettings settings, Action<GameWindow> start)
    {
        this.settings = settings;
        this.start = start;
        pace = new FramePace(settings.FrameRate);
        World = new World(Environment.TickCount) { Faulted = faults.Add };
        display = World.Single<Display>();
        display.Closing += Exit;
        times = World.Single<FrameTimes>();
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = settings.Title;
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = settings.Width,
            PreferredBackBufferHeight = settings.Height,
            PreferMultiSampling = settings.IsMultisampled,
            SynchronizeWithVerticalRetrace = false,
            GraphicsProfile = GraphicsProfile.HiDef,
        };
    }

    public World World { get; }

    public string Title
    {
        get => Window.Title;
        set => Window.Title = value;
    }

    /// <summary>Opens a window and runs until it is closed.</summary>
    /// <param name="start">Fills the world, once there is a screen.</param>
    public static void Run(WindowSettings settings, Action<GameWindow> start)
    {
        if (settings.IsMultisampled && !TryRun(settings, start))
            TryRun(settings with { IsMultisampled = false }, start);
        else if (!settings.IsMultisampled) TryRun(settings, start);
    }

    /// <summary>Saves what the window shows as a PNG file.</summary>
    public void SavePhoto(string path)
    {
        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        foreach (ref var pixel in pixels.AsSpan()) pixel.A = 255;
        using var texture = new Texture2D(GraphicsDevice, width, height);
        texture.SetData(pixels);
        using var file = File.Create(path);
        texture.SaveAsPng(file, width, height);
    }

    /// <summary>The picture of the program in the system's lists.</summary>
    public unsafe void SetIcon(Picture picture)
    {
        var (region, page) = (picture.Region, picture.Page);
        fixed (byte* pixels = page.Pixels)
        {
            var first = pixels + (region.Y * page.Width + region.X) * 4;
            var surface = Sdl.CreateSurface(first, region.Width, region.Height, 32, page.Width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            if (surface == 0) return;
            Sdl.SetWindowIcon(Window.Handle, surface);
            Sdl.FreeSurface(surface);
        }
    }

    protected override void LoadContent()
    {
        renderer = new Renderer(GraphicsDevice);
        input = new WindowInput(World);
        World.Single<SoundMixer>().Output = new SoundDevice();
        FollowWindow();
        try
        {
            start(this);
        }
        catch (Exception exception)
        {
            faults.Add("The start of the game", exception);
        }
        lastStep = Stopwatch.GetTimestamp();
    }

    protected override void Update(GameTime gameTime)
    {
        pace.Wait();
        var now = Stopwatch.GetTimestamp();
        var seconds = (float)(now - lastStep) / Stopwatch.Frequency;
        lastStep = now;
        FollowWindow();
        try
        {
            World.Step(MathF.Min(seconds, longestStep));
        }
        catch (Exception exception)
        {
            faults.Add("A frame", exception);
        }
        input!.FollowTyping();
        if (!display.IsPaused) return;
        SuppressDraw();
        World.EndFrame();
    }

    protected override void Draw(GameTime gameTime)
    {
        try
        {
            renderer!.Draw(World);
            World.EndFrame();
        }
        catch (Exception exception)
        {
            faults.Add("Drawing a frame", exception);
        }
        times.Add((float)Stopwatch.GetElapsedTime(lastStep).TotalMilliseconds);
        if (!isShown) Log.Info($"First frame after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s.");
        isShown = true;
        if (settings.PhotoPath == null || World.Clock.RealTime < settings.PhotoTime) return;
        SavePhoto(settings.PhotoPath);
        Exit();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            if (isShown) Log.Info($"The last frames took {times.Average:0.0} ms, at most {times.Worst:0.0} ms.");
            input?.Dispose();
            World.Dispose();
            renderer?.Dispose();
        }
        base.Dispose(disposing);
    }

    private static bool TryRun(WindowSettings settings, Action<GameWindow> start)
    {
        using var window = new GameWindow(settings, start);
        try
        {
            window.Run();
            return true;
        }
        catch (Exception exception) when (settings.IsMultisampled && !window.isShown)
        {
            Log.Warning($"No smooth edges on this device: {exception.Message}");
            return false;
        }
    }

    private void FollowWindow()
    {
        var parameters = GraphicsDevice.PresentationParameters;
        display.Size = new(parameters.BackBufferWidth, parameters.BackBufferHeight);
        display.IsPaused = Sdl.IsMinimised(Window.Handle);
    }
}
