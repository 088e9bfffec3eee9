/*
 * Binds OpenAL's native functions and the numbers they take, and keeps no state of its own. Sound
 * needs the calls in order: open a device, create a context on it, make that current, then make
 * sources and sounds, fill the sounds and queue them. Calls that name a source or sound act on the
 * current context, while device calls take their device. Taking down goes the other way round.
 */
using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>The calls to the sound library that MonoGame uses, too. MonoGame alone could neither change the speakers nor tell what is heard.</summary>
internal static unsafe partial class OpenAl
{
    /// <summary>
    /// Playing is an answer to State, while the others are passed as "what" in calls on a source.
    /// </summary>
    public const int Looping = 0x1007, SoundOf = 0x1009, State = 0x1010, Processed = 0x1016, Playing = 0x1012;

    public const int Pitch = 0x1003, Gain = 0x100A;

    /// <summary>Two numbers in seconds: how far the queue has been played, and how long that takes until it is heard.</summary>
    public const int Place = 0x1201;

    /// <summary>
    /// Both mean 16-bit samples, so a quarter of a second of stereo at 44100 Hz takes 11025 * 2 * 2
    /// = 44100 bytes.
    /// </summary>
    public const int Mono = 0x1101, Stereo = 0x1103;

    public const int Connected = 0x313, HasLimiter = 0x199A;

    /// <summary>The names of all devices, the default one first. Asked for the default alone (0x1012), the library may give an outdated answer.</summary>
    public const int Devices = 0x1013;

    /// <summary>The device's own time, in nanoseconds.</summary>
    public const int Time = 0x1600;

    /// <summary>The device's delay, in nanoseconds.</summary>
    public const int Delay = 0x1601;

    private const string Library = "openal";

    [LibraryImport(Library, EntryPoint = "alcOpenDevice")]
    public static partial nint OpenDevice(nint name);

    [LibraryImport(Library, EntryPoint = "alcCloseDevice")]
    public static partial byte CloseDevice(nint device);

    [LibraryImport(Library, EntryPoint = "alcDevicePauseSOFT")]
    public static partial void Hold(nint device);

    [LibraryImport(Library, EntryPoint = "alcDeviceResumeSOFT")]
    public static partial void GoOn(nint device);

    /// <summary>
    /// The wishes are pairs of name and value, closed by a single 0.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcCreateContext")]
    public static partial nint CreateContext(nint device, ReadOnlySpan<int> wishes);

    [LibraryImport(Library, EntryPoint = "alcMakeContextCurrent")]
    public static partial byte UseContext(nint context);

    [LibraryImport(Library, EntryPoint = "alcDestroyContext")]
    public static partial void DestroyContext(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    public static partial void Ask(nint device, int what, int size, out int answer);

    [LibraryImport(Library, EntryPoint = "alcGetInteger64vSOFT")]
    public static partial void Ask(nint device, int what, int size, out long answer);

    [LibraryImport(Library, EntryPoint = "alGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Find(string name);

    /// <summary>
    /// The text belongs to the library and must not be freed. For Devices it holds several names,
    /// each ended by a zero byte, with an empty name after the last.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alcGetString")]
    public static partial nint GetText(nint device, int what);

    /// <summary>
    /// Reading the error also clears it, so an older one must be taken before the call that is to
    /// be checked.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alGetError")]
    public static partial int TakeError();

    [LibraryImport(Library, EntryPoint = "alGenSources")]
    public static partial void MakeSources(int count, out uint source);

    [LibraryImport(Library, EntryPoint = "alSourcei")]
    public static partial void Set(uint source, int what, int value);

    [LibraryImport(Library, EntryPoint = "alSourcef")]
    public static partial void Set(uint source, int what, float value);

    [LibraryImport(Library, EntryPoint = "alGetSourcei")]
    public static partial void Ask(uint source, int what, out int answer);

    /// <summary>
    /// Place writes two doubles, so the pointer needs room for both.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alGetSourcedvSOFT")]
    public static partial void Ask(uint source, int what, double* answers);

    /// <summary>
    /// A paused source goes on from its place, but one that is already playing starts again from
    /// the beginning.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alSourcePlay")]
    public static partial void Play(uint source);

    [LibraryImport(Library, EntryPoint = "alSourcePause")]
    public static partial void Pause(uint source);

    [LibraryImport(Library, EntryPoint = "alSourceStop")]
    public static partial void Stop(uint source);

    [LibraryImport(Library, EntryPoint = "alSourceQueueBuffers")]
    public static partial void Queue(uint source, int count, in uint sound);

    /// <summary>
    /// Only sounds that have been played to their end can be taken off, so Processed is to be asked
    /// first.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alSourceUnqueueBuffers")]
    public static partial void Unqueue(uint source, int count, out uint sound);

    [LibraryImport(Library, EntryPoint = "alGenBuffers")]
    public static partial void MakeSounds(int count, out uint sound);

    [LibraryImport(Library, EntryPoint = "alDeleteBuffers")]
    public static partial void DeleteSounds(int count, in uint sound);

    /// <summary>
    /// The library copies the samples, so the caller can reuse the memory at once. The size is in
    /// bytes.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "alBufferData")]
    public static partial void Fill(uint sound, int format, ReadOnlySpan<byte> samples, int size, int rate);
}
