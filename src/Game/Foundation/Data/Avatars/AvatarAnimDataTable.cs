/*
 * Finds which bundle holds an animation by scanning rows that the base class loads on first use.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>Tells in which bundle each animation is.</summary>
public sealed class AvatarAnimDataTable : DataTable<AvatarAnimDataTable>, IDataTable<AvatarAnimDataTable>
{
    public List<SAvatarAnimation> tableAvatarAnimation = [];

    public static AvatarAnimDataTable? Load() => ResourcesLoader.LoadTable<AvatarAnimDataTable>("avataranim");

    /// <summary>
    /// Case is ignored, and the first matching row wins.
    /// </summary>
    public static string GetAnimationBundleName(string _anim_name) =>
        instance.tableAvatarAnimation.Find(row => row.resName.Equals(_anim_name, StringComparison.OrdinalIgnoreCase)).assetID;

    /// <summary>
    /// A bundle comes back once for each of its rows, so names can repeat.
    /// </summary>
    public static string[] GetDialogBundleNames() =>
        [.. instance.tableAvatarAnimation.Select(static row => row.assetID).Where(static bundle => bundle.Contains("dialog"))];
}
