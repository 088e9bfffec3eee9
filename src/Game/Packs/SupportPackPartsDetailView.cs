using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>The sets of an event pack: what the player has of them, and how they look on their avatar.</summary>
public sealed class SupportPackPartsDetailView : Dialog
{
    private const string Layer = "AVATAR";

    private AvatarWindow avatar = null!;
    private ListView<ItemPartsDetailView> scroll = null!;
    private Label empty = null!;

    private static SSupportPack Packs => ContentInfo.Instance.supportPack;

    /// <summary>Opens it for the selected pack.</summary>
    public void Set()
    {
        CommonUIInstance.instance.topMenu.BuyButtonsActive(false);
        Packs.RealignmentEventPackSet();
        Packs.selectSet = SetAvatar;
        Open();
        ScrollRefill();
    }

    /// <summary>Dresses the avatar in a set, and has it shown off.</summary>
    public void SetAvatar(int _set_id)
    {
        avatar.Frame.ResetAvatar(OutfitOf(_set_id), Layer, () => avatar.Frame.PlayOnceAnim(AvatarDataTable.GetRandomAnimationTrigger()));
        ScrollRefresh();
    }

    protected override void Closed()
    {
        Packs.selectSet = null;
        CommonUIInstance.instance.topMenu.BuyButtonsActive(true);
    }

    protected override void Build()
    {
        // The bar with the player's money stays in sight.
        var content = AddFrame("pack_sets_title", 1120, 576).At(0, -38).OnClose(Close).Content;
        content.AddImage("glow").Untouchable().At(Anchor.Left, -60, 0).Size(460, 500).Tint(Colour.Parse("#FF7AC890"));
        avatar = content.AddPart(new AvatarWindow()).Along(Edge.Left, 330, default);
        content.AddWell().Fill(new Margins(344, 8, 0, 0));
        scroll = content.AddList(
            206, static parent => parent.AddPart(new ItemPartsDetailView()), static (cell, index) => cell.ScrollCellIndex(index),
            spacing: 12, padding: Margins.Of(12, 12)).Fill(new Margins(350, 14, 6, 6));
        empty = content.AddLabel("", Styles.Body).Fill(new Margins(344, 0, 0, 0)).Say("pack_sets_none");
    }

    /// <summary>Face and hair stay the player's own, unless the set brings others.</summary>
    private static SAvatarInfo OutfitOf(int set)
    {
        var own = PlayerInfo.Instance.avatar.GetAvatarInfo();
        var bare = new SAvatarInfo { sex = own.sex, k = own.k, f = own.f, h = own.h };
        return WardrobeManager.With(bare, PackSets.WearablesOf(Packs.GetEventPackSetInfo(set)));
    }

    private void ScrollRefill()
    {
        var sets = Packs.eventPackSetList;
        empty.Shown(sets.Length == 0);
        avatar.Shown(sets.Length > 0);
        if (sets.Length > 0)
        {
            Packs.selectSetId = sets[0].setId;
            avatar.Frame.SetAsync<WardrobeController>(OutfitOf(sets[0].setId), Layer);
            SetAvatar(sets[0].setId);
            scroll.ScrollTo(0, 0);
        }
        else
        {
            ScrollRefresh();
        }
    }

    private void ScrollRefresh() => scroll.Count = Packs.eventPackSetList.Length;
}
