using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The lists that the wardrobe and the tailor show. Each call rebuilds them.</summary>
public sealed partial class SInventory
{
    public enum EPartsViewSort
    {
        /// <summary>Only parts that the player owns.</summary>
        Owns,

        /// <summary>All parts in the game.</summary>
        All,
    }

    public enum EPartsDropdownSort
    {
        ABCOrder,
        HighGradeOrder,
        LowGradeOrder,
        OwnPartsOrder,
        NotOwnPartsOrder,
    }

    private EPartsViewSort partsViewSort_;

    public List<int> partsSort { get; private set; } = [];

    public List<int> motionSort { get; private set; } = [];

    /// <param name="_area">A slot, or all.</param>
    /// <param name="_view">The owned parts or all in the game.</param>
    /// <param name="_show_worn">Whether to include parts that are worn.</param>
    /// <param name="_show_rented">Whether to include rented parts.</param>
    public void SetPartsSort(EAVATAR_PARTS _area, EPartsViewSort _view, bool _show_worn, bool _show_rented)
    {
        partsViewSort_ = _view;
        var all = _area == EAVATAR_PARTS.ALL;
        partsSort = (_view, all) switch
        {
            (EPartsViewSort.All, true) => [.. AvatarDataTable.AvatarPartsSortForPartScroll()],
            (EPartsViewSort.All, false) => [.. AvatarDataTable.GetObtainableParts(_area, Avatar.IsMale).Union(OwnParts(_area))],
            (_, true) => [.. AvatarDataTable.AvatarPartsSortForPartScroll(parts)],
            _ => OwnParts(_area),
        };
        partsSort.RemoveAll(id => !_show_worn && isWearCheck(id) || !_show_rented && IsRentCloth(id));
        if (!all || PlayerInfo.Instance.tutorial.isProceeded(ETutorialNumbering.DisassemblyReward)) return;
        // The lesson takes the first part apart, so it must be the one that the player will miss the least.
        PartsResort(EPartsDropdownSort.LowGradeOrder);
        if (partsSort.Contains(DISASSEMBLY_TUTORIAL_PARTS_ID)) MoveToFront(partsSort, DISASSEMBLY_TUTORIAL_PARTS_ID);
    }

    /// <summary>A stable sort: parts that compare equal keep their order.</summary>
    public void PartsResort(EPartsDropdownSort _order) => partsSort = [.. Sort(partsSort, _order)];

    /// <summary>Adds the parts that the player doesn't own yet. Those that can be made come first.</summary>
    /// <param name="_area">A slot.</param>
    /// <param name="_order">How to sort them, the same as for the owned parts above them.</param>
    /// <param name="_text">What their names have to contain.</param>
    public void AddMissingParts(EAVATAR_PARTS _area, EPartsDropdownSort _order, string _text)
    {
        if (_area == EAVATAR_PARTS.ALL) return;
        var missing = AvatarDataTable.GetObtainableParts(_area, Avatar.IsMale).FindAll(id => !IsOwnParts(id) && NameOf(id).Contains(_text, StringComparison.Ordinal));
        partsSort.AddRange(Sort(missing, _order).OrderByDescending(IsNotOwnPartsOwnBlueprint));
    }

    /// <summary>Leaves out what is made for the other sex.</summary>
    public void KeepWearable() => partsSort.RemoveAll(static id => !AvatarDataTable.IsForPlayer(id));

    /// <summary>Leaves out parts that give no fabric when they are taken apart.</summary>
    public void KeepFabric() => partsSort.RemoveAll(static id => !GivesFabric(id));

    public void ExcludeBlueprintExistParts() => partsSort.RemoveAll(IsNotOwnPartsOwnBlueprint);

    public void SetPartsSearch(EAVATAR_PARTS _area, string _text)
    {
        SetPartsSort(_area, partsViewSort_, true, true);
        partsSort.RemoveAll(id => !NameOf(id).Contains(_text, StringComparison.Ordinal));
    }

    public void SetMotionSort(EAVATAR_MOTION _kind) => motionSort = motions.FindAll(id => AvatarMotionDataTable.ConvertMotionIDToEnum(id) == _kind);

    public void MotionResort(EAVATAR_MOTION _kind, EPartsDropdownSort _order)
    {
        if (_order is EPartsDropdownSort.OwnPartsOrder or EPartsDropdownSort.NotOwnPartsOrder) return;
        SetMotionSort(_kind);
        var newFirst = motionSort.OrderBy(IsNewObtainInventoryOrder);
        motionSort = [.. _order switch
        {
            EPartsDropdownSort.HighGradeOrder => newFirst.ThenByDescending(GradeOf),
            EPartsDropdownSort.LowGradeOrder => newFirst.ThenBy(GradeOf),
            _ => newFirst.ThenBy(NameOf, StringComparer.Ordinal),
        }];
    }

    private List<int> OwnParts(EAVATAR_PARTS area) => parts.FindAll(id => AvatarDataTable.GetAvatarParts(id).parts == EEnumsAvatar.GetTag(area));

    private IEnumerable<int> Sort(List<int> list, EPartsDropdownSort order) => order switch
    {
        EPartsDropdownSort.ABCOrder => list.OrderBy(IsNewObtainInventoryOrder).ThenBy(NameOf, StringComparer.Ordinal),
        EPartsDropdownSort.HighGradeOrder => list.OrderByDescending(AvatarDataTable.GetAvatarPartsGrade),
        EPartsDropdownSort.LowGradeOrder => list.OrderBy(AvatarDataTable.GetAvatarPartsGrade),
        EPartsDropdownSort.OwnPartsOrder => list.OrderBy(IsOwnPartsOrder),
        EPartsDropdownSort.NotOwnPartsOrder => list.OrderByDescending(IsOwnPartsOrder),
        _ => list,
    };

    private static int GradeOf(int motion) => AvatarMotionDataTable.GetAvatarMotion(motion).dGrade;

    private static string NameOf(int id) => LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture));

    private static void MoveToFront<T>(List<T> list, T item)
    {
        list.Remove(item);
        list.Insert(0, item);
    }
}
