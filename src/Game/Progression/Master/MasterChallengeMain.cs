/*
 * Shows the current season of the master challenge: the player's avatar, the stars won, the time
 * left and the list of stages. OnStart fills the screen through Refresh and then starts CountDown,
 * which looks at the season at intervals and calls Refresh when another one has arrived. The data
 * belongs to the shared SMasterChallenge; the screen only remembers which season it has drawn.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The master challenge: a season of stages, each under a rule, and the stars won in it.</summary>
public sealed class MasterChallengeMain : MenuScreen
{
    /// <summary>
    /// Sets the pace both of the clock text and of the requests for a new season, so a smaller
    /// value also means more requests.
    /// </summary>
    private const int SecondsBetweenLooks = 10;

    private AvatarWindow avatar = null!;
    private Label txtTotalStarCount = null!, txtCurrStarCount = null!, txtRemainTime = null!, txtNone = null!;
    private ListView<ItemMasterChallenge> scroll = null!;
    /// <summary>
    /// The bundle that was drawn last. CountDown compares it with the current one to notice a
    /// season that was loaded elsewhere.
    /// </summary>
    private int shownSeason;

    private static SMasterChallenge Season => ContentInfo.Instance.masterChallenge;

    protected override void Build()
    {
        Object.Add(new ScreenPlace()).Show(EPuzzleWorldType.MasterChallenge);
        this.AddFill(Colour.Parse("#1A0A3A")).Untouchable().Fill().Opacity(0.35f);
        AddHeader("menu_master_challenge");
        avatar = Content.AddPart(new AvatarWindow()).At(Anchor.Left, 26, 40).Size(330, 480).SlidesIn(-400, 0);
        var card = Content.AddImage("panel_card").At(Anchor.BottomLeft, 26, 20).Size(340, 120).SlidesIn(-400, 0, 0.05f);
        card.AddImage("star_master_on").Untouchable().At(Anchor.Left, 14, 14).Size(70, 70);
        txtTotalStarCount = card.AddLabel("", Styles.Gold with { Size = 36 }, Anchor.Left).At(Anchor.Left, 96, 22).Size(110, 50);
        txtCurrStarCount = card.AddLabel("", Styles.Heading with { Size = 24 }, Anchor.Right).At(Anchor.Right, -20, 22).Size(110, 40);
        card.AddImage("icon_clock").Untouchable().At(Anchor.BottomLeft, 36, 14).Size(26, 26);
        txtRemainTime = card.AddLabel("", Styles.Small with { Size = 21 }, Anchor.Left).Along(Edge.Bottom, 34, new Margins(96, 0, 16, 10));
        txtRemainTime.MinSize = 12;
        // Rows of the list are filled by index alone; each one looks up its own stage, so Refresh
        // only has to set the count.
        scroll = Content.AddList(
            ItemMasterChallenge.Height, static parent => parent.AddPart(new ItemMasterChallenge()),
            static (cell, index) => cell.ScrollCellIndex(index), columns: 2, spacing: 14).Fill(new Margins(390, 14, 24, 20));
        txtNone = Content.AddLabel("", Styles.Body.OnPlace()).Fill(new Margins(390, 14, 24, 20)).Say("master_none");
    }

    protected override void OnStart()
    {
        ExpectBack(EPuzzlePlayType.MasterChallenge);
        avatar.Frame.SetAsync<EventTowerController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), "AVATAR");
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.MasterChallenge);
        // Comes before CountDown starts, so that shownSeason is set and the first look doesn't
        // draw the same season again.
        Refresh();
        Start(CountDown());
        Ready();
    }

    private void Refresh()
    {
        // Noted here, not in CountDown, so that each redraw, whatever caused it, counts as having
        // shown this season.
        shownSeason = Season.bundle;
        txtTotalStarCount.Text = "x{0}".With(Season.currSeasonMasterStar);
        txtCurrStarCount.Text = "({0}/{1})".With(Season.currMasterStarCount, Season.currMasterStarMaxCount);
        scroll.Count = Season.masterChallengeStageCount;
        // Takes the place of the empty list when the season holds no stages.
        txtNone.Shown(Season.masterChallengeStageCount == 0);
    }

    /// <summary>
    /// Shows the time that is left of the season. When it is over, the next season is requested, at most every few seconds. If the new day
    /// has brought it already, it is only shown.
    /// </summary>
    private IEnumerator<Wait> CountDown()
    {
        while (true)
        {
            // Looks come every 10 seconds, so with 25 seconds left they fall at 25, 15 and 5, and
            // the end is noticed about 5 seconds late.
            var left = TimeLeft.Until(Season.expireAt);
            txtRemainTime.Text = TimeLeft.In("SYS_TEXT_DAYS_HOURS_MINUTES_TIME")(left);
            if (left == TimeSpan.Zero && ANetManager.Instance.isOnline)
            {
                // Asked again at each look for as long as no time is left, so a request that
                // brought nothing is repeated after 10 seconds. Offline nothing is sent.
                Season.SetMasterChallenge(() =>
                {
                    // The answer may come after the screen has been closed, when its labels must
                    // no longer be touched.
                    if (IsAlive) Refresh();
                });
            }
            else if (shownSeason != Season.bundle)
            {
                // Also reached offline with no time left, if the bundle has changed since the last
                // drawing.
                Refresh();
            }
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }
}
