/*
 * Plays a player who tries on, saves, buys and rents clothes in the wardrobe and the shop, against
 * a fake server. The constructor gives the player an outfit and some possessions; a test may
 * change these and then opens the scene, because the wardrobe decides while opening what it shows.
 * Taps go through the shared WardrobeManager, and Changes tells what would be saved. What the
 * player owns enters that list, while pieces that are only tried on don't. On the way out a popup
 * asks about changes, and the server's answer becomes the player's new record.
 */
using System.Numerics;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>A player in the wardrobe.</summary>
public sealed class DressingRoomTests : GameFixture
{
    private const int Bob = 20200203, Waves = 20200201, Jacket = 20300201, Skirt = 20410040, Overall = 22000001, Ears = 30600001;

    /// <summary>
    /// Two of the three places for dances, x and y, are taken and z is free. The tests on dances
    /// rely on that.
    /// </summary>
    private static readonly SAvatarInfo girl = new() { nick = "20300201", sex = "f", h = Waves, j = 20310040, p = Skirt, x = 34199991, y = 34199992 };

    private readonly FakeServer server;

    public DressingRoomTests()
    {
        server = new FakeServer();
        var player = PlayerInfo.Instance;
        player.avatar.Setup(girl);
        // What is missing here matters as much as what is listed: 20200204 and 22000002 aren't
        // owned, so tests use them as pieces that can only be tried on.
        player.inventory.parts = [Bob, Waves, Jacket, 20310040, Skirt, 20500011, Overall];
        player.inventory.motions = [34199991, 34199992, 34199993, 34100001, 34000001];
        ANetManager.Instance.playerSession.token = "token";
        _ = CommonUIInstance.instance;
        GameScenes.Define(World.Scenes);
    }

    /// <summary>
    /// DressingRoom.instance has to exist, so this may be used only after Open. The tests in the
    /// shop go through Fitting instead.
    /// </summary>
    private static MainUIWardrobe Wardrobe => DressingRoom.instance!.wardrobe;

    private static WardrobeManager Fitting => WardrobeManager.Instance;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    /// <summary>
    /// Lists the differences between the saved outfit and the chosen one as slot letter and id,
    /// separated by spaces. "j20300201" puts on a jacket, "p0" empties the place of the trousers or
    /// skirt, and an empty string means that there is nothing to save.
    /// </summary>
    private static string Changes => string.Join(' ', WardrobeManager.GetPutOns(Fitting.earlyInfo, Fitting.chosenInfo).Select(static put => $"{put.parts}{put.clothId}"));

    [Fact]
    public void WhatIsTappedGoesOnAndOffAndOnlyTheDifferenceIsSaved()
    {
        Open();
        Assert.False(Fitting.IsWear(Jacket));
        Fitting.SetWearParts(EAVATAR_PARTS.JACKET, Jacket);
        Assert.Equal($"j{Jacket}", Changes);
        // A set replaces the garments whose places it covers, and comes off as a whole when one of these places gets another garment.
        Fitting.SetWearParts(EAVATAR_PARTS.SET, Overall);
        Assert.Equal($"j0 p0 t{Overall}", Changes);
        Assert.True(Wardrobe.avatar.isWearParts(EAVATAR_PARTS.PANTS));
        Assert.All([EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS], static slot => Assert.Equal(Overall, Slot(slot).partsID));
        Fitting.SetWearParts(EAVATAR_PARTS.PANTS, Skirt);
        // The skirt drives out the set and is the one that was worn at first, so it is no
        // difference. Only the jacket, which the set had replaced, is still missing.
        Assert.Equal("j0", Changes);
        Fitting.SetWearParts(EAVATAR_PARTS.SET, Overall);
        // The set fills this slot too, so taking it off here also empties the slot PANTS.
        Slot(EAVATAR_PARTS.JACKET).btnTakeOff.Click();
        Assert.Equal(("j0 p0", 0), (Changes, Slot(EAVATAR_PARTS.PANTS).partsID));
        Wardrobe.avatar.SetClothesReset();
        Assert.Equal("", Changes);
        Fitting.SetWearParts(EAVATAR_PARTS.HAIR, Bob);
        Fitting.SetWearParts(EAVATAR_PARTS.HAIR, Bob);
        // The second tap on the same hair takes it off. The saved outfit had Waves, so the
        // difference is an empty place and not nothing.
        Assert.Equal("h0", Changes);
        // A head is never left bald: the avatar shows basic hair while the choice itself stays
        // empty.
        Until(static () => Wardrobe.avatar.avatar!.GetPartsInSlot(EAVATAR_PARTS.HAIR) == 20200275, "hair that everyone has");
    }

