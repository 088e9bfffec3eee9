using System.Reflection;
using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>The few calls to the window library below MonoGame that it doesn't pass on itself.</summary>
internal static unsafe partial class Sdl
{
    private const string Library = "SDL2";
    private const uint Minimised = 0x40;
    private const int UntilFocused = 2;

    public const uint ErrorMessage = 0x10;

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Resolve);

    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetHint(string name, string value);

    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static partial void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_GetModState")]
    public static partial int GetModifiers();

    [LibraryImport(Library, EntryPoint = "SDL_SetModState")]
    public static partial void SetModifiers(int modifiers);

    /// <summary>Chooses whether the library reports events of a type.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_EventState")]
    public static partial byte SetEventState(uint type, int state);

    [LibraryImport(Library, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextInputRect(in Area area);

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetClipboardText(string text);

    /// <summary>Whether anybody can see the window. Without a screen the library draws into memory, and says nothing.</summary>
    public static bool HasScreen => Marshal.PtrToStringUTF8(GetVideoDriver()) is not ("offscreen" or "dummy");

    public static string GetClipboardText()
    {
        var text = TakeClipboardText();
        try
        {
            return Marshal.PtrToStringUTF8(text) ?? "";
        }
        finally
        {
            Free(text);
        }
    }

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_CreateRGBSurfaceFrom")]
    public static partial nint CreateSurface(byte* pixels, int width, int height, int depth, int pitch, uint red, uint green, uint blue, uint alpha);

    [LibraryImport(Library, EntryPoint = "SDL_FreeSurface")]
    public static partial void FreeSurface(nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    public static partial void SetWindowIcon(nint window, nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetWindowMinimumSize(nint window, int width, int height);

    /// <summary>On some systems the runtime's own priorities do nothing.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_SetThreadPriority")]
    public static partial int SetThreadPriority(int priority);

    /// <summary>The address of a call of the graphics library; 0 where it has none.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_GL_GetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint FindDeviceCall(string name);

    /// <summary>The whole screen that a window lies on.</summary>
    public static Microsoft.Xna.Framework.Rectangle ScreenOf(nint window)
    {
        _ = GetDisplayBounds(Math.Max(0, GetWindowDisplay(window)), out var area);
        return new(area.X, area.Y, area.Width, area.Height);
    }

    /// <summary>The part of the first screen that no bars of the system cover.</summary>
    public static Microsoft.Xna.Framework.Point RoomOnScreen() => GetUsableBounds(0, out var area) == 0 ? new(area.Width, area.Height) : default;

    /// <summary>How far the frame of a window reaches beyond its upper left corner, as far as the library knows.</summary>
    public static Microsoft.Xna.Framework.Point FrameOf(nint window) => GetFrame(window, out var top, out var left, out _, out _) == 0 ? new(left, top) : default;

    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int ShowMessage(uint kind, string title, string text, nint window);

    /// <summary>Lets the screen go dark and lock by itself, or keeps it awake, as the library does from the start.</summary>
    public static void LetScreenRest(bool mayRest)
    {
        if (mayRest) EnableScreenSaver();
        else DisableScreenSaver();
    }

    public static bool IsMinimised(nint window) => (GetWindowFlags(window) & Minimised) != 0;

    /// <summary>Lights up the window in the taskbar until the player comes back to it. A system's own library may be too old for that.</summary>
    public static void Flash(nint window)
    {
        try
        {
            _ = FlashWindow(window, UntilFocused);
        }
        catch (EntryPointNotFoundException)
        {
        }
    }

    [LibraryImport(Library, EntryPoint = "SDL_FlashWindow")]
    private static partial int FlashWindow(nint window, int operation);

    [LibraryImport(Library, EntryPoint = "SDL_EnableScreenSaver")]
    private static partial void EnableScreenSaver();

    [LibraryImport(Library, EntryPoint = "SDL_DisableScreenSaver")]
    private static partial void DisableScreenSaver();

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint TakeClipboardText();

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowDisplayIndex")]
    private static partial int GetWindowDisplay(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayBounds")]
    private static partial int GetDisplayBounds(int display, out Area area);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static partial int GetUsableBounds(int display, out Area area);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowBordersSize")]
    private static partial int GetFrame(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    private static partial uint GetWindowFlags(nint window);

    private static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library) return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.TryLoad(file, assembly, path, out var handle) ? handle : 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct Area(int X, int Y, int Width, int Height);
}
