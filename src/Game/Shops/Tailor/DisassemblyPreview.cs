/*
 * Shows one part with its name and the fabric it would yield, until the player closes it. Set both
 * fills the panel and opens it; the close button and the escape key only hide it, so the same
 * panel can be set again.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Shops;

/// <summary>Shows a part and its fabric before it is taken apart.</summary>
public sealed class DisassemblyPreview : UiPart
{
    private TailorShopPreviewAvatar previewAvatar = null!;
    private Label txtPreviewItemName = null!, txtPreviewPredictFabricCount = null!;

    public void Set(int id)
    {
        this.Shown(true);
        previewAvatar.Set(id);
        txtPreviewItemName.Text = LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture));
        // Includes the player's bonuses: a base of 20 with 15 percent more shows 23.
        txtPreviewPredictFabricCount.Text = "{0}".With(FabricYield.Whole(AvatarDataTable.GetAvatarParts(id)));
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Fill();
        previewAvatar = this.AddWell().Fill(new Margins(22, 22, 22, 130)).AddPart(new TailorShopPreviewAvatar()).Fill(4);
        txtPreviewItemName = this.AddLabel("", Styles.Heading with { Size = 26 }).At(Anchor.Bottom, 0, 78).Size(360, 40);
        txtPreviewItemName.MinSize = 14;
        this.AddImage("icon_scissors").Untouchable().At(Anchor.Bottom, -46, 26).Size(44, 44);
        txtPreviewPredictFabricCount = this.AddLabel("", Styles.Gold with { Size = 32 }, Anchor.Left).At(Anchor.Bottom, 66, 24).Size(150, 46);
        this.AddCloseButton().OnTap(() => this.Hidden(), ESOUND_EFFECT.button_Press);
    }

    /// <summary>
    /// The object's id is the key of the entry, by which OnHide finds it again. If the entry
    /// stayed, escape would still be aimed at a hidden panel.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, () => this.Hidden(), _is_beside: true);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
