using System.Diagnostics;
using System.Text.Json;
using GameLib.AssetBuilder.Pictures;
using GameLib.AssetBuilder.Sounds;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Makes the installed bundles and their version list. A bundle is made again only when something that it is made
/// from has changed: the record of the last build knows the key of each.
/// </summary>
public sealed class ContentBuild(string root, string output, BundleCache cache)
{
    private const string PlatformBundle = "android";
    private const string VersionFile = "version.json";

    /// <summary>Limits how many bundles are made at once: most keep all cores busy by themselves, and each needs much memory.</summary>
    private static readonly ParallelOptions few = new() { MaxDegreeOfParallelism = 4 };

    private readonly string bundles = Path.Combine(output, "bundles");
    private readonly string record = Path.Combine(output, "built.json");

    private sealed record Recipe(string Name, string[] MadeFrom, string Key, Func<byte[]> Make);

    private sealed record Built(string Key, uint Crc, long Size);

    private sealed record VersionList(long Version, int Format, IEnumerable<InstalledFile> Items);

    /// <summary>The command <c>build --out DIR</c>.</summary>
    public static int Run(string[] args)
    {
        if (args is not ["--out", var output])
        {
            Console.Error.WriteLine("usage: AssetBuilder build --out DIR");
            return 2;
        }
        try
        {
            new ContentBuild(FindRoot(), output, BundleCache.OfUser()).Run();
            return 0;
        }
        catch (Exception e)
        {
            Exception[] mistakes = [.. Mistakes(e)];
            foreach (var mistake in mistakes.Where(static mistake => mistake is not SourceException)) Console.Error.WriteLine(mistake);
            // The short messages come last, where they are read first. Several bundles may have failed for the same reason, which is told only once.
            foreach (var message in mistakes.Select(Message).Distinct()) Console.Error.WriteLine(message);
            return 1;
        }
    }

    public void Run()
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(bundles);
        var last = ReadRecord();
        var keys = new SourceKeys(root);
        RefuseOldCode();
        var recipes = Recipes(keys);
        var built = new SortedDictionary<string, Built>(StringComparer.Ordinal);
        var made = 0;
        Parallel.ForEach(recipes, few, recipe =>
        {
            if (!last.TryGetValue(recipe.Name, out var result) || result.Key != recipe.Key || !IsWhole(recipe.Name, result))
            {
                var file = cache.Get(recipe.Name, recipe.Key, () =>
                {
                    Interlocked.Increment(ref made);
                    var bundle = recipe.Make();
                    // If the sources have changed meanwhile, the bundle would be cached under the key of the old ones.
                    return new SourceKeys(root).Of(recipe.MadeFrom) == keys.Of(recipe.MadeFrom)
                        ? bundle : throw new InvalidOperationException("The sources have changed while content was made from them. Build again.");
                });
                AtomicFile.Write(Path.Combine(bundles, recipe.Name), file);
                result = new Built(recipe.Key, Bundle.Read(file).Crc, file.Length);
            }
            lock (built)
            {
                built[recipe.Name] = result;
                if (made > 0) Tell(built.Count, recipes.Count);
            }
        });

