using System.Reflection;
using System.Runtime.CompilerServices;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Each folder uses only those below it, so that nobody has to understand everything at once.</summary>
public sealed class FloorPlanTests
{
    /// <summary>The folders of each library, from the lowest to the highest. Those of one floor may know each other.</summary>
    private static readonly Dictionary<string, (Assembly Library, string[][] Floors)> houses = new()
    {
        ["Engine"] = (typeof(SceneObject).Assembly,
        [
            ["Native"],
            // Core and Motion need each other: code can wait for a movement, and movements belong to objects.
            ["Core", "Motion"],
            // Assets and Bodies/Data need each other: models have pictures on them, and bundles contain both.
            ["Assets", "Bodies/Data", "Storage"],
            // Drawing and Text need each other: what is drawn can contain text, and text is drawn.
            ["Drawing", "Text", "Bodies", "Sound"],
            ["Particles", "Timelines", "Platform"], ["Ui"],
        ]),
        // Blocks follow the rules, and act on the play that they belong to, so Board, Rules and Play need each other. The residents, invented players
        // who play by themselves, stand above.
        ["Puzzle"] = (typeof(PlaySetup).Assembly, [["Board", "Rules", "Play"], ["Play/Residents"]]),
        ["Game"] = (typeof(GameInfo).Assembly,
        [
            ["Foundation"], ["Net"], ["Player"], ["Menu"], ["Avatar"], ["PlayScreen"], ["Live"],
            ["Missions"], ["Social"], ["Inbox"], ["Competition"], ["Shops"], ["Packs"], ["Progression"], ["Pvp"], ["Plaza"], ["Tutorial"], ["App"],
        ]),
        ["LocalServer"] = (typeof(GameServer).Assembly,
        [
            ["Store"], ["Rules"], ["Requests"], ["Sockets"],
            // Some of a player's gains are drawn at random, and the draw depends on what the player has.
            ["Players", "Draws"],
            // Invitations travel by chat, and matches tell the chat's clients of their earnings.
            ["Chat", "Live"],
            ["Missions"], ["Friends", "Rankings", "Collections", "Closet", "Tailoring", "Packs", "Shop"],
            ["Accounts", "Stages", "Contests"], ["Boss", "Plaza", "Inbox", "Duels", "Battles"], ["Menu"], ["Hosting"],
        ]),
    };

    public static TheoryData<string> Houses => [.. houses.Keys];

    [Theory]
    [MemberData(nameof(Houses))]
    public void NoSubjectKnowsOneAboveIt(string house)
    {
        var (library, floors) = houses[house];
        var folders = FoldersOf(house, [.. floors.SelectMany(static floor => floor)]);
        Assert.Empty(folders.Values.Distinct().Except(floors.SelectMany(static floor => floor)));
        Assert.Empty(
            from type in library.GetTypes()
            where type.DeclaringType == null && FloorOf(type) >= 0
            from used in TypeUses.Of(type)
            where used.Assembly == library && FloorOf(type) < FloorOf(used)
            select $"{folders[NameOf(type)]}/{type.Name} knows {folders[NameOf(used)]}/{used.Name}");

        int FloorOf(Type type) => folders.TryGetValue(NameOf(type), out var folder) ? Array.FindIndex(floors, floor => floor.Contains(folder)) : -1;
    }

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
    }

    /// <summary>
    /// The folder of each type in a library. Types are found by the names of their files. Files outside of the folders are left out, since
    /// they may use everything.
    /// </summary>
    private static Dictionary<string, string> FoldersOf(string house, string[] known) => (
        from file in Directory.EnumerateFiles(Source(house), "*.cs", SearchOption.AllDirectories)
        let path = Path.GetRelativePath(Source(house), file).Split(Path.DirectorySeparatorChar)
        where path[0] is not ("bin" or "obj") && path.Length > 1
        let inner = $"{path[0]}/{path[1]}"
        select (Name: path[^1].Split('.')[0], Folder: known.Contains(inner) ? inner : path[0])).Distinct().ToDictionary(static one => one.Name, static one => one.Folder);

    private static string NameOf(Type type) => type.Name.Split('`')[0];

    private static string Source(string house = "", [CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine("../../../src", house), here);
}
