/*
 * Shows a question with a cancel and a confirm button, and has room above the buttons for one or
 * two rewards. Build creates the parts once, and Ask then reopens the same panel for each
 * question. Rewards may come later through ShowRewards, which lays the open panel out again. The
 * buttons get their actions from outside.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>Asks whether to leave. A player about to quit the game sees tomorrow's attendance reward.</summary>
public sealed class EscapeWindow : UiPart
{
    private const float CaptionHeight = 40, PreviewHeight = CaptionHeight + 176;

    /// <summary>
    /// Kept because ShowRewards has to say the same question again when the room below it changes.
    /// </summary>
    private string question = "";
    private MessagePanel panel = null!;
    private UiBox tomorrow = null!;
    private RewardView tomorrowAttendance = null!, weekAttendance = null!;

    public Button btnConfirm { get; private set; } = null!;

    public Button btnCancel { get; private set; } = null!;

    public string Text => panel.Text.Text;

    public bool IsRewardShown => tomorrow.Object.IsShown;

    public void Ask(string _question)
    {
        question = _question;
        // Clears rewards left from an earlier question; with none, this also says the new text, so
        // the question must be stored first.
        ShowRewards(0, []);
        Object.IsShown = true;
        panel.SpringOpen();
    }

    /// <summary>The rewards of an attendance day: the day's own, and after a whole week a second.</summary>
    public void ShowRewards(int day, SObtain[] _obtains)
    {
        tomorrow.Shown(_obtains.Length > 0);
        weekAttendance.Shown(_obtains.Length == 2);
        if (_obtains.Length > 0) tomorrowAttendance.Set(Title("SYS_TEXT_TODAY_ATTENDANCE", day), _obtains[0]);
        // Whole division turns the day into a count of weeks: day 14 gives 2.
        if (_obtains.Length == 2) weekAttendance.Set(Title("SYS_TEXT_ATTENDANCE_WEEK_COUNT", day / 7), _obtains[1]);
        panel.Say(question, _obtains.Length > 0 ? PreviewHeight : 0);
    }

    protected override void Build()
    {
        this.AddBlocker();
        panel = this.AddPart(new MessagePanel());
        tomorrow = panel.Content.AddBox("Tomorrow").Along(Edge.Top, PreviewHeight);
        tomorrow.AddLabel("", Styles.Heading with { Size = 26 }).Along(Edge.Top, CaptionHeight).Say("attendance_tomorrow");
        // The top margin keeps the rewards below the caption, leaving them 176 of the 216 units.
        var rewards = tomorrow.AddRow(24, Anchor.Center).Fill(new Margins(0, CaptionHeight, 0, 0));
        tomorrowAttendance = rewards.AddPart(new RewardView());
        weekAttendance = rewards.AddPart(new RewardView());
        btnCancel = panel.Buttons.AddSecondary("UI_CANCEL");
        btnConfirm = panel.Buttons.AddPrimary("UI_CONFIRM").WithIcon(World.Single<Skin>().Picture("icon_exit"));
    }

    private static string Title(string key, int number) => LanguageDataTable.GetSystemLanguage(key).With(number);
}
