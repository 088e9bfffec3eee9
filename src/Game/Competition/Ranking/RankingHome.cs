/*
 * Shows the leader of each ranking side by side and leads on to the full lists. Set shows the part
 * and calls RefreshPeriod, which clears the dancers and asks SRanking for the top avatars of the
 * current period; the answer may come later and is checked against asked. A tap on a view button
 * goes through View, which fades, calls OnExit and hands the type to RankingMain. OnStart opens
 * the reward panel when SRanking says that rewards are waiting.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Competition;

/// <summary>The leaders of the three rankings of the period.</summary>
public sealed class RankingHome(RankingMain main) : UiPart
{
    /// <summary>
    /// The position here is also the index into leaders, nobody, views and the avatars that
    /// GetTopRankerAvatarInfo answers with, so a change of order must suit them all.
    /// </summary>
    private static readonly (SRanking.ERankingType Type, string Trigger, string Colour)[] rankings =
    [
        (SRanking.ERankingType.Exp, "exp", "#FFC46B"), (SRanking.ERankingType.Fp, "fp", "#FF8AD0"), (SRanking.ERankingType.Bp, "bp", "#7FD6FF"),
    ];

    private readonly DancerView[] leaders = new DancerView[rankings.Length];
    private readonly UiBox[] nobody = new UiBox[rankings.Length];
    private readonly Button[] views = new Button[rankings.Length];
    private RankingReward reward = null!;

    /// <summary>Counts what was asked for: only the answer to the last question is shown.</summary>
    private int asked;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    public void Set()
    {
        Object.IsShown = true;
        BtnInteractableEnable(true);
        RefreshPeriod();
    }

    public void RefreshPeriod()
    {
        var question = ++asked;
        foreach (var leader in leaders) leader.Clear();
        Ranking.GetTopRankerAvatarInfo(Ranking.rankingPeriod, avatars =>
        {
            // With question 1 still open and asked already at 2, the answer to 1 would put leaders
            // of the wrong period over the newer ones.
            if (!IsAlive || question != asked) return;
            for (var i = 0; i < leaders.Length; i++)
            {
                // An empty nick stands for a ranking without a leader: the sign is shown and the
                // view stays cleared.
                var isPlayer = avatars[i].nick.Length > 0;
                nobody[i].Shown(!isPlayer);
                if (isPlayer) leaders[i].Show<RankingController>(avatars[i], rankings[i].Trigger);
            }
        });
    }

    public void OnExit()
    {
        // Makes an answer still under way out of date, so it can't bring the leaders back after
        // the exit.
        asked++;
        foreach (var leader in leaders) leader.Clear();
        Object.IsShown = false;
    }

    public void BtnInteractableEnable(bool isOn)
    {
        foreach (var view in views) view.IsInteractable = isOn;
    }

    protected override void Build()
    {
        const float width = 396, gap = 16;
        for (var i = 0; i < rankings.Length; i++)
        {
            var (type, _, colour) = rankings[i];
            // Centres the three panels around the middle one: i = 0, 1, 2 gives -412, 0 and 412.
            var place = this.AddImage("panel_card").At(Anchor.Top, (i - 1) * (width + gap), -22).Size(width, 448).SpringsIn(0.06f * i);
            place.AddImage("glow").Untouchable().At(0, 40).Size(460, 480).Tint(Colour.Parse(colour)).Opacity(0.34f);
            nobody[i] = place.AddNothingHere("trophy", "ranking_nobody").Hidden();
            leaders[i] = place.AddPart(new DancerView()).Fill(new Margins(8, 34, 8, 72));
            var title = place.AddImage("ribbon_gold").Untouchable().At(Anchor.Top, 0, 20).Size(300, 62);
            title.AddImage(RankingLook.IconOf(type)).Untouchable().At(Anchor.Left, 48, 6).Size(34, 34);
            title.AddLabel(RankingLook.TitleOf(type), Styles.Heading with { Size = 25 }).Fill(new Margins(80, 2, 44, 12)).MinSize = 14;
            views[i] = place.AddPrimary("ranking_view_all").At(Anchor.Bottom, 0, 14).Size(240, 68).OnTap(() => View(type));
        }
        reward = this.AddPart(new RankingReward()).Fill(new Margins(-24, -150, -24, 0)).Hidden();
    }

    protected override void OnStart()
    {
        if (!Ranking.isRankingReward) return;
        // Lowered before the panel opens, so a later start doesn't show the same rewards again.
        Ranking.isRankingReward = false;
        reward.Set();
    }

    private void View(SRanking.ERankingType type)
    {
        // Stops a second tap from starting another change during the fade; Set turns the buttons
        // on again.
        BtnInteractableEnable(false);
        CommonUIInstance.instance.SetFadeInOut(true, () =>
        {
            OnExit();
            main.SetRankerList(type);
        });
    }
}
