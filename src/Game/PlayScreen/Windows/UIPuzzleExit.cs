using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The play stands still and the player may go on, begin again or leave.</summary>
public sealed class UIPuzzleExit : Dialog
{
    /// <summary>Above the names and words of a film, which have a canvas of order 0.</summary>
    private const int OverFilms = 1;

    private Label question = null!;

    public required IPausedPlay main { get; init; }

    public Button btnExitOk { get; private set; } = null!;

    public Button btnRestart { get; private set; } = null!;

    public Button btnExitCancel { get; private set; } = null!;

    /// <summary>Makes the window for a play. It has a canvas of its own, since films lie over everything else there.</summary>
    public static UIPuzzleExit Of(IPausedPlay main) =>
        new SceneObject("Question").Add(new Canvas { Order = OverFilms }).AddPart(new UIPuzzleExit { main = main }).Fill().Hidden();

    public void Set(EPuzzlePopupType _popup_type)
    {
        question.Text = LanguageDataTable.GetUILanguage(_popup_type switch
        {
            EPuzzlePopupType.ExitLicense => "puzzle_exit_license",
            EPuzzlePopupType.ExitEvent => "puzzle_exit_event",
            // No heart can be lost: the show stage of the story is free, and so is a try for which the player has watched an advert.
            _ when PlayerInfo.Instance.puzzle is { gameType: EPuzzlePlayType.Normal, hasPaidHeart: false } => "puzzle_exit_free",
            _ when !PlayerInfo.Instance.puzzle.kind.IsOnMap => "puzzle_exit_score",
            _ => "puzzle_exit_normal",
        });
        btnRestart.Shown(main.CanRestart && _popup_type != EPuzzlePopupType.ExitLicense);
        if (_popup_type == EPuzzlePopupType.ExitLicense) PlayerInfo.Instance.puzzle.license.isClear = false;
        // The window may just be closing.
        if (!Object.IsShown || !Frame.Group().IsInteractable) Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("puzzle_pause", 820, 330);
        var buttons = frame.AddButtonRow();
        question = frame.Content.AddLabel("", Styles.Body).Fill(new Margins(20, 10, 20, 0));
        question.MinSize = 18;
        btnExitOk = buttons.AddSecondary("UI_LEAVE").WithIcon(Sign("exit")).OnTap(() => Close(main.ReturnToMain));
        btnRestart = buttons.AddSecondary("UI_RESTART").WithIcon(Sign("retry")).OnTap(() => Close(main.Restart));
        btnExitCancel = buttons.AddPrimary("UI_RESUME").WithIcon(Sign("play")).OnTap(Close);

        Picture? Sign(string name) => World.Single<Skin>().Picture("icon_" + name);
    }

    protected override void Closed() => World.Clock.Scale = main.Speed;
}
