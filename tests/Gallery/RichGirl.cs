namespace GameLib.Gallery;

/// <summary>A player who can buy and sew nearly everything, for the screens that sell and make clothes.</summary>
internal static class RichGirl
{
    public static SInventory Enter()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, fp = 700, f = 20100060, h = 20200275, j = 20310040, p = 20410040, s = 20500011 });
        (player.playerOldLv, player.playerOldFashionLv) = (player.playerLv, player.playerFashionLv);
        Possessions.Instance.Take(new SMonetary { d = 128_500, t = 3400, voucher = 120, h = 4, hMax = 10, hRemain = 600 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        GameScenes.Define(World.Current.Scenes);
        return player.inventory;
    }

    /// <summary>The first visible part of a kind below the open scene.</summary>
    public static T Part<T>() where T : Component => Parts<T>()[0];

    public static List<T> Parts<T>() where T : Component => World.Current.Scenes.Active.Roots.AllBelow<T>().FindAll(static part => part.Object.IsVisible);

    /// <summary>Whether a tab of the open screen says that something waits there.</summary>
    public static bool HasDot(int tab) =>
        Part<TabBar>().FaceOf(tab).Object.AllBelow<Image>().Exists(static mark => mark.Object.Name == "badge_dot" && mark.Object.IsVisible);

    public static void Press(string button) => Parts<Button>().Find(found => found.Object.Name == button)!.Click();

    /// <summary>Presses the first button of a cell.</summary>
    public static void Press<T>(int cell) where T : Component => Parts<T>()[cell].Object.GetBelow<Button>()!.Click();
}
