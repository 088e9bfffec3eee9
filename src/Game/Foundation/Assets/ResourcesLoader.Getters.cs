/*
 * Turns the names and ids that game code uses into a bundle and an asset name, and passes both to
 * Load or LoadAll. Some bundle names are fixed, some are looked up in the data tables, and some
 * are the asset's own name in lower case. A single asset that can't be found comes back as null
 * and a group as an empty array, so callers check for these. Requests with the Timed priority
 * restart the bundle's unload timer.
 */
using System.Globalization;
using GameLib.Wire;

namespace GameLib.Foundation;

public sealed partial class ResourcesLoader
{
    public static T? GetAvatarSkin<T>(string _skin_material) where T : class => Load<T>("skin", _skin_material, BundlePriority.Timed);

    /// <summary>
    /// The caller chooses the priority here; with anything but Timed, this request starts no unload
    /// timer.
    /// </summary>
    public static T? GetAvatarParts<T>(SAvatarParts _parts_info, int _priority) where T : class =>
        Load<T>(_parts_info.assetID, _parts_info.partsName, _priority);

    /// <summary>A motion, or the loser's gesture when it is missing.</summary>
    public static T? GetAvatarMotion<T>(SAvatarMotion _motion_info, int _priority = BundlePriority.Timed) where T : class =>
        Load<T>(_motion_info.assetID, _motion_info.partsName, _priority) ?? GetLoseAnimation<T>();

    /// <summary>
    /// Falls back to the loser's gesture, so the result is null only when that is missing as well.
    /// </summary>
    public static T? GetAvatarAnimation<T>(string _anim_name) where T : class => FindAnimation<T>(_anim_name) ?? GetLoseAnimation<T>();

    public static T[] GetAvatarAnimations<T>(string _asset_tag) where T : class => LoadAll<T>(_asset_tag, BundlePriority.Timed);

    /// <summary>
    /// Reads each dialog bundle whole and joins the results; a bundle that can't be opened adds
    /// nothing.
    /// </summary>
    public static List<T> GetDialogAnimations<T>() where T : class =>
        [.. AvatarAnimDataTable.GetDialogBundleNames().SelectMany(GetAvatarAnimations<T>)];

    public static T? GetAnimatorController<T>(string _controller_name) where T : class => GetOwnBundle<T>(_controller_name, BundlePriority.Timed);

    public static T? GetTimeline<T>(string _timeline_name) where T : class => GetOwnBundle<T>(_timeline_name, BundlePriority.Timed);

    /// <summary>
    /// With the name "Stage_A", this opens the bundle "stage_a" and reads the asset "Stage_A" from
    /// it.
    /// </summary>
    public static SoundClip? GetBGM(string _clip_name) => GetOwnBundle<SoundClip>(_clip_name, BundlePriority.Timed);

    /// <summary>
    /// The table gives the asset id that completes the bundle name, while the part's own id is the
    /// picture's name. A null or empty asset id ends in null before any bundle is opened. The
    /// invariant culture keeps the digits the same on every system.
    /// </summary>
    public static Picture? GetPartsIcon(int _parts_icon_name) =>
        AvatarDataTable.GetPartsAssetIDFromPartsID(_parts_icon_name) is { Length: > 0 } asset
            ? GetPicture($"img_parts_{asset}", _parts_icon_name.ToString(CultureInfo.InvariantCulture))
            : null;

    public static Picture? GetMotionIcon(string _motion_icon_name) =>
        AvatarMotionDataTable.GetAssetIDFromMotionIconName(_motion_icon_name) is { Length: > 0 } asset
            ? GetPicture($"img_motion_{asset}", _motion_icon_name)
            : null;

    public static Picture? GetProfileIcon(string _parts) => GetPicture("img_profile", _parts);

    public static Picture? GetStoryBackground(string _bg_name) => GetPicture("img_story", _bg_name);

    public static Picture? GetTimeMissionImg(string _img_name) => GetPicture("img_timemission", _img_name);

    public static Picture? GetHelpTitleImage(string _title_name) => GetPicture("img_help", _title_name);

    public static Picture? GetHelpDependImage(string _depend_name) => GetPicture("img_help", _depend_name);

    public static Picture[] GetLoading() => LoadAll<Picture>(LoadingPictures.BundleName, BundlePriority.Timed);

    public static Picture[] GetAllEmotionSprites() => LoadAll<Picture>("img_emoticon", BundlePriority.Timed);

    public static Picture[] GetAllFashionMarkSprites() => LoadAll<Picture>("img_fp_mark", BundlePriority.Timed);

    /// <summary>
    /// Pack 7 gives "img_tab_on_event_pack_7" when the tab is selected and
    /// "img_tab_off_event_pack_7" otherwise.
    /// </summary>
    public static Picture? GetEventPackTabImg(int _event_pack_id, bool _is_on) =>
        GetPicture("img_event_pack", $"img_tab_{(_is_on ? "on" : "off")}_event_pack_{_event_pack_id}");

    public static Picture? GetEventPackBgImg(int _event_pack_id) => GetPicture("img_event_pack", $"img_bg_event_pack_{_event_pack_id}");

    public static Picture? GetPackageIcon(int _pack_id) => GetPicture("img_iap_icon", $"img_package_{_pack_id}");

    public static Picture? GetRelayPackageUnitIcon(int _pack_id) => GetPicture("img_iap_icon", $"img_relay_package_unit_{_pack_id}");

    /// <summary>The scenery behind the puzzle.</summary>
    public static T? GetPuzzleWorld<T>(EPuzzleWorldType _world_type) where T : class =>
        GetOwnBundle<T>(EnumHelper.GetPuzzleWorldName(_world_type), BundlePriority.Scene);

    public static void ForceUnloadPuzzleWorld()
    {
        // Which world is loaded isn't recorded here, so each value of the enum is tried. Passing
        // true asks for the assets read from the bundle to be released too.
        foreach (var world in Enum.GetValues<EPuzzleWorldType>()) ForceUnloadAssetBundle(EnumHelper.GetPuzzleWorldName(world), true);
    }

    private static Picture? GetPicture(string bundle, string name) => Load<Picture>(bundle, name, BundlePriority.Timed);

    /// <summary>An asset that has a bundle to itself, named like it.</summary>
    private static T? GetOwnBundle<T>(string name, int priority) where T : class => Load<T>(name.ToLowerInvariant(), name, priority);

    private static T? FindAnimation<T>(string name) where T : class =>
        Load<T>(AvatarAnimDataTable.GetAnimationBundleName(name), name, BundlePriority.Timed);

    /// <summary>
    /// Calls FindAnimation rather than GetAvatarAnimation, which would come back here without end
    /// if the gesture itself were missing.
    /// </summary>
    private static T? GetLoseAnimation<T>() where T : class =>
        FindAnimation<T>(AvatarDataTable.isPlayerMale() ? "ideal_type_lose_M" : "ideal_type_lose_F");
}
