/*
 * Finds worn parts by their ID through a dictionary, which Index builds from the rows of the
 * loaded list.
 */
namespace GameLib;

/// <summary>The parts that avatars wear.</summary>
public sealed class AvatarDataTable : DataTable<AvatarDataTable>, IDataTable<AvatarDataTable>
{
    private Dictionary<int, SAvatarParts> tableAvatarDic = [];

    public List<SAvatarParts> tableAvatar = [];

    public static AvatarDataTable? Load() => ResourcesLoader.GetAvatarData();

    /// <summary>
    /// An unknown ID gives the field of a default row instead of a KeyNotFoundException.
    /// </summary>
    public static string GetPartsAssetIDFromPartsID(int _parts_id) => instance.tableAvatarDic.GetValueOrDefault(_parts_id).assetID;

    public static int GetAvatarPartsGrade(int _parts_id) => instance.tableAvatarDic.GetValueOrDefault(_parts_id).dGrade;

    protected override void Index() => tableAvatarDic = tableAvatar.By(static row => row.partsID);
}
