/*
 * Lists what shortens the sewing or adds fabric for this player: VIP, fashion level and
 * collections. Build makes the three rows through AddRow, and Set picks the numbers for the kind
 * of work and lets SetRow hide the rows that have nothing to offer. Set can run again for the
 * other kind of work, as it sets each row anew.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The player's benefits for the tailor's work, one line for each source.</summary>
public sealed class PopupBenefits : UiPart
{
    private const float Width = 560, RowHeight = 52;

    private static readonly TextStyle text = Styles.Body with { Size = 23 };

    private StackLayout rows = null!;
    private UiBox vipBenefit = null!, fpBenefit = null!, collectBenefit = null!;
    private Label txtVipBenefit = null!, txtFashionLv = null!, txtFashionBenefit = null!, txtCollectBenefit = null!;
    private FashionMark_UI fashionLv = null!;

    /// <param name="isAssembly">Whether a costume is being made; else one is taken apart.</param>
    public void Set(bool isAssembly)
    {
        var player = PlayerInfo.Instance;
        // All three rows share this text and differ only in the number and in the reason on the
        // left.
        var key = isAssembly ? "SYS_TEXT_COSTUME_MIN_TIME" : "SYS_TEXT_TAILOR_DISASSEMBLY_BENEFIT";
        // The value of vip is the time when it ends, so the row shows while that lies ahead.
        // Taking apart has no VIP benefit, which hides the row whatever the time.
        SetRow(vipBenefit, isAssembly && player.vip > ANetManager.Instance.unixTimeStamp, txtVipBenefit, key, player.BenefitBpAssemblyMinTime());

        var level = LevelDataTable.GetFpInfo(player.playerFashionLv);
        var fashion = isAssembly ? level.minTime : level.addFabric;
        SetRow(fpBenefit, fashion != 0, txtFashionBenefit, key, fashion);
        var points = player.avatar.GetFashionPoint();
        fashionLv.Set(points);
        txtFashionLv.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_FASHION_LEVEL_INFO").With(LevelDataTable.GetFashionLevelFromFp(points));

        // Fabric drops the fraction, as FabricYield does: 7.8 shows as 7, and 0.8 becomes 0 and
        // hides the row. Sewing time keeps its fraction, as in SewingTime.
        var collection = isAssembly
            ? player.collection.GetBenefit(ECollectionBenefitType.AssemblyMinTime)
            : (int)player.collection.GetBenefit(ECollectionBenefitType.DisassemblyAddFabric);
        SetRow(collectBenefit, collection != 0, txtCollectBenefit, key, collection);
        // Has to follow the SetRow calls, as they decide which rows take up space.
        this.Height(rows.PreferredHeight);
    }

    protected override void Build()
    {
        this.Size(Width, 0).AsColumn(5, Anchor.Top);
        // Relies on AsColumn above having given the object its layout.
        rows = Object.Get<StackLayout>()!;
        (vipBenefit, txtVipBenefit) = AddRow("icon_crown", "VIP");
        (fpBenefit, txtFashionBenefit) = AddRow(null, "");
        // AddRow got no picture for this row and left its left side empty, because the mark and
        // the level depend on the player and are filled in by Set.
        fashionLv = fpBenefit.AddPart(new FashionMark_UI()).At(Anchor.Left, 16).Size(38, 38);
        txtFashionLv = fpBenefit.AddLabel("", text, Anchor.Left).Fill(new Margins(68, 2, 250, 2));
        (collectBenefit, txtCollectBenefit) = AddRow("icon_album", "title_collection");
    }

    private static void SetRow(UiBox row, bool isShown, Label label, string key, float value)
    {
        row.Shown(isShown);
        label.Text = LanguageDataTable.GetSystemLanguage(key).With(value);
    }

    /// <summary>
    /// Returns the box, for hiding the whole row, and the label on the right for the number.
    /// Without a picture the reason is left out too, and the caller has to fill the left side.
    /// </summary>
    private (UiBox, Label) AddRow(string? picture, string reason)
    {
        var row = this.AddWell().Size(Width, RowHeight);
        if (picture != null)
        {
            row.AddImage(picture).At(Anchor.Left, 16).Size(38, 38).KeepsShape = true;
            row.AddLabel("", text, Anchor.Left).Fill(new Margins(68, 2, 250, 2)).Say(reason);
        }
        return (row.Box, row.AddLabel("", text with { Colour = Styles.Gold.Colour }, Anchor.Right).Fill(new Margins(250, 2, 20, 2)));
    }
}
