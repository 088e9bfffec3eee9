/*
 * Plays random rounds of trying on, buying, renting and taking off against the game's own
 * managers, and works out beside them, in plain sets of ids, what should come out. BeginAnew deals
 * the clothes and resets the sets, Act makes one step in both worlds and compares them, and Leave
 * ends a wardrobe round with the question about saving. The fake server writes each accepted
 * request into look, which therefore shows what was really saved. The steps of a round are kept in
 * told, so that a failure can be followed.
 */
using GameLib.LocalServer;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>Players who try on, choose, buy and rent in any order, until they leave.</summary>
public sealed class MirrorTests : GameFixture
{
    /// <summary>
    /// The shop test plays a quarter of the orders: 125 visits of 12 steps.
    /// </summary>
    private const int Orders = 500, Steps = 12;

    /// <summary>The clothes that players choose from. They are few, and sets cover the places of the others, so that they often replace each other.</summary>
    private static readonly int[] clothes =
        [20200201, 20200203, 20300201, 20300202, 20400301, 20410040, 20500301, 30600001, 22000001, 22000002, 22000003, 22000301];

    /// <summary>
    /// The fixed seed repeats the same rounds in each run. One more or one less draw anywhere
    /// shifts all the later ones.
    /// </summary>
    private readonly Random luck = new(7);
    private readonly List<string> told = [];

    /// <summary>The clothes that must be saved by now, as the test works it out.</summary>
    private readonly HashSet<int> saved = [];

    /// <summary>The player's own clothes that must be chosen at the moment.</summary>
    private readonly HashSet<int> chosen = [];

    /// <summary>The clothes that the player doesn't own, and must be trying on at the moment.</summary>
    private readonly HashSet<int> tried = [];

    /// <summary>What the open shop has sold.</summary>
    private readonly HashSet<int> bought = [];

    /// <summary>What the player wore when the shop was opened.</summary>
    private readonly HashSet<int> former = [];

    /// <summary>
    /// The outfit as the server knows it. The handler changes it in place by reference, so it can't
    /// be readonly.
    /// </summary>
    private SAvatarInfo look;

    public MirrorTests()
    {
        new FakeServer().On((PutOnClothes.Req request) =>
        {
            foreach (var (place, id) in request.putOn.Select(static put => (put.parts, put.clothId)))
            {
                // Zero passes without being owned, since it names no piece. Any other id must be
                // the player's, so clothes that are only tried on fail here if they are sent.
                Check(id == 0 || Bag.IsOwnParts(id), $"{id} isn't the player's");
                Outfit.Wear(ref look, place, id);
            }
            return new PutOnClothes.Ack { avatar = look };
        });
        ANetManager.Instance.playerSession.token = "token";
        // Read only for its effect; the value itself is thrown away.
        _ = CommonUIInstance.instance;
        GameScenes.Define(World.Scenes);
    }

    private static SInventory Bag => PlayerInfo.Instance.inventory;

    private static WardrobeManager Fitting => WardrobeManager.Instance;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    /// <summary>
    /// A chosen piece under a tried one is hidden but stays chosen, so it shows again once the
    /// tried one goes. The query runs anew at each use, and the two sets must not change while it
    /// is being read.
    /// </summary>
    private IEnumerable<int> Seen => chosen.Where(one => !tried.Any(other => Clash(one, other))).Concat(tried);

    [Fact]
    public void InTheWardrobeWhatIsSeenIsSaved()
    {
        BeginAnew();
        World.Scenes.Open("DressingRoom");
        Until(static () => DressingRoom.instance?.wardrobe.avatar.avatar != null, "the mirror");
        var wardrobe = DressingRoom.instance!.wardrobe;
        for (var order = 0; order < Orders; order++)
        {
            // The same wardrobe serves all orders, so each new outfit has to be handed to it.
            BeginAnew();
            wardrobe.Set(look);
            for (var step = 0; step < Steps; step++) Act(isInShop: false);
            Leave(wardrobe);
            var dancer = wardrobe.avatar.avatar!;
            Until(() => Seen.All(dancer.IsWearing), "the dancer is dressed");
        }
    }

    [Fact]
    public void InTheShopOnlyWhatIsSeenAndBoughtIsSaved()
    {
        for (var order = 0; order < Orders / 4; order++)
        {
            BeginAnew();
            bought.Clear();
            former.Clear();
            // Has to follow BeginAnew, which fills the saved set.
            former.UnionWith(saved);
            World.Scenes.Open("AvatarShop");
            // Waits until the shop of the last visit is gone.
            World.Run(0.2f);
            Until(static () => Fitting.refreshWardrobe != null, "the mirror");
            for (var step = 0; step < Steps; step++) Act(isInShop: true);
        }
    }

    private static bool Clash(int one, int other) => Places(one).Intersect(Places(other)).Any();

    /// <summary>
    /// A set counts for all the places it covers, other clothes for their one place. Every piece
    /// therefore clashes with itself.
    /// </summary>
    private static string[] Places(int id) => AvatarDataTable.GetAvatarParts(id) is { parts: "t" } set ? set.Parts_FromSet : [AvatarDataTable.GetAvatarParts(id).parts ?? ""];

    private static void PutOn(HashSet<int> worn, int id)
    {
        // Removing comes first, because the piece clashes with itself and would be thrown out
        // again. This way no two worn pieces share a place.
        worn.RemoveWhere(other => Clash(id, other));
        worn.Add(id);
    }

    private static HashSet<int> PartsOf(SAvatarInfo outfit) => [.. EEnumsAvatar.tagParts.Keys.Select(outfit.PartsToFiledValue).Where(static id => id > 0)];

