using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Tables;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The cut of a part, as the table of parts has it.</summary>
/// <param name="Slots">The slots that a set covers; empty for others.</param>
/// <param name="Arms">For each section of the arms whether it is hidden.</param>
/// <param name="Legs">For each section of the legs whether it is hidden.</param>
internal sealed record PartRow(int Id, string Slots, bool[] Arms, bool[] Legs, bool IsHipHidden)
{
    private const string File = "assets/tables/avatar.tableAvatar.csv";

    public static Dictionary<int, PartRow> ReadAll(string root) =>
        new TableList(Path.Combine(root, File)).ToJson().Select(static row => Read(row!.AsObject())).ToDictionary(static row => row.Id);

    private static PartRow Read(JsonObject row)
    {
        return new((int)row["partsID"]!, (string)row["set_parts"]!, [Is("Wirst_1_show"), Is("Wirst_2_show"), Is("Wirst_3_show")],
            [Is("Leg_1_show"), Is("Leg_2_show"), Is("Leg_3_show"), Is("Leg_4_show")], Is("Hip_show"));

        bool Is(string column) => (int)row[column]! > 0;
    }
}
