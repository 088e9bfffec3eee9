/*
 * Offers two shops as large buttons and opens the one that is tapped. Create puts the window on a
 * canvas of its own and leaves it hidden until Set brings the red dot up to date and opens it.
 * Build makes both buttons with its local AddShop, and their taps go through Go to the main menu.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.Shops;

/// <summary>Lets the player choose a shop. It opens over any screen.</summary>
public sealed class ShoppingMallEntry : Dialog
{
    /// <summary>Above the canvases of all screens, below the shared windows.</summary>
    private const int CanvasOrder = CommonUIInstance.CanvasOrder / 2;

    private Image itemShopRedDot = null!;

    /// <summary>
    /// Read only at the tap, in Go, so a CanvasMain has to exist by then.
    /// </summary>
    private static CanvasMain Menu => CanvasMain.instance!;

    /// <summary>Creates the window on its own canvas, in the scene that is being built.</summary>
    public static ShoppingMallEntry Create() =>
        new SceneObject("Shopping mall").Add(new Canvas { Order = CanvasOrder }).AddPart(new ShoppingMallEntry()).Fill().Hidden();

    public void Set()
    {
        // Worked out at each opening; nothing here updates the dot while the window stays open.
        itemShopRedDot.Shown(ContentInfo.Instance.itemShop.isRefreshCountRefresh);
        Open();
    }

    protected override void Build()
    {
        var row = AddFrame("mall_title", 800, 440).OnClose(Close).Content.AddRow(26, Anchor.Center).Fill(new Margins(0, 20, 0, 0));
        AddShop("panel_offer_special", "hanger", "mall_avatar", EMAIN_UI_TYPE.AVATAR_SHOP);
        itemShopRedDot = AddShop("panel_offer_daily", "cart", "mall_item", EMAIN_UI_TYPE.ITEM_SHOP).AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 4).Size(34, 34);

        // One text key serves three times: "mall_item" names the button, gives its title and, as
        // "mall_item_text", its description. The sign "cart" becomes the picture "icon_cart".
        Button AddShop(string ground, string sign, string text, EMAIN_UI_TYPE shop)
        {
            var button = row.AddButton(ground).Named(text).Size(330, 280).OnTap(() => Go(shop));
            button.AddImage("glow").Untouchable().At(0, 40).Size(300, 260).Opacity(0.4f);
            button.AddImage("icon_" + sign).Untouchable().At(0, 44).Size(130, 130);
            button.AddLabel("", Styles.Title with { Size = 30 }).Along(Edge.Bottom, 44, new Margins(12, 0, 12, 52)).Say(text);
            button.AddLabel("", Styles.Small with { Size = 19, Colour = Colour.White }).Along(Edge.Bottom, 28, new Margins(12, 0, 12, 24)).Say(text + "_text");
            return button;
        }
    }

    private void Go(EMAIN_UI_TYPE shop) => Menu.SetUIActive(shop, this.Stay);
}