    /// <summary>Somebody with other clothes, some of them rented.</summary>
    private void BeginAnew()
    {
        told.Clear();
        // Owning and renting are drawn apart, with chances of 1/2 and 1/4, so a piece can be both
        // owned and rented.
        Bag.SetClothes([.. clothes.Where(_ => luck.Next(2) == 0)], [.. clothes.Where(_ => luck.Next(4) == 0).Select(static id => new SClothRentInfo(id, int.MaxValue))]);
        chosen.Clear();
        tried.Clear();
        // Where the player's clothes clash, the later one replaces the earlier, so the round
        // starts with an outfit without overlaps.
        foreach (var id in Bag.parts) PutOn(chosen, id);
        saved.Clear();
        saved.UnionWith(chosen);
        look = new SAvatarInfo { nick = "별", sex = "f" };
        foreach (var id in saved) look.Replace(AvatarDataTable.ConvertPartsIDToAreaEnum(id), id);
        PlayerInfo.Instance.avatar.Setup(look);
    }

    private void Act(bool isInShop)
    {
        var id = clothes[luck.Next(clothes.Length)];
        // A draw of 0, 1 or 2 whose condition fails becomes a tap. Drawing 0 for a piece that is
        // already owned for good, for example, taps it.
        switch (luck.Next(10))
        {
            case 0 when !Bag.IsOwnForGood(id): Get(EPresentType.PARTS); break;
            case 1 when !Bag.IsOwnForGood(id): Get(EPresentType.PARTS_7DAY); break;
            case 2 when Bag.IsRentCloth(id): End(); break;
            case 3: TakeOff(); break;
            default: Tap(); break;
        }
        World.Run(0.1f);
        Check(PartsOf(Fitting.chosenInfo).SetEquals(chosen), "chosen");
        Check(PartsOf(Fitting.replaceInfo).SetEquals(Seen), "seen");
        Check(PartsOf(look).SetEquals(saved), "saved");

        void Tap()
        {
            told.Add($"tap {id}");
            // Tapping a visible piece takes it off. It leaves only one set, as chosen is not
            // touched if the piece was being tried on.
            if (Seen.Contains(id)) _ = tried.Remove(id) || chosen.Remove(id);
            else Wear();
            (ContentInfo.Instance.avatarShop.clothSelect ?? Fitting.SetWearParts)(AvatarDataTable.ConvertPartsIDToAreaEnum(id), id);
            WearBought();
        }

        void Wear()
        {
            // A piece that isn't owned leaves the chosen ones alone and only covers them. An owned
            // one replaces those it clashes with.
            tried.RemoveWhere(other => Clash(id, other));
            if (Bag.IsOwnParts(id)) PutOn(chosen, id);
            else tried.Add(id);
        }

        void TakeOff()
        {
            var slot = AvatarDataTable.ConvertPartsIDToAreaEnum(id);
            told.Add($"take off {slot}");
            // A set is found by any place it covers. If the place is empty, the result is 0, and
            // neither removal does anything.
            var gone = Seen.FirstOrDefault(one => AvatarDataTable.ConvertPartsIDToAreaEnum(one) == slot || Places(one).Contains(EEnumsAvatar.GetTag(slot)));
            _ = tried.Remove(gone) || chosen.Remove(gone);
            Fitting.SetTakeOffParts(slot);
            WearBought();
        }

        void Get(EPresentType kind)
        {
            told.Add($"{kind} {id}");
            var isSeen = Seen.Contains(id);
            Possessions.Instance.Book(new SObtain(kind, id));
            if (isInShop) bought.Add(id);
            // Has to follow the booking: Wear asks the bag, which by then owns the piece, and so
            // moves it from tried to chosen.
            if (isSeen) Wear();
            WearBought();
        }

        void WearBought()
        {
            if (!isInShop) return;
            saved.Clear();
            saved.UnionWith(former);
            // Starts again from the former outfit and lays the chosen purchases over it. If a
            // bought top pushes out a former set of top and skirt, the skirt's place is empty; the
            // next line then saves a chosen skirt there, though it wasn't bought in this visit.
            foreach (var part in bought.Where(chosen.Contains)) PutOn(saved, part);
            saved.UnionWith([.. chosen.Where(one => former.Any(other => Clash(one, other)) && !saved.Any(other => Clash(one, other)))]);
        }

        void End()
        {
            told.Add($"end {id}");
            saved.Remove(id);
            former.Remove(id);
            bought.Remove(id);
            // Saved clothes return to the places that the ended piece leaves free. It must be out
            // of the saved set by now, or it would bring itself back.
            if (chosen.Remove(id)) chosen.UnionWith([.. saved.Where(one => Clash(one, id) && !chosen.Any(other => Clash(one, other)))]);
            Fitting.GiveBack(id);
            WearBought();
        }
    }

    private void Leave(MainUIWardrobe wardrobe)
    {
        var (hasLeft, isSaving) = (false, luck.Next(2) == 0);
        told.Add(isSaving ? "save" : "leave");
        wardrobe.AskToSave(() => hasLeft = true);
        // The player leaves at once only if there is nothing to save. Clothes that are merely
        // tried on raise no question.
        Check(hasLeft == chosen.SetEquals(saved), "asked");
        if (!hasLeft)
        {
            // Waits until the last question has closed and this one is open.
            World.Run(0.5f);
            (isSaving ? Popup.btnDoubleOk : Popup.btnDoubleCancel).Click();
        }
        Until(() => hasLeft, "the player leaves");
        // If no question came up, both sets are equal already, and copying changes nothing.
        if (isSaving)
        {
            saved.Clear();
            saved.UnionWith(chosen);
        }
        Check(PartsOf(look).SetEquals(saved), "saved in the end");
    }

    private void Check(bool isRight, string what) => Assert.True(isRight, $"{what}: {string.Join(", ", told)}");
}
