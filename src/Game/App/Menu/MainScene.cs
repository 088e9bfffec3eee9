namespace GameLib;

/// <summary>Builds the scene of the main menu: a night in the town, and the menu over it.</summary>
public static class MainScene
{
    /// <summary>The avatar stands a little nearer to the sky, since the menu covers the ground.</summary>
    private const float FeetHeight = 0.15f;

    public static void Build()
    {
        FxArt.bundle ??= ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        var town = new SceneObject("World").Add<StagePlace>();
        town.Show(EPuzzleWorldType.StarSquare);
        var avatar = new SceneObject("Avatar") { LocalPosition = new(0, FeetHeight, 0) }.Add(new MainAvatar { Town = town });
        avatar.ShowPlayerAvatar();
        var ground = MenuCanvas.Add("Menu").AddPart(new CanvasMain()).Fill().bg;
        ground.touchDown += avatar.UITouchDown;
        ground.touchDrag += avatar.UITouchDrag;
        ground.touchUp += avatar.UITouchUp;
    }

    /// <summary>The screens that open over the main menu. Each is replaced where it is built.</summary>
    public static void DefineScreens(Scenes scenes)
    {
        foreach (var (name, title) in (ReadOnlySpan<(string, string)>)
        [
            ("SupportPack", "menu_support_pack"), ("TailorShop", "menu_tailor_shop"), ("Ranking", "menu_ranking"),
            ("EventTower", "menu_event_tower"), ("PvP1_1", "menu_pvp"), ("BattleRoyal", "menu_pvp"),
            ("Collection", "menu_collection"), ("AvatarShop", "menu_shop"), ("BattlePath", "menu_battle_path"),
        ])
            MenuScreen.Define(scenes, name, () => new ComingSoon(title));
        MenuScreen.Define(scenes, "DressingRoom", static () => new DressingRoom());
        MenuScreen.Define(scenes, "Friend", static () => new MainUIFriend());
        MenuScreen.Define(scenes, "Inbox", static () => new MainUIInbox());
        MenuScreen.Define(scenes, "GameStart", static () => new GameStartMain());
        MenuScreen.Define(scenes, "LicenseCenter", static () => new MainLicenseCenter());
        MenuScreen.Define(scenes, "MasterChallenge", static () => new MasterChallengeMain());
        MenuScreen.Define(scenes, "04.Street", static () => new ComingSoon("menu_plaza"));
    }
}
