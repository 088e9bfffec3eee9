using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>The program's window and main loop: steps a world at an even rate, draws it and passes on the player's input.</summary>
public sealed class GameWindow : Game
{
    private const int SmallestWidth = 640, SmallestHeight = 360;

    /// <summary>Samples for each pixel when edges are smoothed.</summary>
    private const int Samples = 4;

    /// <summary>Under this key the player's settings keep whether the game fills the screen.</summary>
    private const string FullScreenKey = "full_screen";

    private readonly WindowSettings settings;
    private readonly Action<GameWindow> start;
    private readonly FaultLog faults = new();
    private readonly MemoryBreaks breaks = new();
    private readonly FramePace pace;
    private readonly GraphicsDeviceManager graphics;
    private readonly FrameTimes times;
    private readonly Display display;
    private WindowInput? input;
    private Renderer? renderer;
    private SoundDevice? sound;
    private FrameClock frames = null!;
    private float step;
    private bool isShown, isPhotographed, hasFailed;

    /// <summary>The window's area before full screen, and how far its frame reached beyond the upper left corner.</summary>
    private (Rectangle Area, Point Frame)? windowed;

    /// <summary>
    /// How many rows the window is higher than its screen. On Windows, drivers hand a screen over to a window that covers it exactly: it
    /// turns black when the player changes to another window, and nothing can lie over the game.
    /// </summary>
    private int RowsAbove => windowed != null && OperatingSystem.IsWindows() ? 1 : 0;

