using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;

namespace GameLib.Competition;

/// <summary>A host comes in and hands out what the last places have earned.</summary>
public sealed class RankingReward : UiPart
{
    private const int Host = 500003;

    private const float SlideSeconds = 0.25f;

    /// <summary>Where the host waits, beside the screen.</summary>
    private const float exitPos = -520;

    private const string Dialogue = "SYS_TEXT_RANKING_REWARD_DIALOG";

    private DancerView avatar_ = null!;
    private UiBox rewardPannel = null!, dialogPannel = null!;
    private Label txtDialog = null!;
    private ListView<ItemRankReward> scroll = null!;

    /// <summary>Shows the rewards, which are already booked, and then sends the host away.</summary>
    private Action tell = null!;

    public Button btnObtain { get; private set; } = null!;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Claims the waiting rewards. If the server refuses, the host has nothing to hand out and doesn't come.</summary>
    public void Set()
    {
        var stay = this.Stay;
        Ranking.RankReward(() =>
        {
            if (Ranking.rankReward.Count == 0) return;
            // If the player is called away before the host has handed out the rewards, they are shown wherever the player is then.
            tell = stay.Surely(() => RewardShow.Show(new Receipt([.. Ranking.rankReward.SelectMany(static item => item.reward.obtains)]), stay.Then(OnExit)));
            if (stay.IsOver) return;
            btnObtain.IsInteractable = true;
            rewardPannel.Hidden();
            dialogPannel.Hidden();
            Object.IsShown = true;
            Ui.chatPresenter.mainChatPreview.Close();
            // The top menu's counter would show the new sum before the host has handed out the rewards.
            Ui.topMenu.Hidden();
            avatar_.Show<RankingController>(NPCDataTable.GetNpcAvatarInfo(Host), "Reward");
            avatar_.Window.Frame.DestroyGrade();
            Slide(exitPos, 0, Greet);
        });
    }

    public void Reward()
    {
        // Only once, and not before the host is there.
        if (!btnObtain.Object.IsVisible || !btnObtain.IsInteractable) return;
        btnObtain.IsInteractable = false;
        Ui.topMenu.Shown(true);
        tell();
    }

    public void OnExit()
    {
        rewardPannel.Hidden();
        dialogPannel.Hidden();
        Slide(0, exitPos, () =>
        {
            avatar_.Clear();
            Object.IsShown = false;
            Ui.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        });
    }

    protected override void Build()
    {
        this.AddBlocker(0.78f);
        avatar_ = this.AddPart(new DancerView()).Along(Edge.Left, 460, new Margins(20, 60, 0, 0));
        dialogPannel = this.AddImage("panel_tooltip").At(Anchor.Top, 190, -72).Size(700, 116).Box;
        txtDialog = dialogPannel.AddLabel("", Styles.Body with { Size = 24, Colour = Colour.Parse("#4B2A8C") }).Fill(new Margins(26, 8, 26, 10));
        txtDialog.MinSize = 14;
        var window = this.AddWindow("ranking_rewards", 720, 430).At(190, -70);
        rewardPannel = window.Box;
        var buttons = window.AddButtonRow();
        scroll = window.Content.AddList(ItemRankReward.Height, static parent => parent.AddPart(new ItemRankReward()), static (cell, at) => cell.ScrollCellIndex(at), 1, 8, Margins.Of(14, 0)).Fill();
        scroll.View.AddScrollBar();
        btnObtain = buttons.AddPrimary("reward_receive").OnTap(Reward);
    }

    /// <summary>The back key takes the rewards, as the button does.</summary>
    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, Reward);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Greet()
    {
        txtDialog.Text = LanguageDataTable.GetSystemLanguage(Dialogue).With(PlayerInfo.Instance.avatar.GetNickname());
        dialogPannel.Shown(true);
        rewardPannel.Shown(true);
        rewardPannel.SpringOpen();
        scroll.Count = Ranking.rankReward.Count;
        scroll.ScrollTo(0, 0);
    }

    private void Slide(float from, float to, Action then)
    {
        var place = avatar_.Object;
        place.CancelTweens();
        var home = 20f;
        place.Vary(from, to, SlideSeconds, x => avatar_.Along(Edge.Left, 460, new Margins(home + x, 60, 0, 0))).OnEnd(then);
    }
}
