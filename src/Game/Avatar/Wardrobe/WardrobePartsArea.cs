/*
 * Ties one slot to the wardrobe's main screen: the selection is read from and changed through
 * main, and the news mark is read from and confirmed in the player's inventory.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A round button that has the list show the clothes of one slot.</summary>
public sealed class WardrobePartsArea(MainUIWardrobe main, EAVATAR_PARTS slot) : WardrobeArea
{
    public EAVATAR_PARTS avatarParts { get; } = slot;

    protected override Picture? Sign => UIIconHelper.instance.GetPartsIcon(avatarParts);

    /// <summary>
    /// Compared on each read, so no flag has to be reset when another slot is chosen.
    /// </summary>
    protected override bool IsSelected => main.selectPartsArea == avatarParts;

    protected override bool HasNews => PlayerInfo.Instance.inventory.IsNewObtainPartsArea(avatarParts);

    protected override void Select() => main.SelectPartsArea(avatarParts);

    protected override void Confirm() => PlayerInfo.Instance.inventory.ConfirmNewObtainInventory(avatarParts);
}
