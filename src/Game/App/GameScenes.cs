namespace GameLib;

/// <summary>Every scene by name, and the code that builds it.</summary>
public static class GameScenes
{
    public static void Define(Scenes scenes)
    {
        scenes.Define("01.Launcher", LauncherScene.Build);
        scenes.Define("02.Main", MainScene.Build);
        MainScene.DefineScreens(scenes);
        MenuScreen.Define(scenes, "Quest", static () => new MainQuest());
        MenuScreen.Define(scenes, "ItemShop", static () => new ItemShopMain());
        MenuScreen.Define(scenes, "SupportPack", static () => new SupportPackMain());
        scenes.Define("05.Puzzle", PuzzleScene.Build);
    }
}
