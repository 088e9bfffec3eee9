using R3;

namespace GameLib.Tests;

/// <summary>The prices of clothes, and the basket that outlives the game.</summary>
public sealed class ClothesShopTests : GameFixture
{
    private const int Hair = 20200201, Sewn = 20300301, Shoes = 20500301;

    public ClothesShopTests() => PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    [Theory]
    [InlineData(35, EPresentType.PARTS, 0, 210)]
    [InlineData(35, EPresentType.BLUE_PRINT, 0, 88)]
    [InlineData(35, EPresentType.PARTS_30DAY, 0, 70)]
    [InlineData(100, EPresentType.PARTS_7DAY, 30, 71)]
    [InlineData(100, EPresentType.PARTS, 30, 421)]
    [InlineData(100, EPresentType.PARTS_7DAY, 99, 2)]
    public void BothEndsRoundInTheSameWay(int basis, EPresentType term, int sale, int price) => Assert.Equal(price, ClothPrice.Of(basis, term, sale));

    [Fact]
    public void TheBasketStaysWithItsPlayerAndHoldsNothingThatIsOwned()
    {
        var bag = PlayerInfo.Instance.inventory;
        Assert.Equal([true, false, false, true, true], new[] { Hair, Hair, 0, Sewn, Shoes }.Select(Shop.AddShoppingBasket));
        // Another player has another basket; the first finds theirs again.
        ContentInfo.Instance.Initialized();
        PlayerInfo.Instance.playerSN = 7;
        Assert.Equal(0, Shop.shoppingBasketCount);
        ContentInfo.Instance.Initialized();
        PlayerInfo.Instance.playerSN = 0;
        Assert.Equal([Hair, Sewn, Shoes], Shop.shoppingBasket);

        bag.ObtainParts(Hair);
        bag.AddRentCloth(Shoes, 100);
        bag.ObtainBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(Sewn));
        Shop.DropOwned();
        Assert.Equal([Sewn, Shoes], Shop.shoppingBasket);
        // A blueprint that the player has isn't sold again, but the garment stays in the basket.
        Assert.Equal([Shoes], Shop.BasketFor(EPresentType.BLUE_PRINT));
        Assert.Equal([Sewn, Shoes], Shop.BasketFor(EPresentType.PARTS_7DAY));

        // The basket always opens with the prices for a week, whatever was chosen the last time.
        var basket = new SceneObject("Canvas").Add(new Canvas()).AddPart(new AvatarShopShoppingBasket());
        var term = basket.Object.GetBelow<Dropdown>()!;
        basket.Set();
        term.Index = 2;
        basket.Set();
        Assert.Equal((0, EPresentType.PARTS_7DAY), (term.Index, Shop.currShoppingBasketBuyType));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("""{"Items":[0,5,20200201,20200201]}""")]
    [InlineData("""{"Items":[22000002,20200201]}""")]
    public void AStoredBasketHoldsOnlyWhatIsSold(string stored)
    {
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ShoppingBasketList), stored);
        Assert.All(Shop.shoppingBasket, static id => Assert.Equal(Hair, id));
        Assert.InRange(Shop.shoppingBasketCount, 0, 1);
    }

    [Fact]
    public void WhatIsNewOrHotStandsFirstAndASearchKeepsTheOrder()
    {
        GamePriceInfo.SetSaleTagInfo(new SSaleTagInfo(20200204, 0, 2, 0, 0));
        GamePriceInfo.SetSaleTagInfo(new SSaleTagInfo(20200203, 0, 1, 0, 0));
        GamePriceInfo.SetSaleTagInfo(new SSaleTagInfo(20200202, 500, 0, 0, 0));
        Shop.SetClothItem(EAvatarShopListTabType.MyGender, EAVATAR_PARTS.HAIR, EAvatarShopDropdownType.IndexOrderBy, "");
        Assert.Equal([20200203, 20200204, 20200202, 20200201], Enumerable.Range(0, 4).Select(Shop.GetClothItem));
        // A reduction of more than 100 % must not pay the player anything.
        Assert.Equal(0, SAvatarShop.GetClothItemPrice(EPresentType.RUBY, EPresentType.PARTS, 20200202));
        Shop.SetClothItem(EAvatarShopListTabType.MyGender, EAVATAR_PARTS.HAIR, EAvatarShopDropdownType.ABC, "없는 이름");
        Assert.Equal(0, Shop.clothItemCount);
    }

    /// <summary>When the player's records are forgotten, open lists aren't told, as they would look for clothes that are gone.</summary>
    [Fact]
    public void ScreensArentToldOfPossessionsThatAreForgotten()
    {
        var told = 0;
        using var following = Possessions.Instance.Changes.Subscribe(_ => told++);
        Possessions.Instance.Take(new SMonetary { d = 5 });
        PlayerInfo.Instance.Initialized();
        Assert.Equal((1, 0), (told, Possessions.Instance.Money.d));
    }
}
