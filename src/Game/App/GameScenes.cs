/*
 * Ties each scene name to the function that builds the scene. The start of the game runs this
 * before it loads the launcher, since scenes are opened by name. Menu places and the two loading
 * scenes register through their own helpers.
 */
using GameLib.Foundation;
using GameLib.Plaza;
using GameLib.Pvp;
using GameLib.Tutorial;

namespace GameLib.App;

public static class GameScenes
{
    public static void Define(Scenes scenes)
    {
        scenes.Define("01.Launcher", LauncherScene.Build);
        scenes.Define("02.Main", MainScene.Build);
        MenuPlaces.Define(scenes);
        scenes.Define("04.Street", StreetScene.Build);
        scenes.Define("Story", StoryScene.Build);
        scenes.Define("05.Puzzle", PuzzleScene.Build);
        PvpLoading.Define(scenes, ESCENE_TYPE.PVP_LOADING, static () => new PvpDuelLoading());
        PvpLoading.Define(scenes, ESCENE_TYPE.BATTLE_ROYAL_LOADING, static () => new BattleRoyalLoading());
    }
}
