/*
 * Checks that the notices file names each package the game ships with and repeats its licence
 * texts. The packages come from the dependency list of the built game, and the licences from the
 * local NuGet folder, so both have to be there before the test runs. Plain turns each run of white
 * space into one space on both sides, so different line breaks don't matter.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

/// <summary>Whoever passes the game on passes on the works of others, whose licences ask for their names and texts.</summary>
public sealed partial class NoticesTests
{
    private static readonly string notices = Plain(File.ReadAllText(Path.Combine(ContentBuild.FindRoot(), "THIRD-PARTY-NOTICES.txt")));

    private static readonly string packages =
        Environment.GetEnvironmentVariable("NUGET_PACKAGES") ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".nuget", "packages");

    /// <summary>The libraries of .NET itself are left out. They have notices of their own, which are copied into each folder.</summary>
    [Fact]
    public void EveryLibraryOfTheGameHasItsNotice()
    {
        using var list = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory.Replace("/tests/bin/", "/src/Game/bin/"), "Encore.deps.json")));
        var found = 0;
        foreach (var package in list.RootElement.GetProperty("targets").EnumerateObject().SelectMany(static system => system.Value.EnumerateObject()))
        {
            // Packages that bring neither managed nor native files to run are passed over.
            if (!package.Value.TryGetProperty("runtime", out _) && !package.Value.TryGetProperty("native", out _)) continue;
            var about = list.RootElement.GetProperty("libraries").GetProperty(package.Name);
            if (about.GetProperty("type").GetString() != "package") continue;
            found++;
            var name = package.Name.Split('/')[0];
            // The name has to stand alone: "Foo.Bar" doesn't count as a notice for "Foo", but
            // "Foo." at the end of a sentence does.
            Assert.True(Regex.IsMatch(notices, $@"(?<![\w.]){Regex.Escape(name)}(?!\w|\.\w)"), $"{name} has no notice.");
            foreach (var licence in Directory.GetFiles(Path.Combine(packages, about.GetProperty("path").GetString()!), "LICENSE*"))
            {
                // Paragraphs are looked up singly, so they may stand apart in the notices.
                foreach (var paragraph in Regex.Split(File.ReadAllText(licence), @"\n\s*\n"))
                    Assert.Contains(Plain(paragraph), notices);
            }
        }
        // Without this, a list that yields no packages would pass.
        Assert.True(found > 15, $"Only {found} packages were found.");
    }

    private static string Plain(string text) => Spaces.Replace(text, " ").Trim();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces { get; }
}
