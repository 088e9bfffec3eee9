using GameLib.Wire;

namespace GameLib.Foundation;

// The lists of parts for the wardrobe, the shops and the collections. Each call returns a new list, which the caller may change.
public sealed partial class AvatarDataTable
{
    /// <summary>Area numbers in display order. Fingertips are not listed.</summary>
    private static readonly int[] partsScrollSort = [13, 1, 2, 3, 4, 5, 10, 20, 9, 11, 7, 6, 8];

    /// <summary>Whether the signed-in player's avatar is male, which decides the parts on offer. <c>Wiring</c> sets it.</summary>
    public static Func<bool> isPlayerMale { get; set; } = static () => false;

    public static List<int> AvatarPartsSortForPartScroll(List<int> _parts) =>
        [.. partsScrollSort.SelectMany(area => _parts.Where(part => ConvertPartsIDToAreaIdx(part) == area))];

    /// <summary>All parts that there are, in the order of their areas.</summary>
    public static List<int> AvatarPartsSortForPartScroll() => AvatarPartsSortForPartScroll([.. instance.tableAvatar.Select(static row => row.partsID)]);

    /// <summary>The parts that lists offer to avatars of a sex, for one place on the body or for all.</summary>
    public static List<int> GetAllAvatarParts(EAVATAR_PARTS _parts, bool _is_male) => GetParts(_parts, _is_male, static row => row.dpType == 1);

    /// <summary>The parts that avatars of a sex can get, for one place on the body or for all: those on sale, and those that can only be won.</summary>
    public static List<int> GetObtainableParts(EAVATAR_PARTS _parts, bool _is_male) =>
        GetParts(_parts, _is_male, static row => row.dpType == 1 || row.obtainArea.Length > 0);

    /// <summary>A random one of the parts that lists offer for a place on the body; 0 when there is none.</summary>
    public static int GetRandomPartsIsHighClass(EAVATAR_PARTS _parts) => GetRandomParts(_parts, static row => row.dpType == 1);

    /// <summary>A random part for a place, even one that no list offers; 0 when there is none.</summary>
    public static int GetRandomPartsIsAllClass(EAVATAR_PARTS _parts) => GetRandomParts(_parts, static _ => true);

    public static int GetCollectionCount(EAVATAR_PARTS _parts) => GetCollectionPartsId(_parts).Length;

    public static int[] GetCollectionPartsId(EAVATAR_PARTS _parts) =>
        [.. instance.tableAvatar.Where(row => row.dpType != 3 && IsForPlayer(row) && IsFor(row, _parts)).Select(static row => row.partsID)];

    private static List<int> GetParts(EAVATAR_PARTS parts, bool isMale, Func<SAvatarParts, bool> isMeant) =>
        [.. instance.tableAvatar.Where(row => isMeant(row) && (isMale ? row.isMale : row.isFemale) && IsFor(row, parts)).Select(static row => row.partsID)];

    private static int GetRandomParts(EAVATAR_PARTS parts, Func<SAvatarParts, bool> isMeant)
    {
        var found = instance.tableAvatar.FindAll(row => isMeant(row) && IsForPlayer(row) && IsFor(row, parts));
        return found.Count == 0 ? 0 : found[World.Current.LooksRandom.Next(found.Count)].partsID;
    }

    public static bool IsForPlayer(int _parts_id) => IsForPlayer(GetAvatarParts(_parts_id));

    private static bool IsForPlayer(SAvatarParts row) => isPlayerMale() ? row.isMale : row.isFemale;

    private static bool IsFor(SAvatarParts row, EAVATAR_PARTS parts) => parts == EAVATAR_PARTS.ALL || row.parts == EEnumsAvatar.GetTag(parts);
}
