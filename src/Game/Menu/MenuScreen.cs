using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Menu;

/// <summary>
/// A screen of the main menu in a scene of its own: a title, a back button and the contents. It calls <see cref="Ready"/> when the contents can
/// be shown; by default at once.
/// </summary>
public abstract class MenuScreen : UISceneTween
{
    private const float HeaderHeight = 88;

    /// <summary>The room below the title.</summary>
    protected UiBox Content { get; private set; } = null!;

    /// <summary>Uncovers the screen and brings its parts in.</summary>
    protected void Ready()
    {
        if (CanvasMain.instance is { firstPage: { } page } menu)
        {
            menu.firstPage = null;
            if (Object.GetBelow<TabBar>() is { } pages && pages.Selected != page) pages.Open(page);
        }
        CommonUIInstance.instance.WhenComplete(this.Stay.Then(() =>
        {
            CommonUIInstance.instance.SetFadeInOut(false);
            SceneEnter();
            MainManager.LoadComplete();
        }));
    }

    /// <summary>Returns from a screen to the front page.</summary>
    public static void GoBack(Stay from)
    {
        if (CanvasMain.instance is { } menu) menu.UnloadMenu(from);
        else CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, from);
    }

    /// <summary>Called by the back button and the back key.</summary>
    protected virtual void Leave() => GoBack(this.Stay);

    /// <summary>After a play of the given kind the menu opens on this screen, until the player goes from here to anything but another play.</summary>
    protected void ExpectBack(EPuzzlePlayType from) => this.Stay.WhenLeft(() =>
    {
        var play = PlayerInfo.Instance.puzzle;
        if (play.gameType == from && CommonModulesInstance.instance.sceneType is ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET)
            (play.gameType, play.beginKey) = (EPuzzlePlayType.Normal, "");
    });

    /// <param name="title">A key of the interface's texts.</param>
    protected void AddHeader(string title)
    {
        Content = this.AddBox("Content").Fill(new Margins(0, HeaderHeight, 0, 0));
        this.AddIconButton("back").Named("Back").At(Anchor.TopLeft, 24, -16).Size(60, 60).OnTap(Leave, ESOUND_EFFECT.button_Press).SlidesIn(-120, 0);
        this.AddLabel("", Styles.Title with { Size = 38 }, Anchor.Left).At(Anchor.TopLeft, 100, -18).Size(420, 56).Say(title);
    }

    protected override void OnStart() => Ready();

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, Leave);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
