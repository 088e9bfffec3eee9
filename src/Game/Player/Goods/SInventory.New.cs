/*
 * Keeps a list of ids, parts and motions mixed, that stand marked as new, and mirrors it as JSON
 * in the local store. SetNewObtainInventory loads the list, and SetClothes calls it before
 * dropping marks of parts no longer owned. Obtaining adds a mark, confirming removes one or a
 * whole category, and both write the list back through StoreNew.
 */
using System.Text.Json;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Marks parts and motions that the player has received but not looked at.</summary>
public sealed partial class SInventory
{
    private sealed record Marks(List<int> Items);

    private List<int> newObtainInventory_ = [];

    public bool isNewObtainParts => newObtainInventory_.Count > 0;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string Key => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.NewObtainParts);

    public void ObtainInventory(int _id)
    {
        // An id is held once, so a single Remove is enough to clear its mark.
        if (IsNewObtainInventory(_id)) return;
        newObtainInventory_.Add(_id);
        StoreNew();
    }

    /// <summary>Loads the marks of earlier sessions.</summary>
    public void SetNewObtainInventory()
    {
        // With nothing stored, the list in memory stays as it is.
        if (Store.GetText(Key) is not { Length: > 0 } text) return;
        try
        {
            // A JSON null or a missing Items gives an empty list; unreadable text throws before
            // the assignment, so the current marks survive.
            newObtainInventory_ = JsonSerializer.Deserialize<Marks>(text)?.Items ?? [];
        }
        catch (JsonException e)
        {
            Log.Warning($"The marks of new clothes are unreadable: {e.Message}");
        }
    }

    public bool IsNewObtainInventory(int _id) => newObtainInventory_.Contains(_id);

    /// <summary>A sort key that puts new items first.</summary>
    public byte IsNewObtainInventoryOrder(int _id) => (byte)(IsNewObtainInventory(_id) ? 0 : 1);

    public bool IsNewObtainPartsArea(EAVATAR_PARTS _area) => newObtainInventory_.Exists(id => IsPartOf(id, _area));

    public bool IsNewObtainMotionArea(EAVATAR_MOTION _kind) => newObtainInventory_.Exists(id => IsMotionOf(id, _kind));

    public void ConfirmNewObtainInventory(int _id)
    {
        // Writes only if a mark was really removed, unlike the overloads for a whole category.
        if (newObtainInventory_.Remove(_id)) StoreNew();
    }

    public void ConfirmNewObtainInventory(EAVATAR_PARTS _area)
    {
        newObtainInventory_.RemoveAll(id => IsPartOf(id, _area));
        StoreNew();
    }

    public void ConfirmNewObtainInventory(EAVATAR_MOTION _kind)
    {
        newObtainInventory_.RemoveAll(id => IsMotionOf(id, _kind));
        StoreNew();
    }

    /// <summary>
    /// ALL matches no part, so confirming it clears nothing. The kind of id is tested before the
    /// table is asked, because the list holds motions too.
    /// </summary>
    private static bool IsPartOf(int id, EAVATAR_PARTS area) =>
        area != EAVATAR_PARTS.ALL && EnumHelper.DifferentiateFromPartsID(id) == EPresentType.PARTS
        && AvatarDataTable.GetAvatarParts(id).parts == EEnumsAvatar.GetTag(area);

    private static bool IsMotionOf(int id, EAVATAR_MOTION kind) =>
        EnumHelper.DifferentiateFromPartsID(id) == EPresentType.MOTION && AvatarMotionDataTable.ConvertMotionIDToEnum(id) == kind;

    private void StoreNew() => Store.Set(Key, JsonSerializer.Serialize(new Marks(newObtainInventory_)));
}
