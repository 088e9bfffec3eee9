/*
 * Ties a round button to one kind of motion. The selection is held by the wardrobe screen and the
 * news by the player's inventory, so both are read anew whenever the button refreshes.
 */
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A round button that has the list show the motions of one kind.</summary>
public sealed class WardrobeMotionArea(MainUIWardrobe main, EAVATAR_MOTION kind) : WardrobeArea
{
    public EAVATAR_MOTION avatarMotion { get; } = kind;

    /// <summary>
    /// Any kind other than DANCE gets the smile.
    /// </summary>
    protected override Picture? Sign => World.Single<Skin>().Picture(avatarMotion == EAVATAR_MOTION.DANCE ? "icon_dance" : "icon_smile");

    protected override bool IsSelected => main.selectMotionArea == avatarMotion;

    protected override bool HasNews => PlayerInfo.Instance.inventory.IsNewObtainMotionArea(avatarMotion);

    protected override void Select() => main.SelectMotionArea(avatarMotion);

    protected override void Confirm() => PlayerInfo.Instance.inventory.ConfirmNewObtainInventory(avatarMotion);
}
