/*
 * Shows a closable panel with the voucher's icon above a text; Set opens it and Build lays it out.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>Tells what the mileage is good for.</summary>
public sealed class SupportPackExplainPopup : Dialog
{
    public void Set() => Open();

    protected override void Build()
    {
        var panel = AddFrame("pack_mileage", 640, 420).OnClose(Close);
        panel.Content.AddImage(UIIconHelper.instance.GetIcon(EPresentType.PARTS_EXCHANGE_VOUCHER, true), "Voucher").Untouchable().At(Anchor.Top, 0, -10).Size(120, 120);
        // The icon ends 10 + 120 = 130 below the top, so a margin of 140 clears it.
        var text = panel.Content.AddLabel("", Styles.Body with { Size = 26 }).Fill(new Margins(10, 140, 10, 0)).Say("pack_mileage_text");
        text.MinSize = 16;
    }
}
