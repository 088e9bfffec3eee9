using System.Runtime.CompilerServices;

namespace GameLib.Tests;

/// <summary>Each folder of the game knows only those before it, so that none is understood only together with all others.</summary>
public sealed class FloorPlanTests
{
    /// <summary>From the lowest to the highest. Folders of one floor may know each other.</summary>
    private static readonly string[][] floors =
    [
        ["Foundation"], ["Net"], ["Player"], ["Menu"], ["Avatar"], ["PlayScreen"], ["Live"],
        ["Progression", "Shops", "Missions", "Packs", "Inbox", "Competition", "Social", "Tutorial", "Pvp"],
        ["App", "DevTools"],
    ];

    [Fact]
    public void NoFolderKnowsOneAboveIt()
    {
        var folders = Folders();
        var upward =
            from type in typeof(GameInfo).Assembly.GetTypes()
            where type.DeclaringType == null && folders.ContainsKey(FileOf(type))
            from used in TypeUses.Of(type)
            where folders.ContainsKey(FileOf(used)) && FloorOf(type) < FloorOf(used)
            select $"{folders[FileOf(type)]}/{type.Name} knows {folders[FileOf(used)]}/{used.Name}";
        Assert.Empty(upward);

        int FloorOf(Type type) => Array.FindIndex(floors, floor => floor.Contains(folders[FileOf(type)]));
    }

    [Fact]
    public void EveryFolderHasItsFloor() => Assert.Empty(Folders().Values.Distinct().Except(floors.SelectMany(static floor => floor)));

    private static string FileOf(Type type) => type.Name.Split('`')[0];

    private static Dictionary<string, string> Folders([CallerFilePath] string here = "")
    {
        var game = Path.GetFullPath("../../../src/Game", here);
        var folders = new Dictionary<string, string>();
        foreach (var file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories))
            if (Path.GetRelativePath(game, file).Split(Path.DirectorySeparatorChar) is [not ("bin" or "obj") and var folder, _, ..])
                folders[Path.GetFileName(file).Split('.', '{')[0]] = folder;
        return folders;
    }
}
