using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace GameLib.Engine;

/// <summary>
/// The few calls to the graphics library that MonoGame doesn't pass on. They are for drivers that draw without a card, where they save a good
/// part of each frame; with a card they do nothing.
/// </summary>
internal static unsafe class DeviceCalls
{
    private const uint RendererName = 0x1F01, PlainTexture = 0x0DE1, BoundTexture = 0x8069, Bytes = 0x1401, RedFirst = 0x1908, BlueFirst = 0x80E1;
    private const uint Drawn = 0x9117;

    /// <summary>How long the marks of <see cref="BeginDrawing"/> are kept: longer than a busy machine lets a thread wait.</summary>
    private const int MarkSeconds = 2;

    /// <summary>
    /// How many marks of <see cref="BeginDrawing"/> are kept at any age: after a pause of the whole program, the driver's threads have not
    /// gone on either.
    /// </summary>
    private const int LatestMarks = 16;

    private static readonly delegate* unmanaged<uint, int, void> bindTexture = (delegate* unmanaged<uint, int, void>)Sdl.FindDeviceCall("glBindTexture");
    private static readonly delegate* unmanaged<uint, int*, void> getNumber = (delegate* unmanaged<uint, int*, void>)Sdl.FindDeviceCall("glGetIntegerv");
    private static readonly delegate* unmanaged<uint, uint, nint> setMark = (delegate* unmanaged<uint, uint, nint>)Sdl.FindDeviceCall("glFenceSync");
    private static readonly delegate* unmanaged<nint, void> removeMark = (delegate* unmanaged<nint, void>)Sdl.FindDeviceCall("glDeleteSync");
    private static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> setLevel =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Sdl.FindDeviceCall("glTexImage2D");

    private static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> setArea =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Sdl.FindDeviceCall("glTexSubImage2D");

    private static readonly delegate* unmanaged<uint, int, uint, uint, void*, void> getLevel =
        (delegate* unmanaged<uint, int, uint, uint, void*, void>)Sdl.FindDeviceCall("glGetTexImage");

    public static bool DrawsWithoutCard { get; } =
        bindTexture != null && getNumber != null && setMark != null && removeMark != null && setLevel != null && setArea != null && getLevel != null && IsWithoutCard();

    private static readonly Queue<(nint Mark, long Time)> marks = [];

    /// <summary>
    /// Lets the driver begin with what it has been told to draw so far, instead of waiting for the rest. Must be called before anything
    /// else that makes it begin: the driver keeps a note of what is done, and may free it while its drawing thread still writes there,
    /// which damages the memory. The mark that is set here keeps the note alive.
    /// </summary>
    public static void BeginDrawing()
    {
        if (!DrawsWithoutCard) return;
        marks.Enqueue((setMark(Drawn, 0), Stopwatch.GetTimestamp()));
        while (marks.Count > LatestMarks && Stopwatch.GetElapsedTime(marks.Peek().Time).TotalSeconds > MarkSeconds) removeMark(marks.Dequeue().Mark);
    }

    /// <summary>Makes another target the one that is drawn on; null for the window.</summary>
    public static void DrawOn(this GraphicsDevice device, RenderTarget2D? target)
    {
        BeginDrawing();
        device.SetRenderTarget(target);
    }

    /// <summary>Must be called before a device goes, and its marks with it.</summary>
    public static void ForgetMarks() => marks.Clear();

    /// <summary>
    /// Makes new textures store blue before red, as windows do. Drivers that draw without a card copy between equal formats two to three
    /// times as fast, but MonoGame always asks for red first. Must be called for each device, before it makes any texture.
    /// </summary>
    public static void PutBlueFirst()
    {
        if (!DrawsWithoutCard) return;
        var call = typeof(GraphicsDevice).Assembly.GetType("MonoGame.OpenGL.GL")!.GetField("TexImage2D", BindingFlags.Static | BindingFlags.NonPublic)!;
        delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> own = &MakeLevel;
        call.SetValue(null, Marshal.GetDelegateForFunctionPointer((nint)own, call.FieldType));
    }

    /// <summary>Fills a part of a texture that has blue first.</summary>
    /// <param name="pixels">
    /// With blue first, too: the driver would take ten times as long to change the order as
    /// <see cref="PutBlueFirst(ReadOnlySpan{uint}, Span{uint})"/>.
    /// </param>
    public static void Fill(int texture, int level, Rectangle area, ReadOnlySpan<uint> pixels)
    {
        var before = Bind(texture);
        fixed (uint* first = pixels) setArea(PlainTexture, level, area.X, area.Y, area.Width, area.Height, BlueFirst, Bytes, first);
        bindTexture(PlainTexture, before);
    }

    /// <summary>Reads the whole of a texture, with blue first.</summary>
    public static void Read(int texture, Span<uint> pixels)
    {
        var before = Bind(texture);
        fixed (uint* first = pixels) getLevel(PlainTexture, 0, BlueFirst, Bytes, first);
        bindTexture(PlainTexture, before);
    }

    /// <summary>Swaps red and blue.</summary>
    /// <param name="pixels">Pixels with red first.</param>
    /// <param name="turned">Receives them with blue first.</param>
    public static void PutBlueFirst(ReadOnlySpan<uint> pixels, Span<uint> turned)
    {
        var order = Vector128.Create((byte)2, 1, 0, 3, 6, 5, 4, 7, 10, 9, 8, 11, 14, 13, 12, 15);
        var i = 0;
        for (; i <= pixels.Length - Vector128<uint>.Count; i += Vector128<uint>.Count)
            Vector128.Shuffle(Vector128.Create(pixels[i..]).AsByte(), order).AsUInt32().CopyTo(turned[i..]);
        for (; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            turned[i] = pixel & 0xFF00FF00 | pixel >> 16 & 0xFF | (pixel & 0xFF) << 16;
        }
    }

    [UnmanagedCallersOnly]
    private static void MakeLevel(uint kind, int level, int colours, int width, int height, int border, uint order, uint part, void* pixels) =>
        setLevel(kind, level, colours, width, height, border, pixels == null && order == RedFirst ? BlueFirst : order, part, pixels);

    /// <returns>The texture that was bound before.</returns>
    private static int Bind(int texture)
    {
        int before;
        getNumber(BoundTexture, &before);
        bindTexture(PlainTexture, texture);
        return before;
    }

    private static bool IsWithoutCard()
    {
        var getText = (delegate* unmanaged<uint, byte*>)Sdl.FindDeviceCall("glGetString");
        return getText != null && Marshal.PtrToStringUTF8((nint)getText(RendererName)) is { } name && name.Contains("llvmpipe", StringComparison.Ordinal);
    }
}
