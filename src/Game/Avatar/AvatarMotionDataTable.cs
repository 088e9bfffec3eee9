/*
 * Looks motions up by ID or icon name. Each lookup searches the list from its start, so the first
 * match wins and the cost grows with the table.
 */
namespace GameLib;

/// <summary>The motions that avatars make.</summary>
public sealed class AvatarMotionDataTable : DataTable<AvatarMotionDataTable>, IDataTable<AvatarMotionDataTable>
{
    public List<SAvatarMotion> tableAvatarMotion = [];

    /// <summary>What everyone can dance from the beginning.</summary>
    public int[] defaultMotionIdx { get; } = [34199991, 34199992, 34199993];

    public static AvatarMotionDataTable? Load() => ResourcesLoader.GetAvatarMotionData();

    public static string GetAssetIDFromMotionIconName(string _icon_name) => instance.tableAvatarMotion.Find(row => row.icon == _icon_name).assetID;

    public static SAvatarMotion GetAvatarMotion(int _motion_id) => instance.tableAvatarMotion.Find(row => row.partsID == _motion_id);

    /// <summary>
    /// A motion without an icon name gives null, and no picture is requested.
    /// </summary>
    public static Picture? GetAvatarMotionIcon(int _motion_id) =>
        instance.tableAvatarMotion.Find(row => row.partsID == _motion_id).icon is { Length: > 0 } icon ? ResourcesLoader.GetMotionIcon(icon) : null;
}
