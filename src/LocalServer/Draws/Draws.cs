namespace GameLib.LocalServer;

/// <summary>Draws things out of pools. What is drawn is not booked yet.</summary>
internal static class Draws
{
    public static SPackObtain Draw(Call call, string pool)
    {
        var rows = call.Rules.Rows<DrawRow>("server.tableDraw").FindAll(row => row.pool == pool);
        var luck = call.World.Luck.Next(rows.Sum(static row => row.weight));
        foreach (var row in rows)
        {
            luck -= row.weight;
            if (luck < 0) return new SPackObtain(row.grade, new SObtain(row.type, ValueOf(call, (Present)row.type, row.value, row.grade), 0));
        }
        throw new InvalidOperationException($"There is no pool {pool}.");
    }

    /// <summary>An amount as it stands, or for 0 any garment, dance or blueprint of a grade that suits the player.</summary>
    public static int ValueOf(Call call, Present present, int value, int grade, Random? luck = null) =>
        value != 0 ? value : Any(call, present, grade, luck ?? call.World.Luck);

    private static int Any(Call call, Present present, int grade, Random luck)
    {
        var sex = call.Sex();
        var parts = call.Rules.Parts.Values.Where(part => part.dpType == 1 && part.dGrade == grade && (part.gender == "p" || part.gender == sex)).Select(static part => part.partsID);
        int[] choices = present switch
        {
            Present.Motion => [.. call.Rules.Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Where(row => row.dGrade == grade).Select(static row => row.partsID)],
            Present.Blueprint => [.. call.Rules.Rows<SBlueprintInfo>("tailorshop.tableBlueprintInfo").Where(row => parts.Contains(row.partsID)).Select(static row => row.bpID)],
            _ => [.. parts],
        };
        return choices[luck.Next(choices.Length)];
    }
}
