using System.Diagnostics;
using GameLib.AssetBuilder.Build;
using FontFiles = GameLib.AssetBuilder.Build.FontFiles;

namespace GameLib.Tests;

public sealed class FontFilesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-fonts").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Only fonts whose licence allows it are copied into the game's folder. That folder may still hold others from an earlier build.</summary>
    [Theory]
    [InlineData("NanumSquareRoundB.ttf NotoSansCJK-Bold.ttc malgunbd.ttf msyhbd.ttc", "1-korean.ttf 2-chinese-japanese.ttc")]
    [InlineData("malgunbd.ttf msyhbd.ttc NotoColorEmoji.ttf", "")]
    [InlineData("NanumSquareRoundB.ttf PingFang.ttc", "")]
    public void OnlyWhatMayBePassedOnLiesBesideTheGame(string installed, string taken)
    {
        var (system, game) = (Directory.CreateDirectory(Path.Combine(folder, "system")).FullName, Directory.CreateDirectory(Path.Combine(folder, "game")).FullName);
        foreach (var font in installed.Split(' ')) File.WriteAllText(Path.Combine(system, font), font);
        File.WriteAllText(Path.Combine(game, "1-korean.ttf"), "malgunbd");
        FontFiles.CopyTo(game, Directory.GetFiles(system).ToLookup(static file => Path.GetFileName(file)));
        Assert.Equal(taken, string.Join(' ', Directory.GetFiles(game).Select(Path.GetFileName).Order()));
        if (taken.Length > 0) Assert.Equal("NanumSquareRoundB.ttf", File.ReadAllText(Path.Combine(game, "1-korean.ttf")));
    }

    /// <summary>Whoever has these tests run has all packages, and isn't told to install any again. The script takes the fonts' names out of the sources.</summary>
    [Fact]
    public void WhatIsInstalledIsFound()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var script = Process.Start(new ProcessStartInfo("bash", ["tools/system-packages", "test"]) { WorkingDirectory = ContentBuild.FindRoot(), RedirectStandardError = true })!;
        Assert.Equal("", script.StandardError.ReadToEnd());
    }
}
