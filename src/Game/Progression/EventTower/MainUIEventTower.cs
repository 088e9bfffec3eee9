/*
 * Shows the event stages in two tabs beside the player's dancer. OnStart has SEventTower fetch the
 * stages again if one has ended, and fills the screen only after that. Choosing a tab sorts the
 * stages within SEventTower, and the list then reads them from there by index. The screen lends
 * SEventTower its RefreshScroll for as long as it exists, so that cards and renewals can update
 * the list without knowing the screen.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The stages that are open only for a while. Each play takes a ticket.</summary>
public sealed class MainUIEventTower : MenuScreen
{
    private TabBar tabs = null!;
    private DancerView avatar = null!;
    private ListView<ItemEventStage> scroll = null!;
    private UiBox empty = null!;

    private static SEventTower Tower => ContentInfo.Instance.eventTower;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void SetLeftTab(SEventTower.EEventTownType _type)
    {
        // The value of the type is also the position of its tab, so Build must add the tabs in the
        // order of the enum.
        tabs.Selected = (int)_type;
        Tower.ResortEventStage(_type);
        // The open tab needs no red dot, since its new stages are marked themselves.
        foreach (var type in Enum.GetValues<SEventTower.EEventTownType>()) tabs.SetNews((int)type, type != _type && Tower.TryExistNewEventStage(type));
        RefreshScroll();
        scroll.ScrollTo(0, 0);
    }

    /// <summary>Updates the list without moving it.</summary>
    public void RefreshScroll()
    {
        // Reads the sorted stages, so ResortEventStage must have run before.
        scroll.Count = Tower.EventStageCount();
        empty.Shown(scroll.Count == 0);
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Shop);
        AddHeader("menu_event_tower");
        Content.AddImage("glow").Untouchable().At(Anchor.Left, -60, 10).Size(520, 640).Tint(Colour.Parse("#7FD6FF")).Opacity(0.35f);
        avatar = Content.AddPart(new DancerView()).Along(Edge.Left, 424, new Margins(16, 0, 0, 104)).SlidesIn(-420, 0);
        var panel = Content.AddBox("Stages").Fill(new Margins(456, 0, 24, 16)).SlidesIn(700, 0);
        var well = panel.AddWell().Fill(new Margins(0, 56, 0, 0));
        tabs = panel.AddTabs(tab => SetLeftTab((SEventTower.EEventTownType)tab)).Tab("event_special", "star").Tab("event_limited", "clock")
            .At(Anchor.TopLeft, 20, -2).Size(500, 62);
        scroll = well.AddList(
            ItemEventStage.Height, static parent => parent.AddPart(new ItemEventStage()), static (cell, at) => cell.ScrollCellIndex(at),
            spacing: 10, padding: new Margins(10, 10, 20, 10)).Fill(4);
        scroll.View.AddScrollBar();
        empty = well.AddNothingHere("calendar", "event_none").Hidden();
    }

    protected override void OnStart()
    {
        ExpectBack(EPuzzlePlayType.Event);
        Tower.refreshScroll = RefreshScroll;
        Tower.RefreshEventTower(() =>
        {
            // The answer can arrive after the player has left, when the parts of the screen must
            // no longer be touched.
            if (!IsAlive) return;
            avatar.Show<EventTowerController>(PlayerInfo.Instance.avatar.GetAvatarInfo());
            // The chosen tab is kept in SEventTower, which outlasts the screen, so the player
            // comes back to the tab used last.
            SetLeftTab(Tower.selectEventTownType);
            Ui.topMenu.Show(EMonetaryViewType.EventTicket, EHelpTabType.EventTown);
            Ui.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
            Ready();
        });
    }

    /// <summary>
    /// Without this, a later renewal would call into a destroyed screen.
    /// </summary>
    protected override void OnDestroy() => Tower.refreshScroll = null;
}
