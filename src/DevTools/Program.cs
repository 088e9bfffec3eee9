/*
 * Starts the whole game with the console, or the level test by itself, and exits with 2 for wrong
 * arguments, 1 if Run returns false and 0 otherwise.
 */
using GameLib.App;
using GameLib.DevTools;

if (args is not ([] or ["level", _]))
{
    Console.Error.WriteLine("""
        EncoreDev                 plays, with the console on F8
        EncoreDev level STAGE     plays a level by itself
        EncoreDev level FILE.txt  the same, and takes the file anew whenever it is saved
        """);
    return 2;
}
return GameWindow.Run(new WindowSettings { Title = "Encore (developer)", FrameRate = 33 }, window =>
{
    if (args is ["level", var level])
    {
        LevelTest.Open(level);
        return;
    }
    window.World.Single<HomeServer>().Adjust = CheatRequests.AddTo;
    GameStart.Begin(window);
    // The console needs pictures that are loaded with the first scene.
    window.World.Scenes.SceneLoaded += Create;

    void Create(Scene _)
    {
        // Unsubscribes first, so that later scenes don't each add another console.
        window.World.Scenes.SceneLoaded -= Create;
        DevPresenter.Create();
    }
}) ? 0 : 1;
