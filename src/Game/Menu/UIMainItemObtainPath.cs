using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Menu;

/// <summary>Shows what an item is for, where it can be got, and buttons that lead there.</summary>
public sealed class UIMainItemObtainPath : Dialog
{
    private const float RowHeight = 92, RowSpacing = 8, FrameHeight = 280 - RowSpacing;

    private const int MostRows = 4;

    private readonly Image[] fabricIcon = new Image[3];
    private Label txtExplain = null!;
    private Image imgIcon = null!;
    private ListView<ItemObtainPath> scroll = null!;
    private int[] obtainPathIdx = [];

    /// <summary>Shows a player who can't pay something what is missing, and where it can be got.</summary>
    /// <param name="missing">What is missing, and how much of it.</param>
    public void SetMissing(SObtain missing)
    {
        Set(missing.Kind);
        txtExplain.Text = Balances.TextOf(missing);
    }

    public void Set(EPresentType _present_type)
    {
        // Fabrics of all colours come from the same places, which are only listed for the red one.
        var isFabric = _present_type is EPresentType.FABRIC_RED or EPresentType.FABRIC_BLUE or EPresentType.FABRIC_GREEN;
        var info = GameDataTable.GetItemObtainPathInfo(isFabric ? EPresentType.FABRIC_RED : _present_type);
        obtainPathIdx = GameDataTable.ConvertStringToIntArray(info.sceneId);
        foreach (var icon in fabricIcon) icon.Shown(isFabric);
        EnumHelper.TryGetPresentLanguage(_present_type, 0, out var name);
        Frame.Title.Text = isFabric ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_FABRIC") : name;
        imgIcon.Picture = UIIconHelper.instance.GetIcon(_present_type, _is_obtain: true);
        imgIcon.Shown(!isFabric);
        txtExplain.Text = LanguageDataTable.GetUILanguage($"item_explain_{info.itemId}");
        ScrollClear();
        Frame.Height(FrameHeight + (RowHeight + RowSpacing) * Math.Clamp(obtainPathIdx.Length, 1, MostRows));
        Open(() => scroll.Count = obtainPathIdx.Length);
    }

    protected override void Build()
    {
        AddFrame("", 640, 560).OnClose(Close);
        var top = Frame.Content.AddBox("Item").Along(Edge.Top, 120, new Margins(0, 6, 0, 0));
        imgIcon = top.AddImage(null, "Icon").Untouchable().At(Anchor.Left, 22, 0).Size(96, 96);
        imgIcon.KeepsShape = true;
        var colours = (ReadOnlySpan<EPresentType>)[EPresentType.FABRIC_RED, EPresentType.FABRIC_BLUE, EPresentType.FABRIC_GREEN];
        for (var i = 0; i < fabricIcon.Length; i++)
            fabricIcon[i] = top.AddImage(UIIconHelper.instance.GetFabricIcon(colours[i]), "Fabric").Untouchable().At(Anchor.Left, 4 + i * 36, (i - 1) * -18).Size(66, 66);
        txtExplain = top.AddLabel("", Styles.Body with { Size = 25 }, Anchor.Left).Fill(new Margins(150, 0, 10, 0));
        txtExplain.MinSize = 16;
        scroll = Frame.Content.AddWell().Fill(new Margins(0, 136, 0, 0)).AddList(
            RowHeight, parent => parent.AddPart(new ItemObtainPath(Go)),
            (row, at) => row.Set(at, GameDataTable.GetObtainPathUIType(obtainPathIdx[at])),
            spacing: RowSpacing, padding: new Margins(2, 2, 14, 2)).Fill(12);
        scroll.View.AddScrollBar();
    }

    protected override void Closed() => ScrollClear();

    private void ScrollClear() => scroll.Count = 0;

    private void Go(EMAIN_UI_TYPE place)
    {
        // Of the item shop's shelves, only this one always has the same things.
        if (CanvasMain.instance is { } menu) menu.GoToPlace(place, EItemShopType.RankoinShop);
        else MenuGate.Notice("SYS_NOTICE_CANT_GO");
    }
}
