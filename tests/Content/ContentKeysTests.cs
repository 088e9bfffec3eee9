using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.Tests;

public sealed class ContentKeysTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("encore-keys").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Theory]
    [InlineData("src/AssetBuilder/Pictures/Board/Star.cs", false, false, false)]
    [InlineData("src/AssetBuilder/Sounds/Drum.cs", false, true, false)]
    [InlineData("src/AssetBuilder/Levels/Grid.cs", false, false, true)]
    [InlineData("assets/tables/a.rows.csv", false, false, true)]
    [InlineData("src/AssetBuilder/Build/Packer.cs", true, true, true)]
    [InlineData("src/Engine/Assets/Bundle.cs", true, true, true)]
    [InlineData("src/AssetBuilder/obj/Debug/Made.cs", false, false, false)]
    public void OnlyWhatDependsOnAFileIsMadeAgain(string file, bool shared, bool sounds, bool texts)
    {
        Write("Directory.Packages.props", "");
        Write(file, "before");
        var before = new SourceKeys(root);
        Write(file, "after");
        var after = new SourceKeys(root);

        Assert.Equal(
            (shared, sounds, texts),
            (before.Shared != after.Shared, before.Sounds != after.Sounds, before.Texts != after.Texts));
    }

    [Theory]
    [InlineData("src/Engine/Assets/Bundle.cs", "/// <summary>Other words.</summary>\ncode", false)]
    [InlineData("src/Engine/Assets/Bundle.cs", "other code", true)]
    [InlineData("Directory.Packages.props", "SkiaSharp 1\nOther 2", false)]
    [InlineData("Directory.Packages.props", "SkiaSharp 2\nOther 1", true)]
    public void WhatShowsInNothingKeepsTheKey(string file, string after, bool changes)
    {
        Write("Directory.Packages.props", "SkiaSharp 1\nOther 1");
        Write("src/Engine/Assets/Bundle.cs", "// Words.\ncode");
        var before = new SourceKeys(root).Shared;
        Write(file, after);
        Assert.Equal(changes, before != new SourceKeys(root).Shared);
    }

    [Fact]
    public void PicturesAreMadeAgainWhenTheyAreDrawnOtherwise()
    {
        PictureSource Dot(float size) => new("b", "dot", 20, 20, canvas => canvas.DrawCircle(10, 10, size, new SKPaint()));

        Assert.Equal(PictureBundling.Key([Dot(3)]), PictureBundling.Key([Dot(3)]));
        Assert.NotEqual(PictureBundling.Key([Dot(3)]), PictureBundling.Key([Dot(4)]));
        Assert.NotEqual(PictureBundling.Key([Dot(3)]), PictureBundling.Key([Dot(3) with { Border = new SKRectI(1, 1, 1, 1) }]));
    }

    /// <summary>Content made by it would be kept under the key of code that it was not made by.</summary>
    [Fact]
    public void CodeThatWasEditedAfterItWasCompiledIsNoticed()
    {
        var assembly = typeof(SourceKeys).Assembly;
        Assert.Empty(CompiledCode.Changed(assembly, static file => File.Exists(file) ? File.ReadAllBytes(file) : null));
        Assert.Equal(["Program.cs"], CompiledCode.Changed(assembly, file => Path.GetFileName(file) == "Program.cs" ? [1] : null).Select(Path.GetFileName));
    }

    private void Write(string name, string text)
    {
        var path = Path.Combine(root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
