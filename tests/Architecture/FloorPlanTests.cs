using System.Runtime.CompilerServices;

namespace GameLib.Tests;

/// <summary>Each subject of the game knows only those before it, so that none is understood only together with all others.</summary>
public sealed class FloorPlanTests
{
    /// <summary>The namespaces below GameLib, from the lowest to the highest. Those of one floor may know each other.</summary>
    private static readonly string[][] floors =
    [
        ["Foundation"], ["Net"], ["Player"], ["Menu"], ["Avatar"], ["PlayScreen"], ["Live"],
        ["Progression", "Shops", "Missions", "Packs", "Inbox", "Competition", "Social", "Tutorial", "Pvp"],
        ["App"],
    ];

    [Fact]
    public void NoSubjectKnowsOneAboveIt() => Assert.Empty(
        from type in typeof(GameInfo).Assembly.GetTypes()
        where type.DeclaringType == null && FloorOf(type) >= 0
        from used in TypeUses.Of(type)
        where FloorOf(type) < FloorOf(used)
        select $"{type} knows {used}");

    /// <summary>A library has one namespace. Where it is divided into subjects, each of their folders has one.</summary>
    [Fact]
    public void ANamespaceIsItsFolder()
    {
        var wrong =
            from file in Directory.EnumerateFiles(Source(), "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(Source(), file).Split(Path.DirectorySeparatorChar)
            where path[1] is not ("bin" or "obj") && path.Length > 2
            let own = path[0] switch { "Game" => $"GameLib.{path[1]}", "AssetBuilder" => $"GameLib.AssetBuilder.{path[1]}", _ => $"GameLib.{path[0]}" }
            let told = File.ReadLines(file).FirstOrDefault(static line => line.StartsWith("namespace "))
            where told != $"namespace {own};"
            select $"{string.Join('/', path)}: {told}";
        Assert.Empty(wrong);
        Assert.Empty(Directory.EnumerateDirectories(Path.Combine(Source(), "Game")).Select(Path.GetFileName).Except([.. floors.SelectMany(static floor => floor), "bin", "obj"]));
    }

    private static int FloorOf(Type type) => Array.FindIndex(floors, floor => floor.Any(subject => type.Namespace == $"GameLib.{subject}"));

    private static string Source([CallerFilePath] string here = "") => Path.GetFullPath("../../../src", here);
}
