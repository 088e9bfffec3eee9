/*
 * Offers two ways to play side by side, each with the stars gained so far and a button. Show fills
 * in the time left and both star counts, then opens the dialog; the texts are not renewed while it
 * stays open. A tap on either button goes through Go, which closes the dialog and has the canvas
 * open the chosen place.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;

namespace GameLib.App;

/// <summary>Lets a player who has mastered all stages choose between them and the master challenge.</summary>
public sealed class MasterGameStart : Dialog
{
    private Label txtMasterChallengeLimitTime = null!, txtMasterStarCount = null!, txtBasicStarCount = null!;

    public void Show()
    {
        var season = ContentInfo.Instance.masterChallenge;
        // Rounded before the days are tested, so that the choice of text fits the numbers: with 23
        // hours, 59 minutes and 30 seconds left, it becomes one full day and takes the text with
        // days.
        var left = TimeLeft.RoundUpToMinutes(TimeLeft.Until(season.expireAt));
        txtMasterChallengeLimitTime.Text = left.Days == 0
            ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_LIMIT_TIME_HOURS_MINUTES").WithDuration(left.Hours, left.Minutes)
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_LIMIT_TIME_DAYS_HOURS_MINUTES").With(left.Days, left.Hours, left.Minutes);
        txtMasterStarCount.Text = "{0}/{1}".With(season.currMasterStarCount, season.currMasterStarMaxCount);
        // Each stage counts for three stars, so 50 stages make a maximum of 150.
        txtBasicStarCount.Text = "{0}/{1}".With(PlayerInfo.Instance.puzzle.GetAcquiredStarCount(), PuzzleDataTable.GetPuzzleMaxStage() * 3);
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("menu_game_start", 680, 400).OnClose(Close);
        var ways = frame.Content.AddRow(30, Anchor.Center).Fill();
        (txtMasterStarCount, var master) = AddWay("menu_master_challenge", "star_master_on", EMAIN_UI_TYPE.MASTER_CHALLENGE, true);
        txtMasterChallengeLimitTime = master.AddLabel("", Styles.Small with { Size = 20 }).Along(Edge.Top, 30);
        (txtBasicStarCount, _) = AddWay("menu_basic_puzzle", "star_on", EMAIN_UI_TYPE.GAME_START, false);

        (Label Stars, UiBox Way) AddWay(string text, string star, EMAIN_UI_TYPE type, bool isPrimary)
        {
            var way = ways.AddBox(text).Size(280, 240);
            way.AddImage(star).Untouchable().At(-50, 30).Size(64, 64);
            var stars = way.AddLabel("", Styles.Gold, Anchor.Left).At(60, 30).Size(130, 44);
            (isPrimary ? way.AddPrimary(text) : way.AddSecondary(text)).At(Anchor.Bottom).Size(270, 92).OnTap(() => Go(type));
            return (stars, way);
        }
    }

    /// <summary>
    /// The place is opened from the callback given to Close, so the dialog doesn't stay over the
    /// new screen.
    /// </summary>
    private void Go(EMAIN_UI_TYPE type) => Close(() => CanvasMain.instance!.SetUIActive(type, this.Stay));
}
