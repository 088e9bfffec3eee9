/*
 * Presents an earlier boss with the grade the player reached and the rewards for it. Set fills the
 * window without showing it and reports through a callback when the avatar has appeared; the
 * caller then uses Open to show it. Take closes the window, shows the receipt and has the bars
 * brought back afterwards.
 */
using GameLib.Avatar;
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The boss of the last period, with the rewards that the player has won. They are booked already.</summary>
public sealed class StarSquareWorldBossReward : UiPart
{
    private AvatarWindow avatar = null!;
    private UiBox words = null!;
    private Label txtBossNick = null!, txtBossDialog = null!;
    private BossGradeRow rewards = null!;
    /// <summary>
    /// What Take puts on the receipt. It has to be set before the window opens, or the receipt is
    /// empty.
    /// </summary>
    private List<SObtain> obtains = [];

    /// <summary>Has the boss dress before he is to be seen, so that nobody waits for him in the dark.</summary>
    public void Set(SNetWorldBossInfo _info, List<SObtain> _obtains, Action _ready)
    {
        obtains = _obtains;
        var (row, boss) = (WorldBossDataTable.GetWorldBossInfo(_info.bossId), WorldBossDataTable.GetWorldBossAvatarInfo(_info.bossId));
        var grade = WorldBossDataTable.ConvertPercentageToGradeType(_info.rankGrade);
        // Added before SetAsync, so that an avatar that appears at once is not missed.
        avatar.Frame.Appeared += _ready;
        avatar.Frame.SetAsync<WorldBossController>(boss, "AVATAR");
        avatar.Frame.PlayOnceAnim(row.emotion);
        txtBossNick.Text = boss.nick;
        txtBossDialog.Text = WorldBossDataTable.GetRewardLanguage(row.avatarId, grade);
        // The row shows what the table lists for this grade, while the receipt in Take shows the
        // obtains that were passed in.
        rewards.Set(grade, WorldBossDataTable.GetWorldBossGradeReward(_info.bossId, grade));
    }

    public void Open()
    {
        // The bars stay hidden beyond the closing of this window, until the callback in Take shows
        // them.
        StarSquareMainUI.instance!.ShowBars(false);
        Object.IsShown = true;
        words.SpringOpen();
    }

    protected override void Build()
    {
        Object.Add<Film>();
        this.AddBlocker(0.8f);
        this.AddImage("rays").Untouchable().At(-300, 40).Size(1900, 1900).Opacity(0.6f);
        avatar = this.AddPart(new AvatarWindow { Section = (-0.02f, 1.5f) }).At(-300, 0).Size(520, 660);
        words = this.AddBox("Words").Fill();
        var talk = words.AddImage("panel_tooltip").Untouchable().At(260, 170).Size(600, 150);
        txtBossNick = talk.AddLabel("", Styles.Body with { Size = 22, Colour = Colour.Parse("#C01C48") }).Along(Edge.Top, 32, new Margins(20, 12, 20, 0));
        txtBossDialog = talk.AddLabel("", Styles.Body with { Size = 27, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(24, 44, 24, 12));
        txtBossDialog.MinSize = 15;
        rewards = words.AddPart(new BossGradeRow()).At(260, 20).Size(660, 96);
        words.AddPrimary("boss_take").Named("Take").At(260, -130).Size(280, 90).OnTap(Take, rest: 30);
    }

    /// <summary>
    /// Escape does the same as the button, so the player gets to the receipt and the bars return
    /// either way.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Take);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Take()
    {
        Object.IsShown = false;
        // The main UI may be gone when the callback runs, hence the null check that Open does
        // without.
        RewardShow.Show(new Receipt(obtains), () => StarSquareMainUI.instance?.ShowBars(true));
    }
}
