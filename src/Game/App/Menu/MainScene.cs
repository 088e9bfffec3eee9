/*
 * Sets up the menu's scene in steps, with a rising number yielded after each of the first three:
 * the effects' bundle, the town, the avatar, and last the canvas with the front page. The avatar
 * needs the town, and the canvas's background needs the avatar, to which it passes on touches.
 * From then on the canvas reports each change of place to Opened.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Social;

namespace GameLib.App;

/// <summary>Builds the scene of the main menu: the town at night with the menu in front.</summary>
public static class MainScene
{
    /// <summary>The avatar is raised a little, since the menu covers the ground.</summary>
    private const float FeetHeight = 0.15f;

    public static IEnumerable<float> Build()
    {
        // Opened only while the static field is still empty, so a later visit to the menu reuses
        // the bundle.
        FxArt.bundle ??= ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        yield return 0.2f;
        var town = new SceneObject("World").Add<StagePlace>();
        town.Show(EPuzzleWorldType.StarSquare);
        yield return 0.4f;
        var avatar = new SceneObject("Avatar") { LocalPosition = new(0, FeetHeight, 0) }.Add(new MainAvatar { Town = town });
        avatar.ShowPlayerAvatar();
        yield return 0.6f;
        var menu = MenuCanvas.Add("Menu").AddPart(new CanvasMain { places = MenuPlaces.All, changed = Opened }).Fill();
        // Directly above the background, so that it covers the background but stays beneath the
        // canvas's other panels.
        menu.AddPanel(new FrontPage(menu)).Object.SiblingIndex = menu.bg.Object.SiblingIndex + 1;
        var ground = menu.bg;
        ground.touchDown += avatar.UITouchDown;
        ground.touchDrag += avatar.UITouchDrag;
        ground.touchUp += avatar.UITouchUp;
    }

    private static void Opened(MenuPlace? place)
    {
        // A height of 0 is a real position, as CONTEST has it, and shows the board. Only null
        // hides it, which comes from a place without a height or from no place at all.
        CommonUIInstance.instance.chatPresenter.displayBoardPopup.ShowPopup(
            place?.BoardHeight != null, new(0, place?.BoardHeight ?? 0), place?.BoardWidth ?? UIDisplayBoard.WholeWidth);
        if (place?.Type == EMAIN_UI_TYPE.CONTEST) TutorialManager.comes(ETutorialMoment.Contest);
    }
}