    private GameWindow(WindowSettings settings, Action<GameWindow> start)
    {
        this.settings = settings;
        this.start = start;
        pace = new FramePace(settings.FrameRate);
        World = new World(settings.Seed ?? Environment.TickCount) { Faulted = faults.Add };
        if (settings.Time != null) World.Clock.Machine = settings.Time;
        display = World.Single<Display>();
        display.Closing += Exit;
        display.Called += () => Sdl.Flash(Window.Handle);
        display.PauseChanged += Sdl.LetScreenRest;
        if (settings.HasHelpers) World.Single<ShaderHelpers>();
        times = World.Single<FrameTimes>();
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = settings.Title;
        // A Mac enlarges the window's pixels itself, and fits the window in.
        var isFitted = !settings.IsExact && !OperatingSystem.IsMacOS();
        var size = isFitted ? FirstSize.On(Sdl.RoomOnScreen(), Sdl.ScreenOf(Window.Handle).Size, settings.Width, settings.Height) : new(settings.Width, settings.Height);
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = size.X,
            PreferredBackBufferHeight = size.Y,
            PreferMultiSampling = settings.IsMultisampled,
            SynchronizeWithVerticalRetrace = false,
            GraphicsProfile = GraphicsProfile.HiDef,
            // Solid bodies are drawn on layers that have a depth of their own.
            PreferredDepthStencilFormat = DepthFormat.None,
            // Full screen keeps the system's resolution.
            HardwareModeSwitch = false,
        };
        // The library's default clears the screen each time the target changes back from a picture.
        graphics.PreparingDeviceSettings += static (_, e) => e.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        // The library's default asks for more samples than many devices have.
        if (settings.IsMultisampled)
            graphics.PreparingDeviceSettings += static (_, e) => e.GraphicsDeviceInformation.PresentationParameters.MultiSampleCount = Samples;
    }

    public World World { get; }

    public string Title
    {
        get => Window.Title;
        set => Window.Title = value;
    }

    /// <summary>Opens a window and runs until it is closed.</summary>
    /// <param name="start">Fills the world, once there is a screen.</param>
    /// <returns>False if the start has failed, or a photograph was asked for and there is none.</returns>
    public static bool Run(WindowSettings settings, Action<GameWindow> start)
    {
        LargeBlocks.KeepApart();
        // Hints must be set before the library starts: the input method shows its candidates, and the click that focuses the window counts.
        Sdl.SetHint("SDL_IME_SHOW_UI", "1");
        Sdl.SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
        // Otherwise Windows enlarges a small picture on dense screens, which blurs it.
        Sdl.SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");
        // The library would turn the system's signals into a request to close the window, which goes unnoticed while a message is open.
        Sdl.SetHint("SDL_NO_SIGNAL_HANDLERS", "1");
        return TryRun(settings, start) ?? TryRun(settings with { IsMultisampled = false }, start) == true;
    }

    /// <summary>Tells the player something where there can be no window of the game.</summary>
    public static void Tell(string title, string text)
    {
        // Windows has a call of its own, which works even where the window library is missing.
        if (OperatingSystem.IsWindows()) _ = ShowMessage(0, text, title, Sdl.ErrorMessage);
        else _ = Sdl.ShowMessage(Sdl.ErrorMessage, title, text, 0);
    }

    /// <summary>Saves what the window shows, as a PNG or JPEG file.</summary>
    public void SavePhoto(string path)
    {
        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        foreach (ref var pixel in pixels.AsSpan()) pixel.A = 255;
        using var texture = new Texture2D(GraphicsDevice, width, height).Prepared();
        texture.SetData(pixels);
        using var file = File.Create(path);
        if (path.EndsWith(".jpg", StringComparison.Ordinal)) texture.SaveAsJpeg(file, width, height);
        else texture.SaveAsPng(file, width, height);
    }

    /// <summary>The icon of the program in the taskbar and window lists.</summary>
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
        // The library has replaced the window that the constructor knew, so its smallest size is set here.
        if (!settings.IsExact) Sdl.SetWindowMinimumSize(Window.Handle, SmallestWidth, SmallestHeight);
        // The device takes over the window's size only when it presents; the first frame would have the wrong one.
        GraphicsDevice.Present();
        if (!Sdl.HasScreen) Log.Warning("There is no screen. The game runs, but nobody can see it.");
        renderer = new Renderer(GraphicsDevice);
        // The window's height must be known before the input is read, as the pointer's places are counted from it.
        FollowWindow();
        input = new WindowInput(World);
        World.Single<SoundMixer>().Output = sound = new SoundDevice();
        try
        {
            start(this);
            if (World.Single<LocalStore>().GetInt(FullScreenKey) != 0) ToggleFullScreen();
        }
        catch (Exception exception)
        {
            // Without its world the window would stay black, so the program ends.
            Log.Error("The game can't start", exception);
            if (settings.PhotoPath == null) Tell(settings.Title, exception.Message);
            hasFailed = true;
            Exit();
        }
        frames = new FrameClock(World, settings.Time ?? new MachineClock());
    }

    protected override void Update(GameTime gameTime)
    {
        // The time until a picture is shown belongs to its frame: without a graphics card, the processor does most of the drawing then.
        if (isShown) times.Add((float)frames.Elapsed.TotalMilliseconds);
        pace.Wait(isSeen: !display.IsPaused);
        step = frames.Next();
        Guard("The window", static window => window.FollowWindow());
        input!.EndEvents();
        Guard("A frame", static window => window.World.Step(window.step));
        input!.FollowTyping();
        if (World.Input.WasPressed(Key.F11)) ToggleFullScreen();
        else if (!display.IsPaused) return;
        SuppressDraw();
        Guard("The end of a frame", static window => window.World.EndFrame());
    }

    protected override void Draw(GameTime gameTime)
    {
        Guard("Drawing a frame", static window => window.renderer!.Draw(window.World));
        Guard("The end of a frame", static window => window.World.EndFrame());
        if (!isShown) Log.Info($"First frame after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s.");
        isShown = true;
        breaks.Consider(frames.Elapsed.TotalMilliseconds);
        if (settings.PhotoPath == null || World.Clock.RealTime < settings.PhotoSeconds) return;
        Guard("The photograph", static window =>
        {
            window.SavePhoto(window.settings.PhotoPath!);
            window.isPhotographed = true;
        });
        Exit();
    }

    /// <summary>Whatever fails on the way out, the rest ends as it should.</summary>
    protected override void OnExiting(object sender, ExitingEventArgs args) => Guard("The end of the game", _ => base.OnExiting(sender, args));

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            if (isShown) Log.Info($"Half of the last {times.Count} frames took up to {times.Median:0.0} ms, none more than {times.Worst:0.0} ms.");
            input?.Dispose();
            World.Dispose();
            renderer?.Dispose();
        }
        base.Dispose(disposing);
    }

    /// <summary>A window without a frame that is as large as its screen: others can lie over it, and no window manager is needed.</summary>
    private void ToggleFullScreen()
    {
        var screen = Sdl.ScreenOf(Window.Handle);
        var (area, frame) = windowed ?? (screen, Point.Zero);
        // The screen on which the window lay may have been unplugged since.
        if (!screen.Contains(area.Center))
        {
            var size = FirstSize.On(Sdl.RoomOnScreen(), screen.Size, area.Width, area.Height);
            area = new Rectangle(screen.Center - size / new Point(2), size);
        }
        windowed = windowed == null ? (Window.ClientBounds, Sdl.FrameOf(Window.Handle)) : null;
        World.Single<LocalStore>().Set(FullScreenKey, windowed == null ? 0 : 1);
        // On a Mac, the menu bar and the Dock lie over any window that isn't full screen for the system.
        if (OperatingSystem.IsMacOS()) graphics.IsFullScreen = windowed != null;
        else Window.IsBorderless = windowed != null;
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (area.Width, area.Height + RowsAbove);
        graphics.ApplyChanges();
        // Black until the next frame: this one is made for the size before.
        GraphicsDevice.Clear(Color.Black);
        GraphicsDevice.Present();
        // The system places the window with its new frame, but the library may still know only the old one.
        Window.Position = area.Location + Sdl.FrameOf(Window.Handle) - frame - new Point(0, RowsAbove);
    }

    /// <summary>Runs the game, and returns whether it went well; null where the device refuses the settings.</summary>
    private static bool? TryRun(WindowSettings settings, Action<GameWindow> start)
    {
        using var window = new GameWindow(settings, start);
        try
        {
            window.Run();
            return settings.PhotoPath == null ? !window.hasFailed : window.isPhotographed;
        }
        catch (Exception exception) when (settings.IsMultisampled && !window.isShown)
        {
            Log.Warning($"No smooth edges on this device: {exception.Message}");
            return null;
        }
    }

    private void Guard(string what, Action<GameWindow> action)
    {
        try
        {
            action(this);
        }
        catch (Exception exception) when (exception is not NoSuitableGraphicsDeviceException)
        {
            faults.Add(what, exception);
        }
    }

    private void FollowWindow()
    {
        var parameters = GraphicsDevice.PresentationParameters;
        display.Size = new(parameters.BackBufferWidth, parameters.BackBufferHeight - RowsAbove);
        display.IsPaused = Sdl.IsMinimised(Window.Handle);
        sound?.IsHeld = display.IsPaused;
        display.IsFocused = IsActive;
    }

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int ShowMessage(nint owner, string text, string title, uint kind);
}
