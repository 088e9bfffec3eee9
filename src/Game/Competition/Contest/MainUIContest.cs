using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.Competition;

/// <summary>The contests: their list, the player's entry, and the votes. One of them is shown at a time.</summary>
public sealed class MainUIContest(MainUIWardrobe wardrobe) : UiPart
{
    public ContestHome home { get; private set; } = null!;

    public ContestRegist particip { get; private set; } = null!;

    public ContestVote vote { get; private set; } = null!;

    public ContestHomeResult result { get; private set; } = null!;

    private static SContest Contests => ContentInfo.Instance.contest;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Back to the list.</summary>
    /// <param name="_is_request_cool_check">Whether a list that was fetched just now will do.</param>
    public void GoHome(bool _is_request_cool_check)
    {
        UIGameRoomInvitation.isInvitationAutoReject = false;
        Object.IsShown = true;
        Show(null);
        home.InitSet(_is_request_cool_check);
        // Shows the rewards of an entry even if the first vote after it came to nothing.
        Contests.ShowEnterObtains();
    }

    /// <summary>Shows one of the screens, behind a short darkness.</summary>
    public void ChangeTo(IUi screen, Action prepare) => Ui.SetFadeInOut(true, () =>
    {
        if (!IsAlive) return;
        Show(screen);
        prepare();
    });

    protected override void Build()
    {
        this.AddGround(MenuSection.Contest);
        home = this.AddPart(new ContestHome(this)).Fill().Hidden();
        particip = this.AddPart(new ContestRegist(this, wardrobe)).Fill().Hidden();
        vote = this.AddPart(new ContestVote(this)).Fill().Hidden();
        result = this.AddPart(new ContestHomeResult(this)).Fill().Hidden();
        Contests.contestErrorCode = () => Ui.SetFadeInOut(true, () =>
        {
            if (IsAlive) GoHome(false);
        });
    }

    protected override void OnDestroy()
    {
        UIGameRoomInvitation.isInvitationAutoReject = false;
        Contests.contestErrorCode = null;
        Contests.contestParticip = null;
        Contests.contestBonus = null;
        Contests.contestResult = null;
        Contests.contestViewRanker = null;
        Contests.contestResultView = null;
        Contests.contestVoteHist = null;
        Contests.contestSelectMotion = null;
    }

    private void Show(IUi? screen)
    {
        foreach (var part in (ReadOnlySpan<IUi>)[home, particip, vote, result]) part.Shown(part == screen);
    }
}
