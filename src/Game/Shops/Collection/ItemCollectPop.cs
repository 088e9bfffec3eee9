/*
 * A list cell for one part, which looks finished when the part is owned for good and can be
 * searched for otherwise. Build wires the button once, and Set can then give the cell any id again
 * and again.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>A part of a collection. Only missing parts can be tapped.</summary>
public sealed class ItemCollectPop(Action<SAvatarParts> find) : UiPart
{
    private Button btnSelect = null!;
    private Image done = null!, search = null!;
    private UIPartsPanel itemPanel = null!;
    /// <summary>
    /// Kept for the tap handler, which reads it when tapped and so finds the part from the latest
    /// Set.
    /// </summary>
    private SAvatarParts part;

    public void Set(int id)
    {
        part = AvatarDataTable.GetAvatarParts(id);
        // The rule is IsOwnForGood, as for the goals, so a rented part still counts as missing and
        // can be tapped.
        var isMissing = !PlayerInfo.Instance.inventory.IsOwnForGood(id);
        itemPanel.Set(EPresentType.PARTS, id, part.dGrade);
        itemPanel.SetGradeSclae(isMissing);
        itemPanel.Dim(isMissing);
        done.Shown(!isMissing);
        search.Shown(isMissing);
        btnSelect.IsInteractable = isMissing;
    }

    protected override void Build()
    {
        btnSelect = this.AddButton().Fill().OnTap(() => find(part), rest: 10);
        btnSelect.KeepsLook = true;
        itemPanel = btnSelect.AddPart(new UIPartsPanel()).Size(112, 112);
        // Both marks lie at the same spot, and Set shows exactly one of them.
        done = AddMark("badge_count_cyan", "check");
        search = AddMark("button_round", "search");
    }

    private Image AddMark(string ground, string sign)
    {
        var mark = btnSelect.AddImage(ground).Untouchable().At(Anchor.BottomRight, -6, 8).Size(32, 32);
        mark.AddImage("icon_" + sign).Untouchable().Size(20, 20);
        return mark;
    }
}
