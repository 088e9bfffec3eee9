/*
 * Puts the clothes shop together: the avatar between its slots, the list at the right and the
 * basket dialog. These parts work through the shared SAvatarShop and WardrobeManager, whose
 * callbacks OnStart sets and OnDestroy clears; a tap on a cell, for example, reaches the wardrobe
 * through Shop.clothSelect. Clothes the player receives are gathered in "bought", and ShowChanges
 * then redraws the list and hands them to the wardrobe to be worn. Build must run before OnStart,
 * which uses the parts made there.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>The clothes shop. Everything can be tried on before buying.</summary>
public sealed class AvatarShopMain : MenuScreen
{
    private const float PanelWidth = 716;

    /// <summary>
    /// Fourteen slots, seven for each side of the avatar. Build derives the column and row from the
    /// index, so the order here decides the place on the screen.
    /// </summary>
    private static readonly EAVATAR_PARTS[] slots =
    [
        EAVATAR_PARTS.HAIR, EAVATAR_PARTS.FACE, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES, EAVATAR_PARTS.ACC_SOCKS, EAVATAR_PARTS.SET,
        EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_GLASS, EAVATAR_PARTS.ACC_GLOVE, EAVATAR_PARTS.ACC_HAND,
        EAVATAR_PARTS.ACC_HTAIL, EAVATAR_PARTS.ACC_WING, EAVATAR_PARTS.ACC_AMBIENT,
    ];

    /// <summary>The clothes that have become the player's since the shop opened.</summary>
    private readonly HashSet<int> bought = [];

    /// <summary>What the player wore when the shop opened.</summary>
    private SAvatarInfo former;

    private AvatarShopAvatarZone avatarZone = null!;
    private AvatarShopListZone listZone = null!;
    private AvatarShopShoppingBasket shoppingBasket = null!;
    private Button btnWearClothInShoppingBasket = null!;
    private Label txtBasketCount = null!;

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    private static WardrobeManager Wardrobe => WardrobeManager.Instance;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>
    /// Called by the list when a tab opens, by the reset button and at the start. The button that
    /// fills the basket from the worn parts is shown only while the avatar has the player's sex.
    /// </summary>
    public void ResetAvatar(EAVATAR_GENDER gender)
    {
        avatarZone.ResetAvatar(gender);
        btnWearClothInShoppingBasket.Shown(gender == PlayerInfo.Instance.avatar.GetGenderEnum());
    }

    protected override void Build()
    {
        var ground = this.AddPart(new MainUIBackground()).Fill();
        AddHeader("clothes_title");
        var side = this.AddBox("Stage").Fill(new Margins(0, 84, PanelWidth + 18, 0));
        List<WardrobePartsEquip> equips = [];
        for (var i = 0; i < slots.Length; i++)
        {
            // Index 9 gives column 1 and row 2: the right edge, at -14 - 2 * 71 = -156.
            var (column, row) = (i / 7, i % 7);
            equips.Add(side.AddPart(new WardrobePartsEquip(slots[i]))
                .At(column == 0 ? Anchor.TopLeft : Anchor.TopRight, column == 0 ? 20 : -14, -14 - row * 71)
                .SlidesIn(column == 0 ? -120 : 0, 0, row * 0.02f));
        }
        side.AddIconButton("retry").Named("btnReset").At(Anchor.BottomLeft, 20, 20).Size(64, 64).OnTap(() => ResetAvatar(avatarZone.currAvatarGender_), rest: 30);
        btnWearClothInShoppingBasket = side.AddSecondary("clothes_wear_to_basket").WithIcon(World.Single<Skin>().Picture("icon_cart")).At(Anchor.Bottom, 0, 20).Size(270, 64)
            .OnTap(AvatarShopAvatarZone.ShoppingBasketInWearParts, rest: 30);
        // Look is a lambda so that avatarZone is read at the time of the call. It is still null
        // here, as it is made at the end of Build from the background and the slots.
        listZone = this.AddPart(new AvatarShopListZone { ResetAvatar = ResetAvatar, Look = slot => avatarZone.LookAt(slot) })
            .Along(Edge.Right, PanelWidth, new Margins(0, 84, 14, 12)).SlidesIn(780, 0);
        var basket = side.AddIconButton("cart", isPrimary: true).Named("btnShoppingBasket").At(Anchor.BottomRight, -14, 14).Size(76, 76)
            .OnTap(() => shoppingBasket.Set(), rest: 20);
        txtBasketCount = basket.AddImage("badge_count").Untouchable().At(Anchor.TopRight, 8, 8).Size(36, 36).AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Fill(3);
        shoppingBasket = this.AddPart(new AvatarShopShoppingBasket()).Fill().Hidden();
        avatarZone = new SceneObject("AvatarShopAvatar").Add(new AvatarShopAvatarZone { tempBackground = ground, partsEquips = equips });
    }

    /// <summary>
    /// The wardrobe's callbacks are set before listZone.Set fills the cells, because a cell asks
    /// Shop.IsWear and takes a missing callback to mean "not worn".
    /// </summary>
    protected override void OnStart()
    {
        (Shop.clothSelect, Shop.IsWear) = (Wardrobe.SetWearParts, Wardrobe.IsWear);
        Wardrobe.refreshWardrobe = ShowChanges;
        former = PlayerInfo.Instance.avatar.GetAvatarInfo();
        Shop.BasketChanged += ShowBasketCount;
        ShowBasketCount();
        ResetAvatar(PlayerInfo.Instance.avatar.GetGenderEnum());
        listZone.Set();
        Ui.topMenu.Show(EMonetaryViewType.PartsVoucher, EHelpTabType.Wardrobe);
        Possessions.Instance.Changes.Subscribe(receipt =>
        {
            // Receipts can hold other things than clothes, so only garments are kept. The set
            // ignores a part that is received twice.
            bought.UnionWith(receipt.Received.Where(static gain => gain.Kind.IsGarment).Select(static gain => gain.giftValue));
            ShowChanges();
        }).AddTo(this);
        GamePriceInfo.Renewed.Subscribe(_ => listZone.RefreshClothScroll()).AddTo(this);
        Ready();
    }

    protected override void OnDestroy()
    {
        // The shop and the wardrobe are shared, so callbacks left in them would still call into
        // this destroyed screen.
        Shop.clothSelect = null;
        Shop.IsWear = null;
        Wardrobe.refreshWardrobe = null;
        Shop.BasketChanged -= ShowBasketCount;
        // The avatar is a scene object of its own, not added to this screen as a part, so it has
        // to be destroyed separately.
        avatarZone.Object.Destroy();
    }

    /// <summary>Updates the list, and has the player wear what was bought here, unless the shop's avatar is of the other sex.</summary>
    private void ShowChanges()
    {
        listZone.RefreshClothScroll();
        // The set isn't emptied here, so clothes received while the other sex was shown are passed
        // on at the first change after the player's own sex is back.
        if (avatarZone.currAvatarGender_ == PlayerInfo.Instance.avatar.GetGenderEnum()) Wardrobe.WearNew(former, bought);
    }

    private void ShowBasketCount()
    {
        var count = Shop.shoppingBasketCount;
        // The label's parent is the badge picture from Build; hiding it hides both when the basket
        // is empty.
        txtBasketCount.Box.Parent!.Shown(count > 0);
        txtBasketCount.Text = "{0}".With(count);
    }
}