    /// <summary>Prizes of stages and clothes that everybody begins with aren't for sale, but are listed, too.</summary>
    [Theory]
    [InlineData(EAVATAR_PARTS.SET, 22000002)]
    [InlineData(EAVATAR_PARTS.JACKET, 20310040)]
    public void AllClothesHoldWhatNoShopSells(EAVATAR_PARTS slot, int part)
    {
        var inventory = PlayerInfo.Instance.inventory;
        inventory.SetPartsSort(slot, SInventory.EPartsViewSort.All, true, true);
        Assert.Contains(part, inventory.partsSort);
    }

    /// <summary>The wardrobe also shows clothes that the player doesn't own, so the search has to find them.</summary>
    [Fact]
    public void PartsThatThePlayerLacksAreFoundByName()
    {
        Open();
        var inventory = PlayerInfo.Instance.inventory;
        // Any hair that the player lacks will do, so the test doesn't depend on a certain id.
        var missing = AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.HAIR, false).First(id => !inventory.IsOwnParts(id));
        var search = Wardrobe.Object.GetBelow<TextField>()!;
        search.Focus();
        // The space at the end must not keep the name from being found.
        search.Text = $"{LanguageDataTable.GetObjectLanguage($"{missing}")} ";
        World.Input.ReportKey(Key.Enter, true);
        Frame();
        Assert.Contains(missing, inventory.partsSort);
        Assert.All(inventory.partsSort, id => Assert.Contains(search.Text, LanguageDataTable.GetObjectLanguage($"{id}")));
        // The search leaves them out when the player only wants to see clothes of their own.
        Wardrobe.Object.GetBelow<Toggle>()!.IsOn = true;
        Assert.Empty(inventory.partsSort);
    }

    [Fact]
    public void ADanceTakesTheFirstFreePlace()
    {
        Open();
        Fitting.SetWearMotion(EAVATAR_MOTION.DANCE, 34199993);
        Assert.Equal("z34199993", Changes);
        Fitting.SetWearMotion(EAVATAR_MOTION.DANCE, 34100001);
        // With all three places taken, the next dance replaces the one in x, the first place.
        Assert.Equal("x34100001 z34199993", Changes);
        Fitting.SetWearMotion(EAVATAR_MOTION.DANCE, 34199992);
        // Choosing a dance that is already worn takes it out, which leaves a gap in y and doesn't
        // move the others.
        Assert.Equal(0, Fitting.replaceInfo.y);
        // Emotions have a place of their own, v, so this one doesn't fill the gap in y.
        Fitting.SetWearMotion(EAVATAR_MOTION.EMOTION, 34000001);
        Assert.Equal("v34000001 x34100001 y0 z34199993", Changes);
    }

    [Fact]
    public void ARefusedOutfitStaysOnAndASavedOneIsThePlayers()
    {
        Open();
        Fitting.SetWearParts(EAVATAR_PARTS.HAIR, Bob);
        server.Refuse<PutOnClothes.Req>(-200);
        Leave(Popup.btnDoubleOk);
        // Waiting for the call as well as the popup keeps the earlier question from being taken
        // for the refusal.
        Until(() => server.Calls.Count == 1 && Popup.IsOpen, "the refusal is told");
        Popup.btnSingleOk.Click();
        Until(static () => !Popup.Object.IsShown, "the player has read it");
        // The refusal changes neither side: the player's record still has the old hair, and the
        // new hair is still waiting to be saved.
        Assert.Equal((Waves, $"h{Bob}"), (PlayerInfo.Instance.avatar.GetAvatarInfo().h, Changes));

        // The player's record is taken from this answer. The hair is the only change, so it is the
        // first entry of putOn.
        server.On((PutOnClothes.Req request) => new PutOnClothes.Ack { avatar = girl with { h = request.putOn[0].clothId } });
        Leave(Popup.btnDoubleOk);
        Until(static () => PlayerInfo.Instance.avatar.GetAvatarInfo().h == Bob, "the outfit is saved");
        // The saved outfit is now the one that changes are measured against, so none are left.
        Assert.Equal("", Changes);
    }

    [Fact]
    public void OtherWaysOutAskAboutChangesToo()
    {
        Open();
        Fitting.SetWearParts(EAVATAR_PARTS.HAIR, Bob);
        var hasLeft = false;
        Wardrobe.AskToSave(() => hasLeft = true);
        Assert.Equal((true, false), (Popup.Object.IsShown, hasLeft));
        // The back key closes the question. The player stays, and so do the changes.
        PressEscape(15);
        Assert.Equal((false, false, $"h{Bob}"), (Popup.Object.IsShown, hasLeft, Changes));
        Wardrobe.AskToSave(() => hasLeft = true);
        // Refusing to save still lets the player go on, but sends nothing to the server.
        Popup.btnDoubleCancel.Click();
        Until(() => hasLeft, "the player goes where they wanted");
        Assert.Empty(server.Calls);
    }

    [Fact]
    public void AnOutfitThatDidNotChangeIsNotAskedAbout()
    {
        Open();
        // Putting the ears on and taking them off again ends at the outfit of the start, so there
        // is nothing to ask about.
        Fitting.SetWearParts(EAVATAR_PARTS.ACC_HAIR, Ears);
        Fitting.SetWearParts(EAVATAR_PARTS.ACC_HAIR, Ears);
        Wardrobe.OnExit();
        Assert.False(Popup.Object.IsShown);
    }

    [Theory]
    [InlineData(EWardrobeViewType.Own)]
    [InlineData(EWardrobeViewType.Motion, 34100001)]
    [InlineData(EWardrobeViewType.Own, 34100001, Bob)]
    [InlineData(EWardrobeViewType.Motion, 34000001, Bob)]
    public void NewThingsDecideWhatIsShownFirst(EWardrobeViewType view, params int[] news)
    {
        // The new things have to be there before the scene opens, because that is when the first
        // view is chosen.
        foreach (var id in news) PlayerInfo.Instance.inventory.ObtainInventory(id);
        Open();
        Assert.Equal(view, Fitting.wardrobeViewType);
        var marks = Wardrobe.Object.GetBelow<TabBar>()!.FaceOf((int)EWardrobeViewType.Own).Object.AllBelow<Image>();
        // The dot on the tab of clothes is needed only while the dances are in view and a new
        // garment waits behind that tab.
        Assert.Equal(view == EWardrobeViewType.Motion && news.Contains(Bob), marks.Exists(static mark => mark.Object.Name == "badge_dot" && mark.Object.IsVisible));
        // Setting the wardrobe up for a contest leads to the clothes, even if it had opened on the
        // dances.
        Wardrobe.Set(EWARDROBE_TYPE.STYLE, girl, static () => { });
        Assert.Equal(EWardrobeViewType.Own, Fitting.wardrobeViewType);
    }

    [Fact]
    public void EffectsStayAtHomeWhenADancerGoesToAContest()
    {
        // The player's own record gets both effects, while Set below is given the one without
        // them. The zeros after the click on "As now" therefore show that the button leaves them
        // out of the present look.
        PlayerInfo.Instance.avatar.Setup(girl with { i = 31000001, a = 31100001 });
        Open();
        foreach (var type in (EWARDROBE_TYPE[])[EWARDROBE_TYPE.STYLE, EWARDROBE_TYPE.BASIC])
        {
            Wardrobe.Set(type, girl, static () => { });
            Assert.Equal(type == EWARDROBE_TYPE.BASIC, Slot(EAVATAR_PARTS.ACC_AMBIENT).Object.IsVisible);
            if (type == EWARDROBE_TYPE.BASIC) continue;
            Wardrobe.Object.Find("As now")!.Get<Button>()!.Click();
            // The present look includes the basic shoes, which are worn when none are chosen.
            Assert.Equal((Skirt, 20500011, 0, 0), (Fitting.replaceInfo.p, Fitting.replaceInfo.s, Fitting.replaceInfo.i, Fitting.replaceInfo.a));
        }
    }

    [Fact]
    public void ARentedPieceGoesBackWhenItsTimeIsOver()
    {
        Open();
        PlayerInfo.Instance.inventory.AddRentCloth(20200204, 1);
        // The wardrobe is already open, so it has to be told about the rented piece.
        Wardrobe.Refresh();
        Fitting.SetWearParts(EAVATAR_PARTS.HAIR, 20200204);
        Until(static () => !PlayerInfo.Instance.inventory.IsOwnParts(20200204), "the time is over");
        // The old hair is back by itself, and the piece that is gone leaves no change that could
        // be saved.
        Assert.Equal((Waves, ""), (Fitting.replaceInfo.h, Changes));
    }

    /// <summary>A piece that isn't the player's may be tried on, but changes nothing that is saved.</summary>
    [Fact]
    public void TryingOnTakesNothingOff()
    {
        const int dress = 22000002, someHair = 20200204;
        Open();
        Fitting.SetWearParts(EAVATAR_PARTS.HAIR, someHair);
        Assert.Equal("", Changes);
        Fitting.SetWearParts(EAVATAR_PARTS.SET, dress);
        Assert.Equal("", Changes);
        Fitting.SetTakeOffParts(EAVATAR_PARTS.SET);
        // Taking off a set that was only tried on brings back the skirt it had covered, where an
        // owned set would leave an empty place.
        Assert.Equal(("", Skirt), (Changes, Fitting.replaceInfo.p));

        // Trying on doesn't undo an earlier choice of the player's own clothes either.
        Fitting.SetWearParts(EAVATAR_PARTS.JACKET, Jacket);
        // The set covers the jacket on the avatar, but the choice of the jacket stays and is there
        // again once the set comes off.
        Fitting.SetWearParts(EAVATAR_PARTS.SET, dress);
        Assert.Equal($"j{Jacket}", Changes);
        Fitting.SetTakeOffParts(EAVATAR_PARTS.SET);
        Assert.Equal(($"j{Jacket}", Jacket), (Changes, Fitting.replaceInfo.j));
        Wardrobe.avatar.SetClothesReset();

        PlayerInfo.Instance.avatar.Setup(girl with { j = 0, p = 0, t = Overall });
        // The wardrobe took over the earlier record when it opened, so it has to be given the new
        // one.
        Wardrobe.avatar.Set(PlayerInfo.Instance.avatar.GetAvatarInfo());
        Fitting.SetWearParts(EAVATAR_PARTS.JACKET, 20300202);
        // The jacket would drive out the set if it were owned. As it isn't, the set stays in what
        // is saved.
        Assert.Equal("", Changes);
        Fitting.SetWearParts(EAVATAR_PARTS.PANTS, Skirt);
        // The skirt is owned, so the set now has to go. The jacket is still only tried on and
        // doesn't appear.
        Assert.Equal($"p{Skirt} t0", Changes);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoSavesLearnsThatWhatIsOnlyTriedOnStaysHere(bool triesOn)
    {
        Open();
        Fitting.SetWearParts(EAVATAR_PARTS.JACKET, Jacket);
        if (triesOn) Fitting.SetWearParts(EAVATAR_PARTS.HAIR, 20200204);
        Wardrobe.OnExit();
        // The hint is expected only if something that isn't owned is among the clothes, since the
        // jacket alone is saved completely.
        Assert.Equal(triesOn, CommonUIInstance.instance.popup.text.Contains(LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_ONLY_TRIED"), StringComparison.Ordinal));
    }

    /// <summary>
    /// Clothes that are bought in the shop are only put on once the player tries them on, too, before or after buying them. Other clothes
    /// that were tried on don't replace any of the player's own.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsBoughtIsAllThatChanges(bool isBoughtFirst)
    {
        const int dress = 22000002, someHair = 20200204, bought = 20300202, other = 20300203;
        List<string> saved = [];
        // Each request adds all its entries to saved, so one extra garment or a second request
        // would show up in the comparison at the end.
        server.On((PutOnClothes.Req request) =>
        {
            saved.AddRange(request.putOn.Select(static put => $"{put.parts}{put.clothId}"));
            return new PutOnClothes.Ack { avatar = girl with { j = bought } };
        });
        World.Scenes.Open("AvatarShop");
        Until(static () => Fitting.refreshWardrobe != null, "the mirror");
        // These taps are the distraction: hair that goes on and off again, hair that the player
        // already owns, and a set that isn't theirs. None of them may be saved along with the
        // jacket.
        Tap(EAVATAR_PARTS.HAIR, someHair);
        Tap(EAVATAR_PARTS.HAIR, someHair);
        Tap(EAVATAR_PARTS.HAIR, Bob);
        Tap(EAVATAR_PARTS.SET, dress);
        // This garment is bought but never tapped, so it must stay in the wardrobe unworn.
        Possessions.Instance.Book(new SObtain(EPresentType.PARTS, other));
        if (isBoughtFirst)
        {
            Possessions.Instance.Book(new SObtain(EPresentType.PARTS, bought));
            // Buying alone saves nothing. It takes the tap that follows.
            Assert.Empty(saved);
        }
        Tap(EAVATAR_PARTS.JACKET, bought);
        if (!isBoughtFirst) Possessions.Instance.Book(new SObtain(EPresentType.PARTS, bought));
        Until(static () => PlayerInfo.Instance.avatar.GetAvatarInfo().j == bought, "it is worn");
        Assert.Equal([$"j{bought}"], saved);
        // The garment that was put on no longer counts as new in the wardrobe; the other one does.
        Assert.Equal((false, true), (PlayerInfo.Instance.inventory.IsNewObtainInventory(bought), PlayerInfo.Instance.inventory.IsNewObtainInventory(other)));

        static void Tap(EAVATAR_PARTS slot, int part) => ContentInfo.Instance.avatarShop.clothSelect!(slot, part);
    }

    /// <summary>The camera stays near the hair. Only where a whole dancer is shown does it move back, to make room above the head.</summary>
    [Fact]
    public void TheTailorShowsHairFromNear()
    {
        var preview = new SceneObject("Canvas").Add(new Canvas()).AddPart(new TailorShopPreviewAvatar());
        preview.Set(Waves);
        var camera = World.Scenes.Active.Roots.First(static root => root.Name == "Studio").GetBelow<Camera>()!.Object;
        // Two tenths of a second are enough to see a camera that sets off. The position has to be
        // exactly the same afterwards.
        var near = camera.LocalPosition;
        World.Run(0.2f);
        Assert.Equal(near, camera.LocalPosition);
    }

    /// <summary>The shop opens with whole outfits, but the search has to find single garments, too.</summary>
    [Fact]
    public void ASearchInTheShopFindsWhatIsWornElsewhere()
    {
        World.Scenes.Open("AvatarShop");
        Until(static () => Fitting.refreshWardrobe != null, "the mirror");
        var (shop, list) = (ContentInfo.Instance.avatarShop, TutorialPlaces.Find("btnShoppingBasket")!.GetAbove<AvatarShopMain>()!.Object.GetBelow<AvatarShopListZone>()!);
        var search = list.Object.GetBelow<TextField>()!;
        foreach (var part in (int[])[Jacket, Overall])
        {
            search.Focus();
            search.Text = $"{LanguageDataTable.GetObjectLanguage($"{part}")} ";
            World.Input.ReportKey(Key.Enter, true);
            Frame();
            // The key is let go so that the next round's press counts as a new one.
            World.Input.ReportKey(Key.Enter, false);
            Assert.Contains(part, Enumerable.Range(0, shop.clothItemCount).Select(shop.GetClothItem));
        }
        var (places, found) = (list.Object.GetBelow<PlaceFilter>()!, shop.clothItemCount);
        // A search looks in all places, so the filter has to show that as well.
        Assert.Equal(EAVATAR_PARTS.ALL, places.Selected);
        // Choosing the same filter again shows all clothes.
        places.Choose(EAVATAR_PARTS.ALL);
        Assert.True(shop.clothItemCount > found);
    }

    /// <summary>The button shows the price for keeping the garment, but leads to a window where it can also be rented for a week.</summary>
    [Theory]
    [InlineData(17, false)]
    [InlineData(18, true)]
    public void WhereAGarmentIsSoldIsBrightForWhoCanPayForAWeek(int rubies, bool isBright)
    {
        Open();
        // The player gets exactly the rubies of the case. 18 are enough to make the button bright
        // although it shows 108, so brightness follows the lower price of the rent.
        Possessions.Instance.Take(new SMonetary { t = rubies });
        Fitting.partsInfoVidw!(AvatarDataTable.GetAvatarParts(20200204));
        var price = Wardrobe.Object.GetBelow<WardrobePartsBuy>()!.btnBuy;
        Assert.Equal((108, isBright), (price.Price, price.Button.Group().Tint == Vector4.One));
    }

    /// <summary>The wardrobe opens on the hair, or on the dances if only those are new. What it shows then has been seen.</summary>
    [Theory]
    [InlineData(Bob)]
    [InlineData(34199993)]
    public void WhatIsNewIsMarkedUntilItWasInView(int thing)
    {
        var inventory = PlayerInfo.Instance.inventory;
        inventory.ObtainInventory(thing);
        Open();
        Assert.False(inventory.isNewObtainParts);
        // Exactly one thing carries the mark, as only one was obtained. No tab needs a dot,
        // because the wardrobe has opened on the view that holds it.
        Assert.Single(Wardrobe.Object.AllBelow<Image>(), static image => image.Object is { IsVisible: true, Name: "badge_new" });
        Assert.DoesNotContain(Wardrobe.Object.AllBelow<Image>(), static image => image.Object is { IsVisible: true, Name: "badge_dot" });
    }

    /// <summary>Most clothes come from packs, which newcomers can't open yet.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(100_000, false)]
    public void NobodyIsLedOutOfTheWardrobeToClosedPacks(int exp, bool stays)
    {
        // The experience has to be set before the path to the garment is shown, as it decides
        // whether packs are open to the player.
        PlayerInfo.Instance.avatar.SetExp(exp);
        Open();
        Fitting.partsInfoVidw!(AvatarDataTable.GetAvatarParts(20200204));
        var window = Wardrobe.Object.GetBelow<CollectionCollectObtainPath>()!;
        window.Object.AllBelow<Button>().Find(static button => button.Object.IsVisible && button.Label?.Text == LanguageDataTable.GetUILanguage("wardrobe_go"))!.Click();
        World.Run(1);
        // The click closes the window only if it leads somewhere. A newcomer stays where they are.
        Assert.Equal(stays, window.Object.IsShown);
    }

    [Fact]
    public void OnlyWhatFitsIsListedAndSaved()
    {
        PlayerInfo.Instance.avatar.Setup(girl with { sex = "m" });
        Open();
        Wardrobe.SelectPartsArea(EAVATAR_PARTS.JACKET);
        Assert.DoesNotContain(PlayerInfo.Instance.inventory.partsSort, static id => !AvatarDataTable.IsForPlayer(id));
        // The jacket is owned but doesn't fit this player, so choosing it must not lead to a
        // change that is saved.
        Fitting.SetWearParts(EAVATAR_PARTS.JACKET, Jacket);
        Assert.Equal("", Changes);
    }

    /// <summary>
    /// Throws if the wardrobe has no place for the slot, so a missing one can't go unnoticed.
    /// </summary>
    private static WardrobePartsEquip Slot(EAVATAR_PARTS slot) => Wardrobe.avatar.partsEquips.First(equip => equip.parts == slot);

    /// <summary>
    /// Waits until the avatar has been made and stands at the origin of its parent, since the tests
    /// read its slots and the outfit right after this.
    /// </summary>
    private void Open()
    {
        World.Scenes.Open("DressingRoom");
        Until(static () => Wardrobe.avatar.avatar is { } avatar && avatar.Object.LocalPosition == default, "the avatar stands there");
    }

    /// <summary>
    /// Needs an unsaved change, because without one no question appears and the wait isn't
    /// fulfilled. The answer is the popup's button to click, btnDoubleOk for saving.
    /// </summary>
    private void Leave(Button answer)
    {
        Wardrobe.OnExit();
        Until(static () => Popup.IsOpen, "the player is asked");
        answer.Click();
    }
}
