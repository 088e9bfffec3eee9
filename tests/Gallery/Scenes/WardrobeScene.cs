/*
 * Fills the bag with owned, rented and planned garments, dresses the player and opens the dressing
 * room, then goes through outfits, hair, the other slots and dances, leaves, and comes back for a
 * style contest. All of the player's state is set before the scene opens. The steps reach the
 * wardrobe through a property that looks it up anew, as it doesn't exist while they are queued.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The wardrobe of a girl who has much, some of it rented, new, or only as a blueprint.</summary>
public sealed class WardrobeScene : TestScene
{
    private const int Day = 86400;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        var bag = player.inventory;
        // Two of three garments by position, joined with the obtainable sets; Union keeps an id
        // from appearing twice.
        bag.parts =
        [
            .. AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, false).Where(static (_, i) => i % 3 != 2)
                .Union(AvatarDataTable.GetObtainableParts(EAVATAR_PARTS.SET, false)),
        ];
        foreach (var slot in EEnumsAvatar.tagParts.Keys)
        {
            // Zero or less means that the slot has no default garment.
            if (AvatarDataTable.GetDefaultParts(false, slot) is > 0 and var worn)
                bag.parts.Add(worn);
        }
        bag.motions = AvatarMotionDataTable.instance.tableAvatarMotion.ConvertAll(static row => row.partsID);
        // These must not be owned, for the lines below give the first as a blueprint and rent out
        // the other two.
        foreach (var id in (int[])[20200203, 20300202, 30600002]) bag.parts.Remove(id);
        bag.ObtainBlueprint(70200203);
        // Two days and a minute here, 95 seconds below: one long and one short rest of the rent.
        bag.AddRentCloth(30600002, 2 * Day + 60);
        bag.AddRentCloth(20300202, 95);
        player.avatar.Setup(new SAvatarInfo
        {
            nick = "별빛댄서",
            sex = "f",
            exp = 2400,
            grade = 3,
            fp = 900,
            f = 20100060,
            h = 20200301,
            j = 20300301,
            p = 20400301,
            s = 20500301,
            r = 30600301,
            w = 31100002,
            x = 34199991,
            y = 34199992,
            v = 34000001,
        });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, voucher = 12 });
        (ANetManager.Instance.transport, ANetManager.Instance.playerSession.token) = (new BusyCity(), "token");
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        // The scenes must be defined before one can be opened by name.
        GameScenes.Define(scenes);
        scenes.Open("DressingRoom");
        // The hair from the avatar info above, so the condition holds once that outfit has been
        // put on.
        Step("the player is dressed", static () => { }, static () => WardrobeManager.Instance.IsWear(20200301));
        Step("whole outfits", static () => Wardrobe.SelectPartsArea(EAVATAR_PARTS.SET));
        for (var i = 0; i < 2; i++) Step("to look at", static () => { });
        Step("the hair", static () => Wardrobe.SelectPartsArea(EAVATAR_PARTS.HAIR));
        Step("another", static () => Tap(1));
        Step("is worn", static () => { }, static () => !WardrobeManager.Instance.IsWear(20200301));
        // Hair is left out, as the steps above have been through it.
        foreach (var slot in EEnumsAvatar.tagParts.Keys.Where(static slot => slot != EAVATAR_PARTS.HAIR))
        {
            Step($"{slot}", () => Wardrobe.SelectPartsArea(slot));
            Step("tried on", static () => Tap(0));
        }
        Step("dances", static () => Wardrobe.TabRefresh(EWardrobeViewType.Motion));
        Step("and gestures", static () => Wardrobe.SelectMotionArea(EAVATAR_MOTION.EMOTION));
        // Clothes were tried on, so leaving brings up a question, which the next step closes.
        Step("an outfit that changed", static () => Wardrobe.OnExit());
        Step("is asked about", static () => CommonUIInstance.instance.popup.CloseWindow());
        Step("for a contest, which needs some clothes", static () => Wardrobe.Set(EWARDROBE_TYPE.STYLE, new SAvatarInfo { sex = "f" }, static () => { }));
        Step("and they are worn", static () => RichGirl.Press("As now"));
    }

    private static MainUIWardrobe Wardrobe => DressingRoom.instance!.wardrobe;

    /// <summary>
    /// Counts visible cells from zero. With too few of them nothing is clicked and nothing fails,
    /// so an empty slot passes quietly.
    /// </summary>
    private static void Tap(int entry) => Wardrobe.Object.AllBelow<ItemParts>().Where(static cell => cell.Object.IsVisible).ElementAtOrDefault(entry)?.btnSelect.Click();
}