        if (made > 0) cache.Trim();
        foreach (var file in Directory.EnumerateFiles(bundles))
            if (!built.ContainsKey(Path.GetFileName(file))) File.Delete(file);
        FontFiles.CopyTo(Path.Combine(output, "fonts"));
        AtomicFile.Write(record, JsonSerializer.SerializeToUtf8Bytes(built));
        var list = new VersionList(SourceVersion.Of(root), Bundle.Format, built.Select(bundle => new InstalledFile(bundle.Key, bundle.Value.Crc, bundle.Value.Size)));
        AtomicFile.Write(Path.Combine(bundles, VersionFile), JsonSerializer.SerializeToUtf8Bytes(list));
        Console.WriteLine($"Pictures and music are ready: {made} made in {clock.Elapsed.TotalSeconds:0.0} s");
    }

    /// <summary>Prints how many bundles are done, over the last number. If the output goes to a file, it prints only ten numbers in all.</summary>
    private static void Tell(int done, int all)
    {
        var count = $"Pictures and music: {done} of {all}";
        if (!Console.IsOutputRedirected) Console.Write(count + '\r');
        else if (done * 10 / all > (done - 1) * 10 / all) Console.WriteLine(count);
    }

    internal static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Encore.slnx"))) folder = Path.GetDirectoryName(folder);
        return folder ?? throw new InvalidOperationException("The builder runs inside the source tree only.");
    }

    private static IEnumerable<Exception> Mistakes(Exception e) => e switch
    {
        AggregateException several => several.Flatten().InnerExceptions.SelectMany(Mistakes),
        TypeInitializationException { InnerException: { } reason } => Mistakes(reason),
        _ => [e],
    };

    private static string Message(Exception mistake) => mistake is SourceException ? mistake.Message : $"AssetBuilder : error CONTENT: {mistake.Message}";

    /// <summary>
    /// Throws if this program's code has been edited since it was compiled. The keys are taken from the code on the disk, and must fit what
    /// the program makes.
    /// </summary>
    private void RefuseOldCode()
    {
        string[] changed = [.. CompiledCode.Changed(typeof(ContentBuild).Assembly, Read), .. CompiledCode.Changed(typeof(BundleWriter).Assembly, Read)];
        if (changed.Length == 0) return;
        // The program is newer than the edited files, so without a new date the next build wouldn't compile them.
        foreach (var file in changed) File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        throw new SourceException(changed[0], 1, "The file has changed while it was compiled. Build again.");

        // A program that was built in another folder names the files there.
        byte[]? Read(string file) => file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    private List<Recipe> Recipes(SourceKeys keys)
    {
        var pictures = Contents.Pictures().ToLookup(picture => picture.Bundle);
        var sounds = Contents.Sounds().ToLookup(sound => sound.Bundle);
        var texts = Contents.Texts(Path.Combine(root, "assets")).ToLookup(text => text.Bundle);
        var bodies = Contents.Bodies(Path.Combine(root, "assets")).ToLookup(body => body.Bundle);
        string[] names = [.. pictures.Select(p => p.Key).Concat(sounds.Select(s => s.Key)).Concat(texts.Select(t => t.Key)).Concat(bodies.Select(b => b.Key)).Distinct()];
        if (names.FirstOrDefault(name => !BundleName.IsValid(name) || name is PlatformBundle or VersionFile) is { } wrong)
            throw new InvalidOperationException($"No bundle can be named {wrong}");

        return
        [
            .. names.Select(name => Recipe(name, PictureBundling.Key(pictures[name]), () => Make([.. pictures[name]], [.. sounds[name]], texts[name], bodies[name]))),
            Recipe(PlatformBundle, string.Join(' ', names), () => MakeManifest(names)),
        ];

        Recipe Recipe(string name, string drawn, Func<byte[]> make)
        {
            string[] madeFrom = [.. sounds.Contains(name) ? Contents.SoundsMadeFrom : [], .. texts.Contains(name) ? Contents.TextsMadeFrom : [],
                .. bodies[name].SelectMany(static body => body.MadeFrom)];
            return new(name, madeFrom, SourceKeys.Combine(keys.Of(madeFrom), drawn), make);
        }
    }

    private static byte[] Make(IReadOnlyList<PictureSource> pictures, IReadOnlyList<SoundSource> sounds, IEnumerable<TextSource> texts, IEnumerable<BodySource> bodies)
    {
        var bundle = new BundleWriter();
        bundle.AddPictures(pictures);
        bundle.AddSounds(sounds);
        foreach (var text in texts) bundle.AddText(text.Name, text.Make());
        foreach (var body in bodies) body.AddTo(bundle);
        return bundle.ToArray();
    }

    /// <summary>Each bundle holds all that it needs, so its list of dependencies is empty.</summary>
    private static byte[] MakeManifest(IEnumerable<string> names)
    {
        var manifest = new AssetBundleManifest { Dependencies = names.ToDictionary(name => name, _ => Array.Empty<string>()) };
        var bundle = new BundleWriter();
        bundle.AddText(AssetBundleManifest.AssetName, JsonSerializer.Serialize(manifest));
        return bundle.ToArray();
    }

    private bool IsWhole(string name, Built result)
    {
        var path = Path.Combine(bundles, name);
        if (new FileInfo(path) is not { Exists: true } file || file.Length != result.Size) return false;
        try
        {
            return Bundle.Open(path).Crc == result.Crc;
        }
        catch (BundleException)
        {
            return false;
        }
    }

    private Dictionary<string, Built> ReadRecord()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, Built>>(File.ReadAllBytes(record)) ?? [];
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return [];
        }
    }
}
