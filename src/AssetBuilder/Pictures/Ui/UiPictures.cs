/*
 * Gathers the picture sources of every family below into one sequence, in the order written.
 */
namespace GameLib.AssetBuilder.Pictures;

/// <summary>Every picture of the interface, family by family.</summary>
public static class UiPictures
{
    /// <summary>
    /// Filled once, when the type is first used, by reading each family's list in turn. Work that a
    /// family does while listing, such as looking up texts for WordPictures, happens then, and a
    /// failure there makes the whole type unusable.
    /// </summary>
    public static IEnumerable<PictureSource> All { get; } =
    [
        .. PanelPictures.All,
        .. ButtonPictures.All,
        .. ControlPictures.All,
        .. GlyphPictures.All,
        .. StarPictures.All,
        .. WordPictures.All,
        .. HudPictures.All,
        .. RewardPictures.All,
        .. MissionPictures.All,
        .. GradePictures.All,
        .. RoyalSkillPictures.All,
        .. ItemPanelPictures.All,
        .. StagePictures.All,
        .. LoadingPictures.All,
        .. LogoPictures.All,
        .. TownPictures.All,
        .. MapPictures.All,
        .. EmoticonPictures.All,
        .. HelpPictures.All,
        .. StoryPictures.All,
        .. ShopPictures.All,
        .. PamphletPictures.All,
        .. PackPictures.All,
        .. WaitingPictures.All,
        .. SewingRoomPictures.All,
        .. FramePictures.All,
    ];
}
