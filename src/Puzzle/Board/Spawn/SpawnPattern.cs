using System.Globalization;

namespace GameLib.Puzzle;

/// <summary>The short codes of the level texts, and how the spawn rules are read.</summary>
public static class SpawnPattern
{
    /// <summary>The codes that stand for any block of a type.</summary>
    public static IReadOnlyDictionary<EBlockCode, EBlockType> blockTypeArgsDict { get; } = new Dictionary<EBlockCode, EBlockType>(
        BombTemplates.All.Select(static bomb => KeyValuePair.Create(bomb.Code, bomb.Type)))
    {
        [EBlockCode.nb] = EBlockType.Norm,
        [EBlockCode.bx] = EBlockType.StobstBox,
        [EBlockCode.ch] = EBlockType.BindChain,
        [EBlockCode.bt] = EBlockType.ObstMacaron,
        [EBlockCode.cs1] = EBlockType.ShieldHalfCapsule,
        [EBlockCode.cs2] = EBlockType.ShieldWholeCapsule,
        [EBlockCode.ta] = EBlockType.ObstPopStar,
        [EBlockCode.pw] = EBlockType.ObstPower,
    };

    /// <summary>The codes that stand for one exact block.</summary>
    public static IReadOnlyDictionary<EBlockCode, EBlockProductID> blockProductArgsDict { get; } = new Dictionary<EBlockCode, EBlockProductID>
    {
        [EBlockCode.nb1] = EBlockProductID.Norm1,
        [EBlockCode.nb2] = EBlockProductID.Norm2,
        [EBlockCode.nb3] = EBlockProductID.Norm3,
        [EBlockCode.nb4] = EBlockProductID.Norm4,
        [EBlockCode.nb5] = EBlockProductID.Norm5,
        [EBlockCode.nb6] = EBlockProductID.Norm6,
        [EBlockCode.bx1] = EBlockProductID.Box1,
        [EBlockCode.bx2] = EBlockProductID.Box2,
        [EBlockCode.bx3] = EBlockProductID.Box3,
        [EBlockCode.bx4] = EBlockProductID.Box4,
        [EBlockCode.ch1] = EBlockProductID.Chain1,
        [EBlockCode.ch2] = EBlockProductID.Chain2,
        [EBlockCode.ch3] = EBlockProductID.Chain3,
        [EBlockCode.bt1] = EBlockProductID.Macaron1,
        [EBlockCode.bt2] = EBlockProductID.Macaron2,
        [EBlockCode.bt3] = EBlockProductID.Macaron3,
        [EBlockCode.ju] = EBlockProductID.Juicy1,
        [EBlockCode.ta1] = EBlockProductID.PopStar1,
        [EBlockCode.ta2] = EBlockProductID.PopStar2,
        [EBlockCode.ta3] = EBlockProductID.PopStar3,
        [EBlockCode.pw1] = EBlockProductID.Power1,
        [EBlockCode.pw2] = EBlockProductID.Power2,
    };

    /// <summary>Reads limits such as "nb1=3, ta=2". One bad pair discards them all.</summary>
    public static bool TryMinMaxParse(string _cmd, List<(string code, int count)>? _list)
    {
        _list?.Clear();
        foreach (var pair in Tidy(_cmd).Trim(',').Split(','))
        {
            var parts = pair.Split('=');
            if (parts.Length == 2 && IsCode(parts[0])
                && int.TryParse(parts[1], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var count))
            {
                _list?.Add((parts[0], count));
                continue;
            }
            _list?.Clear();
            return false;
        }
        return true;
    }

    /// <summary>
    /// Reads a sequence such as "nb1, (bt1, ta1), nb3": codes one after the other, where a group stands for one of its
    /// codes at random. One bad code discards them all.
    /// </summary>
    public static bool TrySeqParse(string _cmd, List<string[]>? _list)
    {
        _list?.Clear();
        // Gives a group at the start the comma that the others have.
        var marked = ("," + Tidy(_cmd).TrimStart(',')).Replace(",(", "([").Replace(")", "])");
        foreach (var piece in marked.Trim(',').Split(['(', ')'], StringSplitOptions.RemoveEmptyEntries))
        {
            var isGroup = piece.Contains('[');
            var codes = (isGroup ? piece.Trim('[', ']') : piece.Trim(',')).Split(',');
            if (!Array.TrueForAll(codes, IsCode))
            {
                _list?.Clear();
                return false;
            }
            if (isGroup) _list?.Add(codes);
            else _list?.AddRange(codes.Select(static code => new[] { code }));
        }
        return true;
    }

    /// <summary>Reads a code, which stands for a type or for one exact block; false when it is neither.</summary>
    public static bool TryRead(string code, out EBlockType type, out EBlockProductID product)
    {
        (type, product) = (EBlockType.None, EBlockProductID.None);
        if (!Enum.TryParse(code, out EBlockCode read)) return false;
        if (blockTypeArgsDict.TryGetValue(read, out type)) return true;
        type = EBlockType.None;
        return blockProductArgsDict.TryGetValue(read, out product);
    }

    /// <summary>The exact blocks that a type's code stands for. Capsules come only in the level's colours, since no match would open any other.</summary>
    public static EBlockProductID[] ProductsOf(EBlockType type) =>
        PuzzleUtil.GetProductIDsInType(type, type.Group() != EBlockGroup.Shield ? null : static id => MyPuzzleLevel.instance.basicSpawnTypes.Contains(id.Colour()));

    private static bool IsCode(string code) => TryRead(code, out _, out _);

    private static string Tidy(string text) => text.Replace(" ", "").ToLowerInvariant();
}
