/*
 * The screen that joins the collection panels, the avatar window and the two overlays for a slot's
 * parts and for obtaining a part. Set switches between the panels and is called at the start as
 * well as by the tabs. The panels know nothing of each other: they report through callbacks, which
 * open an overlay or change the avatar's clothes here. After a purchase ShowBought updates
 * whatever is visible, and closing the popup updates the slot cards.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The player's collections: the progress of each slot, the sets, and the sum of their benefits.</summary>
public sealed class CollectionMain : MenuScreen
{
    private const string Layer = "AVATAR";

    private TabBar tabs = null!;
    private CollectionCollectPanel collectPanel = null!;
    private CollectionAvatarPanel avatarPanel = null!;
    private AvatarWindow avatar = null!;
    private CollectionCollectPopup popup = null!;
    private CollectionCollectObtainPath collectionObtainPath = null!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    public void Set(ECollectionType tab)
    {
        var isCollect = tab == ECollectionType.Collect;
        tabs.Selected = isCollect ? 0 : 1;
        collectPanel.Shown(isCollect);
        avatarPanel.Shown(!isCollect);
        if (isCollect) collectPanel.Refresh();
        else avatarPanel.Set();
        // Takes off a set that was tried on in the other tab, since collectPanel never dresses the
        // avatar itself.
        Dress(Player.avatar.GetAvatarInfo());
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Tailor);
        AddHeader("menu_collection");
        avatar = Content.AddPart(new AvatarWindow()).Along(Edge.Left, 380, new Margins(10, 0, 0, 20));
        var panel = Content.AddImage("panel_window").Fill(new Margins(400, 44, 24, 16)).SlidesIn(900, 0);
        tabs = panel.AddTabs(tab => Set(tab == 0 ? ECollectionType.Collect : ECollectionType.Combo))
            .Tab("collection_slots", "hanger").Tab("collection_goals", "trophy").At(Anchor.TopLeft, 30, 50).Size(480, 58);
        var room = panel.AddBox("Room").Fill(new Margins(24, 24, 24, 22));
        // The popup and the obtain path are created further down. The lambdas read those fields
        // only on a tap, after Build has filled them, so the order of creation is free here.
        collectPanel = room.AddPart(new CollectionCollectPanel { Look = place => popup!.Set(place) }).Fill();
        avatarPanel = room.AddPart(new CollectionAvatarPanel { Dress = Dress, Find = part => collectionObtainPath!.OnEnter(part) }).Fill().Hidden();
        // The popup is added after the panels and the obtain path after the popup, because a part
        // can be looked up from inside the popup.
        popup = this.AddPart(new CollectionCollectPopup { Find = part => collectionObtainPath!.OnEnter(part), Left = () => collectPanel.Refresh() }).Fill().Hidden();
        collectionObtainPath = this.AddPart(new CollectionCollectObtainPath { Bought = ShowBought }).Fill().Hidden();
    }

    protected override void OnStart()
    {
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.Collection);
        Player.collection.RefreshCollectionBenefit();
        // Comes before Set, whose last step calls ResetAvatar on the same frame.
        avatar.Frame.SetAsync<EventTowerController>(Player.avatar.GetAvatarInfo(), Layer);
        Set(ECollectionType.Collect);
        Ready();
    }

    private void Dress(SAvatarInfo record) => avatar.Frame.ResetAvatar(record, Layer);

    /// <summary>Updates the open view, since a bought part may belong to a collection.</summary>
    private void ShowBought()
    {
        // The popup lies over a panel, so it is updated in addition to the panel and not instead
        // of it. Of the panels only the visible one is refreshed; the other is refilled when Set
        // switches to it.
        if (popup.Object.IsShown) popup.Refresh();
        if (avatarPanel.Object.IsShown) avatarPanel.Refresh();
        else collectPanel.Refresh();
    }
}
