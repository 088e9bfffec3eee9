using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>The wait for an opponent, with a clock and a way out.</summary>
public sealed class PvpDuelMatchingProgress(PvpDuelMain main) : UiPart
{
    /// <summary>After this time the search is given up. The server finds somebody long before.</summary>
    private const int LongestSearchSeconds = 16;

    private Label txtTimeCount = null!, what = null!;
    private UiBox matchingProgress = null!, matchingCatch = null!;
    private Button btnMatchingCancel = null!;
    private Routine? clock;

    /// <summary>Whether the player waits, and nobody has been found yet.</summary>
    public bool IsSearching { get; private set; }

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    public void Set()
    {
        Object.IsShown = true;
        IsSearching = true;
        btnMatchingCancel.Shown(true);
        matchingProgress.Shown(true);
        matchingCatch.Hidden();
        clock?.Stop();
        clock = Start(WaitForMatchingSearch());
        SetMatchingState();
    }

    public void Stop()
    {
        clock?.Stop();
        IsSearching = false;
        Object.IsShown = false;
    }

    /// <summary>Shows that an opponent has been found.</summary>
    public void Catch()
    {
        Object.IsShown = true;
        clock?.Stop();
        IsSearching = false;
        btnMatchingCancel.Hidden();
        matchingProgress.Hidden();
        matchingCatch.Shown(true).Throb(1.3f);
    }

    /// <summary>Gives up at once. While waiting for the server's answer, the player could be called into a duel.</summary>
    public void Cancel()
    {
        PvpDuelRoom.Leave();
        main.MatchingCancel();
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill(new Margins(0, 0, 0, 106));
        matchingProgress = this.AddBox("Searching").Along(Edge.Top, 110, new Margins(24, 8, 24, 0));
        what = matchingProgress.AddLabel("", Styles.Heading).Along(Edge.Top, 50, new Margins(0, 6, 0, 0));
        what.MinSize = 18;
        // Beside the rival, whose hat may be high.
        txtTimeCount = matchingProgress.AddLabel("", Styles.Gold with { Size = 44 }).At(Anchor.TopRight, -6, -150).Size(150, 60);
        matchingCatch = this.AddBox("Found").Along(Edge.Top, 90, new Margins(24, 14, 24, 0)).Hidden();
        matchingCatch.AddLabel("", Styles.Gold with { Size = 44 }).Fill().Say("duel_found");
        btnMatchingCancel = this.AddSecondary("duel_cancel").Named("Cancel").At(Anchor.Bottom).Size(300, 84).OnTap(Cancel, rest: 30);
    }

    private void SetMatchingState()
    {
        if (!Root.pvpDuel.IsFriendly)
        {
            what.Text = LanguageDataTable.GetUILanguage("duel_searching");
            return;
        }
        what.Text = "";
        OtherInfo.instance.GetOtherInfo(main.room.currInvitationFriendSn, friend =>
        {
            if (IsAlive) what.Text = LanguageDataTable.GetUILanguage("duel_waits_for").With(friend.avatar.nick);
        });
    }

    private IEnumerator<Wait> WaitForMatchingSearch()
    {
        for (var time = 0; ; time++)
        {
            txtTimeCount.Text = "{0}:{1:00}".With(time / 60 % 60, time % 60);
            // The server may be gone, and would never call the player.
            if (time >= LongestSearchSeconds && !Root.netDuelConnector.IsProcessing())
            {
                MenuGate.Notice("SYS_NOTICE_MATCH_WAITING_TIME_OUT");
                main.MatchingCancel();
                yield break;
            }
            yield return Wait.RealSeconds(1);
        }
    }
}
