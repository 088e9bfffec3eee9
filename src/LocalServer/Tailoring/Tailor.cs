using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The rooms in which garments are made.</summary>
internal static class Tailor
{
    private const string Name = "tailor";

    /// <param name="Lesson">Whether the tutorial made the garment, without materials.</param>
    public sealed record Making(int Room, int Blueprint, long Done, bool Lesson);

    /// <summary>The garments in the making. One that would take longer than sewing ever does was begun while the clock was ahead, and is finished.</summary>
    public static List<Making> Makings(Call call) =>
    [
        .. (call.GetNote<List<Making>>(Name) ?? []).Select(making => call.HasCome(making.Done, LongestOf(call, making))
            ? making with { Done = Math.Min(making.Done, call.Now) }
            : making),
    ];

    public static void Add(Call call, Making making) => call.SetNote<List<Making>>(Name, [.. Makings(call), making]);

    /// <summary>Empties a room, or refuses when it is empty.</summary>
    public static Making Remove(Call call, int room)
    {
        var makings = Makings(call);
        var making = makings.Find(making => making.Room == room);
        Refusal.Unless(making != null);
        makings.Remove(making!);
        call.SetNote(Name, makings);
        return making!;
    }

    public static List<int> Rooms(Call call)
    {
        var level = call.FashionLevel();
        var opened = call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp").Where(row => row.level <= level).Max(static row => row.tailorLv);
        return call.IsVip() ? [1, .. Enumerable.Range(2, Math.Max(0, opened - 1)), TailorRoom.Noble] : [1, .. Enumerable.Range(2, Math.Max(0, opened - 1))];
    }

    /// <summary>How much of something a garment takes without any benefit: "time" in seconds, or "den".</summary>
    public static int Balance(Call call, string kind, SAvatarParts part)
    {
        var category = string.Create(CultureInfo.InvariantCulture, $"{kind}{part.dGrade}");
        return call.Rules.Rows<SBlueprintNeedBalance>("tailorshop.tableBlueprintNeedBalance").Find(row => row.category == category)?.ConvertPartsToValue(part.parts) ?? 0;
    }

    /// <summary>The fabric that a garment gives when it is taken apart, without any benefit.</summary>
    public static int FabricOf(Call call, SAvatarParts part) => part.isOnceOnly
        ? 0
        : call.Rules.Rows<SDisaseemblyAddFabric>("tailorshop.tableDisassemblyAddFabric").First(row => row.grade == part.dGrade).ConvertPartsToValue(part.parts);

    private static int LongestOf(Call call, Making making) =>
        making.Lesson ? call.Rules.Economy.TutorialTailorSeconds : Balance(call, "time", call.Rules.Parts.GetValueOrDefault(making.Blueprint - ItemNumber.BlueprintOffset));

    /// <summary>When the next garment is finished, in seconds since 1970; -1 for none, 0 when one waits already.</summary>
    public static int NextDone(Call call)
    {
        var makings = Makings(call);
        if (makings.Count == 0) return -1;
        var next = makings.Min(static making => making.Done);
        return next <= call.Now ? 0 : (int)next;
    }
}
