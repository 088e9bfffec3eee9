/*
 * Tests the keys under which made content is kept: a key must change with whatever the content is
 * made from, and with nothing else. One test builds a tiny source tree in a temporary folder,
 * edits one file and compares the keys from before and after. Another walks the real source tree,
 * from the types that make contents to the types they use, and looks for files that the declared
 * sources leave out. The rest cover pictures, whose key follows what is drawn, and compiled code
 * that no longer matches its sources.
 */
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using GameLib.AssetBuilder.Sounds;
using SkiaSharp;

namespace GameLib.Tests;

public sealed class ContentKeysTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each row of a theory, so a row starts with an empty folder
    /// and can't see what another has written.
    /// </summary>
    private readonly string root = Directory.CreateTempSubdirectory("encore-keys").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Theory]
    [InlineData("src/AssetBuilder/Sounds/Drum.cs", "code", true)]
    [InlineData("src/AssetBuilder/Sounds.cs", "code", false)]
    [InlineData("src/AssetBuilder/Levels/Grid.cs", "code", false)]
    [InlineData("assets/tables/a.rows.csv", "1,2", true)]
    [InlineData("assets/tables/b.rows.csv", "1,2", false)]
    [InlineData("src/Engine/Assets/Bundle.cs", "other code", true)]
    [InlineData("src/Engine/Assets/Bundle.cs", "/// <summary>Other words.</summary>\ncode", false)]
    [InlineData("Directory.Packages.props", "SkiaSharp 1\nOther 2", false)]
    [InlineData("Directory.Packages.props", "SkiaSharp 2\nOther 1", true)]
    public void OnlyWhatDependsOnAFileIsMadeAgain(string file, string after, bool changes)
    {
        // The version lines stand for two packages. Raising SkiaSharp must change the key, while
        // raising Other must not, so the key can't simply take in the whole file.
        Write("Directory.Packages.props", "SkiaSharp 1\nOther 1");
        Write("src/Engine/Assets/Bundle.cs", "// Words.\ncode");
        var before = Key();
        Write(file, after);
        Assert.Equal(changes, before != Key());

        // A new SourceKeys is made for both calls, so nothing that the first one has read can hide
        // the edit.
        string Key() => new SourceKeys(root).Of("src/AssetBuilder/Sounds", "assets/tables/a.rows.csv");
    }

    /// <summary>
    /// Contents are made anew when their key changes. If the key left out some of the code that makes them, they would stay as they were
    /// when that code changes, and differ between machines.
    /// </summary>
    [Fact]
    public void KeysChangeWithAllCodeThatTheirContentIsMadeBy()
    {
        var tree = ContentBuild.FindRoot();
        var assets = Path.Combine(tree, "assets");
        // Files are found by folder and by name up to the first dot, so that a type split over
        // Foo.cs and Foo.Bar.cs yields both. src/AssetBuilder/Sounds/Drum.cs is found under
        // (Sounds, Drum), and whatever lies in src/Engine under Engine.
        var files = Directory.EnumerateFiles(Path.Combine(tree, "src"), "*.cs", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(tree, file).Replace(Path.DirectorySeparatorChar, '/'))
            .Where(static file => file.StartsWith("src/AssetBuilder/") || file.StartsWith("src/Engine/"))
            .ToLookup(static file => (file.Split('/') is [_, "AssetBuilder", var folder, ..] ? folder : "Engine", Path.GetFileName(file).Split('.')[0]));
        (Type Maker, string[] MadeFrom)[] contents =
        [
            .. Contents.Bodies(assets).Select(static body => (body.AddTo.Method.DeclaringType!, body.MadeFrom)),
            (typeof(GameSounds), Contents.SoundsMadeFrom),
            .. Contents.Texts(assets).Select(static text => (text.Make.Method.DeclaringType!, Contents.TextsMadeFrom)),
        ];

        // A declared path that has been renamed or misspelt would cover nothing, so it is reported
        // by itself first.
        Assert.DoesNotContain(contents.SelectMany(static content => content.MadeFrom), path => !Path.Exists(Path.Combine(tree, path)));
        Assert.Empty((
            from content in contents.DistinctBy(static content => (content.Maker, string.Join(' ', content.MadeFrom)))
            from file in UsedBy(content.Maker)
            where !SourceKeys.IsAmong(content.MadeFrom, file)
            select $"{TypeUses.Outermost(content.Maker).Name}: {file}").Distinct());

        HashSet<string> UsedBy(Type maker)
        {
            var used = new HashSet<string>();
            var open = new Queue<Type>([TypeUses.Outermost(maker)]);
            while (open.TryDequeue(out var type))
            {
                // Where keeps just the files that weren't in the set yet. A type met again
                // therefore has no parts and ends its branch, which lets the walk finish although
                // types use each other in circles. Files of another assembly are noted, but the
                // types they use aren't followed.
                var parts = files[(type.Namespace?.Split('.')[^1] ?? "", type.Name.Split('`')[0])].Where(used.Add).ToArray();
                // The code that packs contents uses all code that makes them, so it isn't followed.
                if (parts.Length == 0 || type.Assembly != maker.Assembly || parts[0].StartsWith("src/AssetBuilder/Build/")) continue;
                foreach (var next in TypeUses.Of(type)) open.Enqueue(next);
            }
            return used;
        }
    }

    [Fact]
    public void PicturesAreMadeAgainWhenTheyAreDrawnOtherwise()
    {
        PictureSource Dot(float size) => new("b", "dot", 20, 20, canvas => canvas.DrawCircle(10, 10, size, new SKPaint()));

        // Both pictures come from separate delegates, so the key can't rest on which delegate it
        // is given. The next line keeps name and size and changes just the radius.
        Assert.Equal(PictureBundling.Key([Dot(3)]), PictureBundling.Key([Dot(3)]));
        Assert.NotEqual(PictureBundling.Key([Dot(3)]), PictureBundling.Key([Dot(4)]));
        Assert.NotEqual(PictureBundling.Key([Dot(3)]), PictureBundling.Key([Dot(3) with { Border = new SKRectI(1, 1, 1, 1) }]));
    }

    /// <summary>Otherwise content that the old code has made would be kept under the key of the new code.</summary>
    [Fact]
    public void CodeThatWasEditedAfterItWasCompiledIsNoticed()
    {
        var assembly = typeof(SourceKeys).Assembly;
        Assert.Empty(CompiledCode.Changed(assembly, static file => File.Exists(file) ? File.ReadAllBytes(file) : null));
        // One byte in place of Program.cs must be noticed, while a source for which the function
        // returns null isn't reported.
        Assert.Equal(["Program.cs"], CompiledCode.Changed(assembly, file => Path.GetFileName(file) == "Program.cs" ? [1] : null).Select(Path.GetFileName));
    }

    private void Write(string name, string text)
    {
        var path = Path.Combine(root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
