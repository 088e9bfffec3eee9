/*
 * Lists the VIP benefits in a dialog, one row for each call of the local Add, with the numbers
 * taken from the benefit data while the dialog is built.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public sealed class UIMainVipBenefit : Dialog
{
    public void OnEnter() => Open();

    protected override void Build()
    {
        var rows = AddFrame("vip_title", 720, 570).OnClose(Close).Content.AddColumn(10).Fill(new Margins(0, 12, 0, 0));
        var gain = new BenefitOperator().GetBenefitData(EBenefitDataType.Vip);
        var (icons, signs) = (UIIconHelper.instance, World.Single<Skin>());
        Add(icons.GetIcon("heart"), "vip_heart", gain.heartMax);
        Add(icons.GetIcon("event_ticket"), "vip_ticket", gain.eventTicketMax);
        Add(signs.Picture("icon_play"), "vip_puzzle", gain.puzzleMove, gain.puzzleTime);
        Add(signs.Picture("icon_clock"), "vip_tailor", gain.bpAssemblyMinTime);
        Add(signs.Picture("icon_hanger"), "vip_slot", gain.assemblySlot);

        // Fills the values into the translated text by their position, so their order here must
        // match the placeholders: "vip_puzzle" gets the moves as the first value and the time as
        // the second.
        void Add(Picture? icon, string text, params object[] values)
        {
            var row = rows.AddWell().Size(640, 78);
            row.AddImage(icon, "Icon").Untouchable().At(Anchor.Left, 20, 0).Size(58, 58);
            row.AddLabel(LanguageDataTable.GetUILanguage(text).With(values), Styles.Body with { Size = 26 }, Anchor.Left).Fill(new Margins(100, 4, 20, 6)).MinSize = 16;
        }
    }
}
