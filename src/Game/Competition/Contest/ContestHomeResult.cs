using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Reveals what the voters thought of the player's entry.</summary>
public sealed class ContestHomeResult(MainUIContest main) : MenuScreen
{
    /// <summary>The score from which an entry counts as good.</summary>
    private const float Middle = 2;

    /// <summary>The score from which an entry counts as one of the best.</summary>
    private const float High = 4;

    /// <summary>How long the gauge swings each way.</summary>
    private const float SwingSeconds = 1.5f;

    /// <summary>How long the score counts up.</summary>
    private const float CountSeconds = 1;

    private DancerView avatar_ = null!;
    private readonly List<Image> stars = [];
    private Label txtScore = null!, txtExplain = null!;
    private UiBox txtObtainExplain = null!;
    private Action tell = null!;

    public Button btnScreenTouch { get; private set; } = null!;

    /// <param name="_entry">The player's entry.</param>
    /// <param name="_tell">Called to tell the player what the entry has brought.</param>
    public void Set(SContestEntry _entry, Action _tell)
    {
        tell = _tell;
        UIGameRoomInvitation.isInvitationAutoReject = true;
        btnScreenTouch.Hidden();
        txtObtainExplain.Hidden();
        Light(0);
        txtScore.Text = "...";
        txtExplain.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_CONTEST_RESULT_WAITTING");
        avatar_.Show<ContestResultController>(_entry.Named, "idle");
        CommonUIInstance.instance.topMenu.Disable();
        Ready();
        CommonUIInstance.instance.WhenComplete(this.Stay.Then(() => Start(Reveal(MathF.Min(_entry.rating, ContestStars.Most)))));
    }

    protected override void Build()
    {
        this.AddImage("glow").Untouchable().At(-300, -20).Size(820, 820).Tint(Colour.Parse("#FFC46B")).Opacity(0.4f);
        avatar_ = this.AddPart(new DancerView { Leap = 0.2f }).Along(Edge.Left, 600, new Margins(60, 40, 0, 20));
        var panel = this.AddImage("panel_window").At(Anchor.Right, -70, 0).Size(520, 400);
        var row = panel.AddRow(8, Anchor.Center).At(Anchor.Top, 0, -62).Size(440, 84);
        for (var i = 0; i < ContestStars.Most; i++) stars.Add(row.AddImage("star_off").Untouchable().Size(78, 78).AddImage("star_on").Untouchable().Fill());
        txtScore = panel.AddLabel("", Styles.Gold with { Size = 76 }).At(0, -8).Size(300, 100);
        txtExplain = panel.AddLabel("", Styles.Body with { Size = 26 }).Along(Edge.Bottom, 90, new Margins(34, 0, 34, 34));
        txtExplain.MinSize = 15;
        btnScreenTouch = this.AddButton().Fill().OnTap(OnExit, rest: 30);
        btnScreenTouch.IsSpringy = false;
        txtObtainExplain = this.AddImage("panel_notice").Untouchable().At(Anchor.BottomRight, -110, 40).Size(440, 62).Box;
        txtObtainExplain.AddLabel("", Styles.Heading with { Size = 23 }).Fill(new Margins(24, 4, 24, 6)).Say("contest_take_reward");
    }

    // By default, a screen opens as soon as its scene is there. This one opens when there is a result to show.
    protected override void OnStart() { }

    protected override void Leave()
    {
        if (btnScreenTouch.Object.IsShown) OnExit();
    }

    private void OnExit()
    {
        btnScreenTouch.Hidden();
        tell();
        Celebrations.WhenOver(this.Stay.Then(() => CommonUIInstance.instance.SetFadeInOut(true, () =>
        {
            if (IsAlive) main.GoHome(true);
        })));
    }

    /// <summary>Lights as many stars as the score says, the last one in part.</summary>
    private void Light(float score)
    {
        for (var i = 0; i < ContestStars.Most; i++) stars[i].Opacity(Math.Clamp(score - i, 0, 1));
    }

    private IEnumerator<Wait> Reveal(float score)
    {
        yield return Wait.For(Object.Vary(0, ContestStars.Most, SwingSeconds, Light));
        yield return Wait.For(Object.Vary(ContestStars.Most, 0, SwingSeconds, Light));
        yield return Wait.For(Object.Vary(0, score, CountSeconds, shown =>
        {
            Light(shown);
            txtScore.Text = ContestStars.Text(shown);
        }));
        var (trigger, word) = score < Middle ? ("low", "LOW") : score < High ? ("middle", "MIDDLE") : ("high", "HIGH");
        avatar_.Controller?.PlayOnceAnim(trigger);
        txtExplain.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_CONTEST_RESULT_" + word);
        btnScreenTouch.Shown(true);
        txtObtainExplain.Shown(true);
    }
}
