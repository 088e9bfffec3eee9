/*
 * Goes shopping as a prepared rich player: tries on outfits and single pieces, puts them into the
 * basket, looks at the price and steps back from buying. Build fills the bag and the sales before
 * the shop opens, so that its lists show owned and reduced pieces. The steps find buttons through
 * the helpers of RichGirl and act on whatever the shop shows at that moment, so their order
 * counts.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The clothes shop: trying on, a single piece, and the basket.</summary>
public sealed class ClothesShopScene : TestScene
{
    public override void Build()
    {
        var bag = Enter();
        var now = ANetManager.Instance.unixTimeStamp;
        bag.parts = [20200275, 20310040, 20410040, 20500011, 20200202];
        // The three sales began five seconds ago by the game's clock and go on for 5000 more, so
        // they are running while the shop is looked at.
        GamePriceInfo.SetSaleTagInfo(new SSaleTagInfo(20200203, 0, 1, now - 5, now + 5000));
        GamePriceInfo.SetSaleTagInfo(new SSaleTagInfo(20200204, 30, 2, now - 5, now + 5000));
        GamePriceInfo.SetSaleTagInfo(new SSaleTagInfo(20200201, 20, 3, now - 5, now + 5000));
        World.Current.Scenes.Open("AvatarShop");
        Step("outfits", static () => { }, static () => Parts<ItemSellParts>().Count > 3);
        Step("one of them", static () => Press<ItemSellParts>(0));
        // The piece with this number is one from the bag. Once it is no longer worn, the outfit
        // has taken its place.
        Step("looks good", static () => { }, static () => !WardrobeManager.Instance.IsWear(20310040));
        foreach (var place in (EAVATAR_PARTS[])[EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.SET, EAVATAR_PARTS.ACC_WING])
        {
            // A foreach has a new variable in each round, so the step may keep this one without a
            // copy.
            Step($"{place}", () => Choose(place));
            Step("tried on", static () => Press<ItemSellParts>(1));
        }
        // The button is found by its text in the present language, so the step doesn't depend on
        // which language is set.
        Step("all of it", static () => Parts<Button>().Find(static button => button.Text == LanguageDataTable.GetUILanguage("clothes_wear_to_basket"))!.Click());
        Step("goes into the basket", static () => CommonUIInstance.instance.popup.CloseWindow());
        Step("a piece alone", static () => CommonUIInstance.instance.clothBuy.Set(20300301));
        Step("is dear", static () => EscapeManager.instance.EscapePop());
        Step("the basket", static () => Press("btnShoppingBasket"));
        Step("has it all", static () => { }, static () => Parts<ItemShoppingBasket>().Count > 1);
        // Only brings up the question whether to buy; the next step closes it, and the basket
        // keeps its contents.
        Step("is bought", static () => Part<AvatarShopShoppingBasket>().Object.GetBelow<PriceButton>()!.Button.Click());
        Step("or not", static () => CommonUIInstance.instance.popup.CloseWindow());
        Step("empty", static () =>
        {
            // Hands over a copy of the basket, because the list would otherwise shrink while it is
            // being gone through.
            ContentInfo.Instance.avatarShop.RemoveShoppingBasket([.. ContentInfo.Instance.avatarShop.shoppingBasket]);
            Part<AvatarShopShoppingBasket>().Set();
        });
        Step("it says so", static () => EscapeManager.instance.EscapePop());
        Step("the boys", static () => Tab(2));
        Step("have clothes, too", static () => { });
        Step("the girls again", static () => Tab(1));
        Step("with their hair", static () => Choose(EAVATAR_PARTS.HAIR));
    }

    private static void Choose(EAVATAR_PARTS place) => Part<PlaceFilter>().Choose(place);

    /// <summary>
    /// Picks the tab by its place among the children of the layout: 1 for the girls and 2 for the
    /// boys.
    /// </summary>
    private static void Tab(int number) => Part<AvatarShopListZone>().Object.GetBelow<TabBar>()!.Object.GetBelow<StackLayout>()!.Object.Children[number].GetBelow<Button>()!.Click();
}
