using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The player's items beside the board. A tap aims one, or sells more when there is none left.</summary>
public sealed class UIPuzzleItemHud : UiPart
{
    private readonly UIPuzzleItem[] uiPuzzleItems = [.. Enum.GetValues<EPuzzleItemType>().Select(static type => new UIPuzzleItem(type))];
    private UIPuzzleItemPurchasePopup? purchasePopup;
    private UiBox hint = null!;

    public IReadOnlyList<UIPuzzleItem> Items => uiPuzzleItems;

    private static PuzzleItemActuator Actuator => PuzzleManager.instance.itemActuator_;

    /// <summary>Starts to follow the play; only the first call counts.</summary>
    public void Init(UIPuzzleItemPurchasePopup _purchase_popup)
    {
        if (purchasePopup != null) return;
        purchasePopup = _purchase_popup;
        purchasePopup.Init();
        foreach (var item in uiPuzzleItems)
        {
            item.useItemButton.OnTap(() => Use(item));
            item.buyItemButton.OnTap(() => Sell(item));
        }
        RefreshPuzzleItem();
        PuzzleManager.instance.state.Subscribe(this, static (_, hud) => hud.UpdateUIPuzzleItems()).AddTo(this);
        Actuator.state.Subscribe(this, static (_, hud) => hud.ShowAim()).AddTo(this);
        Actuator.called.Subscribe(this, static (_, hud) => hud.ShowAim()).AddTo(this);
    }

    /// <summary>Redraws everything; the locks may have changed.</summary>
    public void RefreshPuzzleItem()
    {
        foreach (var item in uiPuzzleItems)
        {
            if (Actuator.IsLocked(item.itemType)) item.Lock(CountOf(item));
            else Unlock(item);
        }
    }

    /// <summary>Redraws the items that are available.</summary>
    public void UpdateUIPuzzleItems()
    {
        foreach (var item in uiPuzzleItems)
        {
            if (!Actuator.IsLocked(item.itemType))
                Unlock(item);
        }
    }

    /// <param name="middle">Where the player is told what to do: over the board.</param>
    public UIPuzzleItemHud CallingFrom(IUi middle)
    {
        hint = middle.AddBox("Item hint").At(Anchor.Top, 0, -2).Size(460, 54).Hidden();
        hint.AddImage("panel_notice").Untouchable().Fill();
        hint.AddLabel(LanguageDataTable.GetUILanguage("puzzle_item_aim"), Styles.Heading with { Size = 25 }).Fill(new Margins(24, 0, 24, 2)).MinSize = 15;
        return this;
    }

    protected override void Build()
    {
        this.AsColumn(12, Anchor.Top);
        for (var i = 0; i < uiPuzzleItems.Length; i++) this.AddPart(uiPuzzleItems[i], $"UI_Puzzle_Item{i + 1}");
    }

    private static int CountOf(UIPuzzleItem item) => PlayerInfo.Instance.monetary.gItems[(int)item.itemType];

    private static void Unlock(UIPuzzleItem item) => item.Unlock(CountOf(item), PuzzleManager.instance.IsInPlay, Actuator.enableSpecifiedTargeting);

    private void Use(UIPuzzleItem item)
    {
        if (CountOf(item) > 0 || Actuator.enableSpecifiedTargeting) PuzzleManager.instance.UseItem(item.itemType);
        else Sell(item);
    }

    private void Sell(UIPuzzleItem item)
    {
        // Time is up, so no item can be used any more.
        if (PuzzleManager.instance.NoMoreTime()) return;
        Actuator.LayAside();
        purchasePopup!.Open((int)item.itemType, () =>
        {
            UpdateUIPuzzleItems();
            // After the last move, an item is used at once: if it waited for the board to rest, the play would be lost first.
            if (CountOf(item) > 0 && PuzzleManager.instance.NoMoreMoves()) PuzzleManager.instance.UseItem(item.itemType);
        });
    }

    /// <summary>An item glows from the press on, even if the board doesn't rest yet.</summary>
    private void ShowAim()
    {
        var state = Actuator.state.CurrentValue;
        var taken = state == PuzzleItemActuator.State.Idle ? Actuator.called.CurrentValue : Actuator.curItemType;
        foreach (var item in uiPuzzleItems) item.IsSelected = item.itemType == taken;
        hint.Shown(state == PuzzleItemActuator.State.Waiting);
    }
}
