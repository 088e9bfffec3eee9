/*
 * Adds the street's manager object and its menu canvas, then registers a way out that passes along
 * StarSquareMainUI.ResetMenuPage.
 */
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.Plaza;

public static class StreetScene
{
    public static void Build()
    {
        new SceneObject("Street").Add(new StarSquareManager());
        MenuCanvas.Add("Plaza").AddPart(new StarSquareMainUI()).Fill();
        WayOut.Is(static () => WayOut.AskForMain(StarSquareMainUI.ResetMenuPage));
    }
}
