/*
 * Fills one row of the battle's ranking list from the presenter's results. Build lays out the
 * parts once and wires the info button; ScrollCellIndex then sets them for the place it is given
 * and may be called again for another. A place without a result shows the text that players still
 * fight, and its info panel and button are hidden.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A place in a battle's ranking: who has taken it, or that players still fight for it.</summary>
public sealed class ItemBattleRoyalRank(BattleRoyalPresenter presenter) : UiPart
{
    public const float Height = 52;

    /// <summary>
    /// Indexed by place less one: index 2 tints the medal of the third place, and from index 3 on
    /// there is no medal.
    /// </summary>
    private static readonly string[] medals = ["#FFD66B", "#D6E2F5", "#E8A06A"];

    private Image ground = null!, medal = null!, ko = null!;
    private UiBox infoPanel = null!;
    private Label txtExplain = null!, txtRanking = null!, txtNickname = null!, txtTimer = null!;
    private SimpleProfileGenerator face = null!;
    private LevelBadge_UI level = null!;
    private AGradeMark_UI grade = null!;
    private Button btnDetailInfo = null!;
    /// <summary>
    /// The tap handler is made once in Build, so it reads the row's present player from here.
    /// </summary>
    private long mSn_;

    public void ScrollCellIndex(int _idx)
    {
        // The list counts from 0, places from 1: index 0 asks for place 1.
        var row = presenter.GetResultRanks(_idx + 1);
        infoPanel.Shown(row != null);
        txtExplain.Shown(row == null);
        txtRanking.Text = LanguageDataTable.GetRank(_idx + 1);
        medal.Shown(row != null && _idx < medals.Length);
        if (_idx < medals.Length) medal.Tint(Colour.Parse(medals[_idx]));
        var isMe = row != null && OtherInfo.IsPlayerSn(row.Sn);
        ground.Picture = World.Single<Skin>().Picture(isMe ? "panel_card_selected" : "panel_card");
        ko.Shown(row != null && !isMe && presenter.CheckPlayerToKo(row.Sn));
        btnDetailInfo.Shown(row != null && !isMe);
        // The old face, name and time may stay as they are, since the info panel that holds them
        // is hidden.
        if (row == null) return;
        mSn_ = row.Sn;
        var who = OtherInfo.instance.GetDirectOtherInfo(row.Sn).avatar;
        face.SetProfile(who);
        level.Set(isMe ? PlayerInfo.Instance.playerLv : LevelDataTable.GetUserLevelFromExp(who.exp));
        grade.Set(isMe ? PlayerInfo.Instance.avatar.GetAvatarInfo().grade : who.grade);
        txtNickname.Text = who.nick;
        // The intro doesn't count as survival, and whoever falls within it gets 00:00 instead of a
        // negative time. 125 seconds after the intro become 02:05.
        var survived = TimeSpan.FromSeconds(Math.Max(0, (long)row.SurviveSec - BattleClock.CountedIntro));
        txtTimer.Text = "{0:D2}:{1:D2}".With(survived.Minutes, survived.Seconds);
    }

    protected override void Build()
    {
        ground = this.AddImage("panel_card").Untouchable().Fill();
        medal = this.AddImage("icon_medal").Untouchable().At(Anchor.Left, 10, 0).Size(32, 32);
        txtRanking = this.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).At(Anchor.Left, 40, 0).Size(76, 40);
        txtExplain = this.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_GAME_PLAYING"), Styles.Small, Anchor.Left).Fill(new Margins(140, 2, 20, 4));
        infoPanel = this.AddBox("Info").Fill();
        face = infoPanel.AddPart(new SimpleProfileGenerator()).At(Anchor.Left, 130, 0).Size(48, 48);
        level = infoPanel.AddPart(new LevelBadge_UI()).At(Anchor.Left, 180, 0).Scale(0.5f);
        grade = infoPanel.AddPart(new AGradeMark_UI()).At(Anchor.Left, 224, 0).Scale(0.42f);
        txtNickname = infoPanel.AddLabel("", Styles.Body with { Size = 24 }, Anchor.Left).Fill(new Margins(290, 2, 250, 4)).AsName();
        ko = infoPanel.AddImage("word_ko").Untouchable().At(Anchor.Right, -178, 0).Size(56, 32);
        ko.KeepsShape = true;
        txtTimer = infoPanel.AddLabel("", Styles.Body with { Size = 23 }, Anchor.Right).At(Anchor.Right, -76, 0).Size(90, 40);
        btnDetailInfo = this.AddIconButton("info").At(Anchor.Right, -12, 0).Size(44, 44).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(mSn_), rest: 30)
            .Reach(new Margins(-680, -4, 0, -4));
    }
}
