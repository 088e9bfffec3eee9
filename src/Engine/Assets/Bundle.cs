using System.Collections.Concurrent;
using System.Drawing;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace GameLib.Engine;

/// <summary>
/// An opened bundle: pictures, sounds, texts and data by name. Pixels and samples are unpacked when they are first used.
/// </summary>
public sealed class Bundle
{
    /// <summary>The version of what is packed: raised whenever older games couldn't use new bundles, because of their format or their contents.</summary>
    public const int Format = 2;

    private const int MaxPageSize = 8192;

    private static readonly JsonSerializerOptions objectOptions = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
    };

    private readonly string file;
    private readonly BundleContent content;
    private readonly PicturePage[] pages;
    private readonly Dictionary<string, Picture> pictures = [];
    private readonly Dictionary<string, SoundClip> sounds = [];
    private readonly Dictionary<string, string> texts = [];
    private readonly Dictionary<string, string> data = [];
    private readonly ConcurrentDictionary<(Type, string), object> bodies = [];

    /// <param name="file">The bundle's name in the log.</param>
    private Bundle(string file, BundleContent content, BundleIndex index)
    {
        this.file = file;
        this.content = content;
        pages = [.. index.Pages.Select(CreatePage)];
        foreach (var entry in index.Pictures) Add(pictures, entry.Name, CreatePicture(entry));
        for (var i = 0; i < index.Sounds.Count; i++) Add(sounds, index.Sounds[i].Name, CreateSound(index.Sounds[i], BundleIndex.SoundPath(i)));
        for (var i = 0; i < index.Texts.Count; i++) Add(texts, index.Texts[i], BundleIndex.TextPath(i));
        for (var i = 0; i < index.Data.Count; i++) Add(data, index.Data[i], BundleIndex.DataPath(i));
    }

    /// <summary>The CRC-32 of everything in the bundle, unpacked.</summary>
    public uint Crc => content.Crc;

    /// <summary>
    /// Opens the same bundle again without reading through the file, which would take longer than a frame. Null for a bundle that was read
    /// into memory.
    /// </summary>
    public Func<Bundle>? Again { get; private set; }

    /// <summary>Opens a bundle file.</summary>
    /// <param name="path">The file.</param>
    /// <param name="crc">The checksum that it must have; 0 for any.</param>
    /// <param name="isLasting">
    /// Whether the file stays unchanged while the program runs, so that its parts can be read when they are needed. Otherwise it is read
    /// into memory whole, and can be replaced at any time.
    /// </param>
    /// <exception cref="BundleException">The file is missing, damaged or has another checksum.</exception>
    public static Bundle Open(string path, uint crc = 0, bool isLasting = false)
    {
        try
        {
            var content = isLasting ? BundleContent.Of(path) : new BundleContent(File.ReadAllBytes(path));
            var (name, index) = (Path.GetFileName(path), ReadIndex(content, crc));
            return isLasting ? Make() : new Bundle(name, content, index);

            Bundle Make() => new(name, content, index) { Again = Make };
        }
        catch (Exception e) when (e is BundleException or IOException or UnauthorizedAccessException)
        {
            throw new BundleException($"Bundle {Path.GetFileName(path)}: {e.Message}", e);
        }
    }

    /// <summary>Opens a bundle from the bytes of its file.</summary>
    public static Bundle Read(byte[] file, uint crc = 0)
    {
        var content = new BundleContent(file);
        return new Bundle("in memory", content, ReadIndex(content, crc));
    }

    /// <summary>Unpacks everything once to make sure that it is whole, as a file that has just been downloaded needs.</summary>
    /// <exception cref="BundleException">Some of it is damaged.</exception>
    public void Verify() => content.Verify();

    /// <summary>Marks all pictures as never drawn, so that they stay packed, and returns this bundle.</summary>
    public Bundle Unseen()
    {
        foreach (var page in pages) page.IsUnseen = true;
        if (Again is { } make) Again = () => make().Unseen();
        return this;
    }

    /// <summary>Begins to unpack all pictures on the other cores, before a screen full of them opens.</summary>
    public Task Prepare() => Task.WhenAll(pages.Select(static page => page.Prepare()));

    /// <summary>
    /// The asset of that name and type, or null. <typeparamref name="T"/> is <see cref="Picture"/>, <see cref="SoundClip"/>,
    /// string for a text, byte[] for raw data, or any class of the caller's whose fields a JSON text fills.
    /// Pictures, sounds and what belongs to bodies (<see cref="Model"/>, <see cref="Surface"/>, <see cref="RigSkeleton"/>,
    /// <see cref="MotionClip"/>) are the same object every time; bodies may be loaded on any thread.
    /// </summary>
    public T? Load<T>(string name) where T : class
    {
        if (typeof(T) == typeof(Picture)) return pictures.GetValueOrDefault(name) as T;
        if (typeof(T) == typeof(SoundClip)) return sounds.GetValueOrDefault(name) as T;
        if (typeof(T) == typeof(byte[])) return data.TryGetValue(name, out var path) ? content.Read(path) as T : null;
        if (BodyData.Find(typeof(T)) is { } kind) return LoadBody(name, kind) as T;
        if (!texts.TryGetValue(name, out var textPath)) return null;

        var text = content.Read(textPath);
        return typeof(T) == typeof(string) ? Encoding.UTF8.GetString(text) as T
            : Parse(name, text, static text => JsonSerializer.Deserialize<T>(text, objectOptions));
    }

    /// <summary>Reads a text of the bundle as an object, with a JSON reader generated at build time.</summary>
    public T? Load<T>(string name, JsonTypeInfo<T> reader) where T : class =>
        texts.TryGetValue(name, out var path) ? Parse(name, content.Read(path), text => JsonSerializer.Deserialize(text, reader)) : null;

    /// <summary>Every asset of a type, in the order of the bundle. <see cref="Load"/> lists the types.</summary>
    public T[] LoadAll<T>() where T : class => [.. Names<T>().Select(name => Load<T>(name)!)];

    public IReadOnlyCollection<string> Names<T>() where T : class =>
        typeof(T) == typeof(Picture) ? pictures.Keys
        : typeof(T) == typeof(SoundClip) ? sounds.Keys
        : typeof(T) == typeof(byte[]) ? data.Keys
        : BodyData.Find(typeof(T)) is { } kind ? [.. data.Keys.Where(name => name.EndsWith(kind.Ending, StringComparison.Ordinal)).Select(name => name[..^kind.Ending.Length])]
        : texts.Keys;

    /// <summary>Frees the device's copies of this bundle's pictures, sounds and bodies, even of those still in use. They are made again when needed.</summary>
    public void ReleaseAssets()
    {
        foreach (var page in pages)
        {
            page.ReleasePixels();
            page.DeviceTexture?.Dispose();
            page.DeviceTexture = null;
        }
        foreach (var sound in sounds.Values)
        {
            sound.ReleaseSamples();
            sound.DeviceSound?.Dispose();
            sound.DeviceSound = null;
        }
        foreach (var mesh in bodies.Values.OfType<Model>().SelectMany(static model => model.Meshes))
        {
            mesh.DeviceMesh?.Dispose();
            mesh.DeviceMesh = null;
        }
    }

    private object? LoadBody(string name, BodyData kind) =>
        bodies.TryGetValue((kind.Type, name), out var loaded) ? loaded
        : data.TryGetValue(name + kind.Ending, out var path)
            ? bodies.GetOrAdd((kind.Type, name), kind.Read(content.Read(path), pictures.GetValueOrDefault))
            : null;

    private T? Parse<T>(string name, byte[] text, Func<byte[], T?> read) where T : class
    {
        try
        {
            return read(text);
        }
        catch (JsonException e)
        {
            throw new BundleException($"{name} is no {typeof(T).Name}: {e.Message}", e) { Bundle = file };
        }
    }

    private static void Add<T>(Dictionary<string, T> assets, string name, T asset)
    {
        if (!assets.TryAdd(name, asset)) throw new BundleException($"two assets are named {name}");
    }

    /// <summary>A damaged picture or sound is left blank, so that it doesn't end the game.</summary>
    private void ReadOrBlank(string path, Span<byte> bytes)
    {
        try
        {
            content.Read(path, bytes);
        }
        catch (BundleException e)
        {
            Log.Error($"Part of bundle {file} stays empty: {e.Message}");
            bytes.Clear();
        }
    }

    private static BundleIndex ReadIndex(BundleContent content, uint crc)
    {
        if (crc != 0 && crc != content.Crc) throw new BundleException($"checksum {content.Crc} in place of {crc}");
        try
        {
            var index = JsonSerializer.Deserialize(content.Read(BundleIndex.EntryName), BundleIndexJson.Default.BundleIndex);
            if (index is not { IsWhole: true }) throw new BundleException("damaged index");
            return index.Format == Format ? index : throw new BundleException($"unknown format {index.Format}");
        }
        catch (JsonException e)
        {
            throw new BundleException($"damaged index: {e.Message}", e);
        }
    }

    private PicturePage CreatePage(BundleIndex.PageEntry entry, int i)
    {
        var path = BundleIndex.PagePath(i);
        if (entry.Width is < 1 or > MaxPageSize || entry.Height is < 1 or > MaxPageSize || content.Length(path) != 4L * entry.Width * entry.Height)
            throw new BundleException($"page {i} has a wrong size");
        return new PicturePage(entry.Width, entry.Height, pixels =>
        {
            ReadOrBlank(path, pixels);
            RowChanges.Undo(pixels, 4 * entry.Width);
        });
    }

    private Picture CreatePicture(BundleIndex.PictureEntry entry)
    {
        var region = new Rectangle(entry.X, entry.Y, entry.Width, entry.Height);
        if (entry.Page < 0 || entry.Page >= pages.Length || !(entry.Scale > 0) || region.Width < 1 || region.Height < 1
            || !new Rectangle(0, 0, pages[entry.Page].Width, pages[entry.Page].Height).Contains(region))
        {
            throw new BundleException($"picture {entry.Name} lies outside its page");
        }
        return new Picture(entry.Name, pages[entry.Page], region)
        {
            Scale = entry.Scale,
            Pivot = new(entry.PivotX, entry.PivotY),
            Border = entry.Border,
        };
    }

    private SoundClip CreateSound(BundleIndex.SoundEntry entry, string path)
    {
        if (entry.Channels is not (1 or 2) || entry.SampleRate is < 8000 or > 48000)
            throw new BundleException($"sound {entry.Name} has an unknown form");
        if (entry.Frames > 0) return CreateMusic(entry, path);
        var frames = (int)(content.Length(path) / (2 * entry.Channels));
        return new SoundClip(entry.Name, entry.Channels, entry.SampleRate, frames, ReadSamples);

        byte[] ReadSamples()
        {
            var samples = new byte[content.Length(path)];
            ReadOrBlank(path, samples);
            return CurveChanges.Undo(samples, entry.Channels);
        }
    }

    private SoundClip CreateMusic(BundleIndex.SoundEntry entry, string path)
    {
        return new SoundClip(entry.Name, entry.Channels, entry.SampleRate, entry.Frames, ReadWhole) { Open = Open };

        MusicReader Open() => new(content.Read(path), entry.Channels, entry.Frames);

        byte[] ReadWhole()
        {
            var samples = new byte[entry.Frames * entry.Channels * sizeof(short)];
            Open().Read(samples, isLooping: false);
            return samples;
        }
    }
}
