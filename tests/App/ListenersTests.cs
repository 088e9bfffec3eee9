/*
 * Takes a signed-up player through the menu places that have a scene, then through two plays, and
 * after each return lets Listeners search the world for handlers that call something destroyed or
 * call it twice. Leave has to come before each search, since a menu that is still loaded has
 * living handlers, which would hide what a visit left behind.
 */
namespace GameLib.Tests;

/// <summary>Once a screen or a play has been left, nothing calls it any more, and after the next visit nothing calls it twice.</summary>
public sealed class ListenersTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    [Fact]
    public void NobodyListensTwiceOrOnceGone()
    {
        SignUp("귀기울임", static call =>
        {
            ReachTheTailor(call);
            // The values of all tutorial steps are added up, so that the player counts as having
            // done each of them and no lesson interrupts the visits.
            call.Store.Run($"UPDATE player SET tutorial = {Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step)} WHERE sn = {call.Player}");
        });
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        foreach (var place in MenuPlaces.All.Where(static place => place.Scene.Length > 0))
        {
            // One visit isn't enough: a component that outlives the screen and subscribes at each
            // visit is only called twice after the second.
            for (var visits = 0; visits < 2; visits++) Open(place.Type);
        }
        Leave();
        Assert.Empty(Listeners.FindFaults(World));
        foreach (var stage in (int[])[1, 5])
        {
            Open(stage, 12);
            CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
            Leave();
            Assert.Empty(Listeners.FindFaults(World));
        }
    }

    private void Leave()
    {
        // Unloading begins only once nothing loads any more, and the method returns only when the
        // scene's name is cleared, the state is idle and the cover is gone.
        Until(static () => CanvasMain.instance != null && !CommonUIInstance.instance.isSceneLoading && !Ways.instance.IsUnderWay, "the menu is there");
        CanvasMain.instance!.UnloadMenu();
        Answer(static () => CanvasMain.instance!.loadSceneName.Length == 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle && !CommonUIInstance.instance.IsCovered);
    }
}
