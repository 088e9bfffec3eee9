/*
 * Shows one pack of alignmentPackList as a tab and reports taps on it. ScrollCellIndex binds the
 * tab to an entry and sets its pictures, name, badge and countdown. The tap handler from Build
 * reads the stored pack only when tapped, so a tab that has been bound again acts for the pack it
 * shows now. The selection belongs to the shared SSupportPack; isSelect_ is a copy taken while
 * binding.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>A pack in the list of those on sale.</summary>
public sealed class ItemSupportPackTab : UiPart
{
    private Image eventPanel = null!, plainPanel = null!, icon = null!, newTack = null!;
    private Label name = null!, txtEventPackRemainTime = null!;
    private SEventPack eventPack_;
    private bool isSelect_;

    /// <summary>The server's code of the pack.</summary>
    public int packID => eventPack_.id;

    public Button btnSelect { get; private set; } = null!;

    private static SSupportPack Packs => ContentInfo.Instance.supportPack;

    /// <param name="_idx">The place in the list.</param>
    public void ScrollCellIndex(int _idx)
    {
        eventPack_ = Packs.alignmentPackList[_idx];
        isSelect_ = Packs.IsSelectPackID(packID);
        // The cast doesn't check the id, so any id other than the two plain kinds counts as an
        // event pack, even one that the enum doesn't name.
        var kind = (EPresentType)packID;
        var isEvent = kind is not (EPresentType.SUPPORT_PACK or EPresentType.STYLE_PACK);
        eventPanel.Shown(isEvent);
        plainPanel.Shown(!isEvent);
        newTack.Shown(isEvent && (Packs.IsSetRewardWaiting(packID) || SSupportPack.TryNewTack(packID)));
        // An event pack whose toTs is 0 has no end to count down to, so its label stays hidden.
        txtEventPackRemainTime.Shown(isEvent && eventPack_.toTs != 0).CountDownTo(eventPack_.toTs, null, TimeLeft.InWords);
        if (isEvent) eventPanel.Picture = ResourcesLoader.GetEventPackTabImg(packID, isSelect_);
        // The days left stand below an event pack's name, which may need two lines.
        name.Fill(new Margins(94, isEvent ? 10 : 14, 16, isEvent ? 38 : 24)).Say(kind switch
        {
            EPresentType.SUPPORT_PACK => "pack_support",
            EPresentType.STYLE_PACK => "pack_style",
            _ => $"pack_event_{packID}",
        });
        if (!isEvent)
        {
            plainPanel.Picture = World.Single<Skin>().Picture(isSelect_ ? "button_primary" : "button_secondary");
            icon.Picture = UIIconHelper.instance.GetIcon(kind, false);
        }
        this.Scale(isSelect_ ? 1 : 0.94f);
    }

    protected override void Build()
    {
        btnSelect = this.AddButton().Fill().OnTap(() =>
        {
            // A tap on the tab that is already selected does nothing.
            if (!isSelect_) Packs.selectLeftTab?.Invoke(packID);
        });
        eventPanel = btnSelect.AddImage(null, "eventPanel").Untouchable().Fill();
        plainPanel = btnSelect.AddImage("button_secondary").Untouchable().Fill();
        icon = plainPanel.AddImage(null, "Icon").Untouchable().At(Anchor.Left, 12, 4).Size(84, 84);
        name = btnSelect.AddLabel("", Styles.Button with { Size = 26 });
        name.MinSize = 14;
        txtEventPackRemainTime = this.AddLabel("", (Styles.Small with { Size = 17 }).OnPlace()).Along(Edge.Bottom, 24, new Margins(90, 0, 12, 16));
        newTack = this.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 2, 2).Size(28, 28);
    }
}
