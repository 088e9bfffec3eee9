/*
 * Leads through the whole life of a contest on one screen, with BusyCity as the server. Its
 * switches IsEmpty, IsNew and IsKnockOut decide what it answers, so a step sets them first and
 * only then makes the screen ask. Vote and OpenTab act at once inside a step, while AskAgain is
 * called from Build and adds a step of its own. The screen, the city and isSent are shared by the
 * steps, which therefore need their order.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The contests: the list, an entry, a vote among three, a knock-out among sixteen, and the best.</summary>
public sealed class ContestScene : TestScene
{
    public override void Build()
    {
        var city = new BusyCity();
        Enter();
        ANetManager.Instance.transport = city;
        var contests = ContentInfo.Instance.contest;
        var screen = new SceneObject("Contests").Add(new Canvas()).AddPart(new MainUIContest(null!)).Fill();
        Step("the contests", () =>
        {
            city.IsEmpty = false;
            screen.GoHome(false);
        }, static () => Parts<ItemContest>().Count == 2);
        Step("for a newcomer", () =>
        {
            city.IsNew = true;
            screen.home.Set(false);
        });
        // The step before only asks for the content; this one waits until everything has come in.
        Step("with two to choose from", static () => { }, static () => World.Current.Single<Arrivals>().AreOver);
        Step("whom they like", () =>
        {
            city.IsNew = false;
            screen.home.Set(false);
        });
        Step("an entry", () => screen.ChangeTo(screen.particip, () => screen.particip.Set(contests.contestInfos_[0])));
        Step("needs a pose", static () => { });
        Step("and a word", static () => { });
        Step("three dancers", () => Vote(screen, city, SContest.Style));
        Step("in what they wear", static () => { }, static () => Parts<ContestVoteStyleParticipant>().Count == 3);
        // The buttons are taken by their place in the list, so the one at index 1 is pressed first
        // and the one at index 0 after it.
        Step("the first", static () => Parts<ContestVoteStyleParticipant>()[1].btnVote.Click());
        Step("and the second", static () => Parts<ContestVoteStyleParticipant>()[0].btnVote.Click());
        Step("the next three", () => screen.vote.style.fullBtn.Click());
        Step("are there", static () => { });
        Step("two who meet", () => Vote(screen, city, SContest.IdealType));
        Step("slide in", static () => { });
        Step("and wait", static () => { }, static () => Parts<ContestVoteIdealTypeParticipant>().Count == 2);
        Step("one wins", static () => Parts<ContestVoteIdealTypeParticipant>()[0].btnVote.Click());
        Step("the other loses", static () => { });
        Step("the best of style", () => screen.vote.Ranker(SContest.Style, 1));
        Step("on three stands", static () => { });
        AskAgain(city);
        Step("the best of all types", () => screen.vote.Ranker(SContest.IdealType, 2));
        Step("behind a curtain", static () => { });
        Step("that opens", static () => { });
        AskAgain(city);
        // Set by the callback of the result window and read by the step that presses the button,
        // so it has to live outside both.
        var isSent = false;
        // Takes the players of the first round only, and marks them as the player's own choice.
        Step("my own choice", () => contests.GetContestPlayer(SContest.IdealType, rounds => Parts<ContestVoteIdealTypeResult>()[0].Set(rounds![0].players, () => isSent = true, _is_own: true)));
        Step("is sent", static () => Press("Send"), () => isSent);
        Step("how I was judged", () => screen.ChangeTo(screen.result, () => screen.result.Set(contests.contestInfos_[1].player, static () => { })));
        Step("by others", static () => { });
        // Four empty steps give the result time to run to its end before the screen changes.
        for (var i = 0; i < 4; i++) Step("in the end", static () => { });
        Step("the list", () => screen.GoHome(false));
        Step("my entry", static () => Press("Info"), static () => CommonUIInstance.instance.userDetailInfo.Object.IsVisible);
        Step("is closed", static () => EscapeManager.instance.EscapePop());
        Step("my votes", () => contests.contestResultView!(contests.contestInfos_[1]));
        Step("so far", static () => { });
        // The window with the votes has to go first, or it would lie over the tab that is opened
        // next.
        Step("those that have ended", static () =>
        {
            EscapeManager.instance.EscapePop();
            OpenTab(1);
        });
        Step("and what they were won with", static () => { });
        // The city is emptied before the tab and the home screen are opened, so that what they ask
        // for comes back without contests.
        Step("no contest", () =>
        {
            city.IsEmpty = true;
            OpenTab(0);
            screen.GoHome(false);
        });
        Step("at all", static () => { });
    }

    /// <summary>Touches the middle of the screen, where the best dancer stands. The hint says to touch the screen, so that has to work there, too.</summary>
    private void AskAgain(BusyCity city) => Step("are asked for again", () =>
    {
        // The rankings have been asked for before, so without clearing the list the step would end
        // at once, whether or not the touch did anything.
        city.Asked.Clear();
        var (input, middle) = (World.Current.Input, World.Current.Single<Display>().Size / 2);
        // Down and up at the same point within one step make a short touch, not a drag.
        input.ReportDown(middle);
        input.ReportUp(middle);
    }, () => city.Asked.Contains("contest/ranker"));

    /// <summary>
    /// Counts only the buttons that lie below a tab bar, in the order in which they are found, so 0
    /// is the first tab.
    /// </summary>
    private static void OpenTab(int tab) => Parts<Button>().FindAll(static button => button.Object.GetAbove<TabBar>() != null)[tab].Click();

    /// <summary>
    /// Asks for the players of a contest and opens the vote when they arrive, so the screen changes
    /// in the callback and not when this returns.
    /// </summary>
    private static void Vote(MainUIContest screen, BusyCity city, int type)
    {
        // Has to come before the request, since it decides which kind of rounds the city sends:
        // pairs for IdealType, otherwise groups of three.
        city.IsKnockOut = type == SContest.IdealType;
        ContentInfo.Instance.contest.GetContestPlayer(type, rounds => screen.vote.Set(type, type, rounds!));
    }
}
