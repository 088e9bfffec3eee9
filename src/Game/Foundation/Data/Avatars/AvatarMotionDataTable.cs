/*
 * Looks up avatar motions, which are dances and gestures, and the score that a motion's grade
 * adds. Lookups by id go through a dictionary built when the table is put to use; those by name,
 * icon or grade scan the lists and take the first match. The other id helpers fetch the row first
 * and then read one field from it.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

public sealed class AvatarMotionDataTable : DataTable<AvatarMotionDataTable>, IDataTable<AvatarMotionDataTable>
{
    private Dictionary<int, SAvatarMotion> tableAvatarMotionDic = [];

    public List<SAvatarMotion> tableAvatarMotion = [];
    public List<SAvatarMotionScore> tableAvatarMotionScore = [];

    /// <summary>The dances that every player has from the beginning.</summary>
    public int[] defaultMotionIdx { get; } = [StarterDances.First, StarterDances.Second, StarterDances.Third];

    public static AvatarMotionDataTable? Load() => ResourcesLoader.LoadTable<AvatarMotionDataTable>("avatar_motion");

    /// <summary>The default record when the id is unknown.</summary>
    public static SAvatarMotion GetAvatarMotion(int _motion_id) => instance.tableAvatarMotionDic.GetValueOrDefault(_motion_id);

    /// <summary>The score that dances of a grade add.</summary>
    public static int GetMotionAddScore(int _grade) => instance.tableAvatarMotionScore.Find(row => row.grade == _grade).score;

    /// <summary>
    /// The starter ids are set in code and not read from the asset, so this answers correctly even
    /// when the table could not be loaded.
    /// </summary>
    public static bool IsDefaultMotion(int _motion_id) => instance.defaultMotionIdx.Contains(_motion_id);

    public static SAvatarMotion GetAvatarMotionFromMotionName(string _motion_name) => instance.tableAvatarMotion.Find(row => row.partsName == _motion_name);

    public static string GetAssetIDFromMotionID(int _motion_id) => GetAvatarMotion(_motion_id).assetID;

    public static string GetAssetIDFromMotionIconName(string _icon_name) => instance.tableAvatarMotion.Find(row => row.icon == _icon_name).assetID;

    public static string GetAssetIDFromMotionName(string _motion_name) => GetAvatarMotionFromMotionName(_motion_name).assetID;

    public static EAVATAR_MOTION ConvertMotionIDToEnum(int _motion_id) => EEnumsAvatar.GetMotionEnum(GetAvatarMotion(_motion_id).parts);

    /// <summary>
    /// A motion that is unknown or has no icon name gives null without asking the loader.
    /// </summary>
    public static Picture? GetAvatarMotionIcon(int _motion_id) => GetAvatarMotion(_motion_id).icon is { Length: > 0 } icon ? ResourcesLoader.GetMotionIcon(icon) : null;

    /// <summary>A random one of the gestures that lists offer.</summary>
    public static SAvatarMotion GetAvatarMotionRandom()
    {
        // Dances are left out here, since only rows whose parts value is EMOTION pass. With no
        // candidates the default record is returned, because indexing an empty list would throw.
        var gestures = instance.tableAvatarMotion.FindAll(static row => row is { parts: EEnumsAvatar.EMOTION, dpType: 1 });
        return gestures.Count == 0 ? default : gestures[World.Current.LooksRandom.Next(gestures.Count)];
    }

    /// <summary>
    /// Runs before the table is registered as loaded, so the dictionary is filled by the time
    /// others find the instance.
    /// </summary>
    protected override void Index() => tableAvatarMotionDic = tableAvatarMotion.By(static row => row.partsID);
}
