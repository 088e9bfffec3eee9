using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Draws things out of pools. What is drawn is not booked yet.</summary>
internal static class Draws
{
    private const int MostTries = 50;

    public static SPackObtain Draw(Call call, string pool)
    {
        var rows = call.Rules.Rows<DrawRow>("server.tableDraw").FindAll(row => row.pool == pool);
        var luck = call.World.Luck.Next(rows.Sum(static row => row.weight));
        foreach (var row in rows)
        {
            luck -= row.weight;
            if (luck < 0) return new SPackObtain(row.grade, new SObtain(KindOf((EPresentType)row.type), ValueOf(call, (EPresentType)row.type, row.value, row.grade)));
        }
        throw new InvalidOperationException($"There is no pool {pool}.");
    }

    /// <summary>Draws the contents of boxes of chance, each after the one before is booked. Other gifts are returned as they are.</summary>
    public static IEnumerable<SObtain> Open(Call call, SObtain gift)
    {
        if (PoolOf(gift.Kind) is not { } pool)
        {
            yield return gift;
        }
        else
        {
            for (var i = 0; i < gift.giftValue; i++)
                yield return DrawNew(call, pool);
        }
    }

    /// <summary>The pool from which the content of a box of chance is drawn; null for anything else.</summary>
    public static string? PoolOf(EPresentType box) => box switch
    {
        EPresentType.RANDOM_BLUEPRINT => "blueprint",
        EPresentType.RANDOM_FABRIC => "fabric",
        EPresentType.FRIEND_GIFT_BOX => "friend",
        _ => null,
    };

    /// <summary>
    /// Finds out what a row of a table gives. Its value stays as it is, but 0 becomes the number of a random garment, dance or blueprint of
    /// the grade that suits the player.
    /// </summary>
    public static int ValueOf(Call call, EPresentType present, int value, int grade) => value != 0 ? value : Any(call, present, grade);

    /// <summary>
    /// Finds out what a row of a table gives. Its value stays as it is, but 0 becomes the number of a random garment, dance or blueprint of
    /// the grade that suits the player, if possible one that the player doesn't own.
    /// </summary>
    public static int NewValueOf(Call call, EPresentType present, int value, int grade)
    {
        var found = ValueOf(call, present, value, grade);
        for (var i = 0; i < MostTries && IsOwned(call, present, found); i++) found = ValueOf(call, present, value, grade);
        return found;
    }

    /// <summary>Replaces a drawn thing that the player has no use for by vouchers.</summary>
    public static SPackObtain WithoutDouble(Call call, SPackObtain card)
    {
        var (kind, value) = (card.obtain.Kind, card.obtain.giftValue);
        if (!IsOwned(call, kind, value)) return card;
        var vouchers = kind == EPresentType.BLUE_PRINT ? 1 : 2;
        return card with { obtain = new SObtain(EPresentType.PARTS_EXCHANGE_VOUCHER, vouchers * (1 + card.grade), value) };
    }

    /// <summary>Replaces a garment that the player has no use for by vouchers. Other gifts stay as they are.</summary>
    public static SObtain WithoutDouble(Call call, SObtain gift) => gift.Kind == EPresentType.PARTS
        ? WithoutDouble(call, new SPackObtain(call.Rules.Parts.GetValueOrDefault(gift.giftValue).dGrade, gift)).obtain
        : gift;

    /// <summary>Draws something that the player doesn't own yet, as long as there is any.</summary>
    private static SObtain DrawNew(Call call, string pool)
    {
        var drawn = Draw(call, pool);
        for (var i = 0; i < MostTries && IsOwned(call, drawn.obtain.Kind, drawn.obtain.giftValue); i++) drawn = Draw(call, pool);
        return WithoutDouble(call, drawn).obtain;
    }

    /// <summary>Whether the player has no use for another one. A blueprint counts as owned when the player has its garment.</summary>
    public static bool IsOwned(Call call, EPresentType present, int value) => present switch
    {
        EPresentType.PARTS or EPresentType.MOTION => call.Owns(value),
        EPresentType.BLUE_PRINT => call.IsPastUse(value),
        _ => false,
    };

    private static EPresentType KindOf(EPresentType drawn) => PackSets.IsEventPack(drawn) ? EPresentType.PARTS : drawn;

    private static int Any(Call call, EPresentType present, int grade)
    {
        var choices = Choices(call, present, grade);
        return choices[call.World.Luck.Next(choices.Length)];
    }

    /// <summary>All garments, motions or blueprints of a grade that suit the player, or for an event pack those of its sets.</summary>
    public static int[] Choices(Call call, EPresentType present, int grade)
    {
        var sex = call.Sex();
        var parts = call.Rules.Parts.Values
            .Where(part => part.dpType == 1 && part.dGrade == grade && (part.gender == "p" || part.gender == sex))
            .Select(static part => part.partsID);
        return present switch
        {
            EPresentType.MOTION =>
            [
                .. call.Rules.Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Where(row => row.dpType == 1 && row.dGrade == grade)
                    .Select(static row => row.partsID),
            ],
            EPresentType.BLUE_PRINT =>
            [
                .. call.Rules.Rows<SBlueprintInfo>("tailorshop.tableBlueprintInfo").Where(row => parts.Contains(row.partsID))
                    .Select(static row => row.bpID),
            ],
            _ when PackSets.IsEventPack(present) =>
            [
                .. PackSets.Of(call, present).SelectMany(PackSets.PartsOf).Distinct()
                    .Where(part => part != 0 && call.Rules.Parts[part].dGrade == grade),
            ],
            _ when present.IsGarment => [.. parts],
            _ => throw new ArgumentOutOfRangeException(nameof(present), present, null),
        };
    }
}
