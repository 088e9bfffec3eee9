using GameLib.Foundation;

namespace GameLib.Player;

public sealed class UIMainVipBenefit : Dialog
{
    public void OnEnter() => Open();

    protected override void Build()
    {
        var rows = AddFrame("vip_title", 720, 570).OnClose(Close).Content.AddColumn(10).Fill(new Margins(0, 12, 0, 0));
        var gain = new BenefitOperator().GetBenefitData(EBenefitDataType.Vip);
        Add("heart", "vip_heart", gain.heartMax);
        Add("event_ticket", "vip_ticket", gain.eventTicketMax);
        Add("yoyo", "vip_puzzle", gain.puzzleMove, gain.puzzleTime);
        Add("tailor_ticket", "vip_tailor", gain.bpAssemblyMinTime);
        Add("requisition", "vip_slot", gain.assemblySlot);

        void Add(string icon, string text, params object[] values)
        {
            var row = rows.AddWell().Size(640, 78);
            row.AddImage(UIIconHelper.instance.GetIcon(icon), icon).Untouchable().At(Anchor.Left, 20, 0).Size(58, 58);
            row.AddLabel(LanguageDataTable.GetUILanguage(text).With(values), Styles.Body with { Size = 26 }, Anchor.Left).Fill(new Margins(100, 4, 20, 6)).MinSize = 16;
        }
    }
}
