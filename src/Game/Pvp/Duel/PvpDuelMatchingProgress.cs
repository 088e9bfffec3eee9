using R3;

namespace GameLib;

/// <summary>The wait for an opponent, with a clock and a way out.</summary>
public sealed class PvpDuelMatchingProgress(PvpDuelMain main) : UiPart
{
    /// <summary>In seconds: the server finds somebody long before.</summary>
    private const int LongestSearch = 16;

    private Label txtTimeCount = null!, what = null!;
    private Image otherSilhouette = null!;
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
        btnMatchingCancel.Shown(true).IsInteractable = true;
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
        var isVip = Root.pvpDuel.dualOtherSnList is [var rival, ..] && Root.pvpDuel.IsVipPlayer(rival);
        otherSilhouette.Tint(isVip ? Colour.Parse("#FFD66B") : Colour.White);
        matchingCatch.Shown(true).Throb(1.3f);
    }

    public void Cancel()
    {
        if (!btnMatchingCancel.IsInteractable) return;
        btnMatchingCancel.IsInteractable = false;
        if (!Root.pvpDuel.IsFriendly && !Root.netDuelConnector.IsProcessing())
        {
            Root.pvpDuel.LeaveQueue(() =>
            {
                // Somebody may have been found in the meantime.
                if (IsAlive && IsSearching) main.MatchingCancel();
            });
            return;
        }
        PvpDuelRoom.Leave();
        main.room.DuelInviteCancel();
        if (!Root.netDuelConnector.IsProcessing()) main.MatchingCancel();
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill(new Margins(0, 40, 0, 110));
        var stage = this.AddBox("Opponent").At(0, 88).Size(280, 280);
        stage.AddImage("glow").Untouchable().Size(420, 420).Tint(Colour.Parse("#35D7FF")).Opacity(0.5f);
        otherSilhouette = stage.AddImage("icon_user").Untouchable().Size(190, 190).Opacity(0.55f);
        matchingProgress = this.AddBox("Searching").Fill();
        what = matchingProgress.AddLabel("", Styles.Heading with { Size = 32 }).At(0, -92).Size(560, 50);
        what.MinSize = 18;
        txtTimeCount = matchingProgress.AddLabel("", Styles.Gold with { Size = 44 }).At(0, -144).Size(240, 60);
        matchingCatch = this.AddBox("Found").At(0, -112).Size(560, 80).Hidden();
        matchingCatch.AddLabel("", Styles.Gold with { Size = 44 }).Fill().Say("duel_found");
        btnMatchingCancel = this.AddSecondary("duel_cancel").Named("Cancel").At(Anchor.Bottom).Size(300, 84).OnTap(Cancel, rest: 30);
    }

    protected override void OnShow() => otherSilhouette.Object.ScaleTo(1.08f, 0.7f).PingPong();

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
            // A server that went away calls nobody any more.
            if (time >= LongestSearch && !Root.netDuelConnector.IsProcessing())
            {
                MenuGate.Notice("SYS_NOTICE_MATCH_WAITING_TIME_OUT");
                Root.pvpDuel.LeaveQueue();
                main.MatchingCancel();
                yield break;
            }
            yield return Wait.RealSeconds(1);
        }
    }
}
