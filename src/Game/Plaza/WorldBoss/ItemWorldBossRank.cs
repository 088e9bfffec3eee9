/*
 * Draws one place of the boss ranking. The board's list calls ScrollCellIndex to fill a row, which
 * fetches its ranker from ContentInfo and keeps it for the info button. A ranker whose sn is 0
 * marks a free place, which gets placeholder texts in colours of their own.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A place among the best ten, taken or not.</summary>
public sealed class ItemWorldBossRank : UiPart
{
    /// <summary>
    /// The board uses this as the length of its list, so indexes run from 0 to 9 even when fewer
    /// players have taken part.
    /// </summary>
    public const int Places = 10;

    public const float Height = 50;

    private static readonly System.Numerics.Vector4 nobody = Colour.Parse("#FFEB04"), nothing = Colour.Parse("#FF8000");

    private SNetWorldBossRanker ranker = new();
    private Label txtRank = null!, txtNick = null!, txtScore = null!;
    private Image isMe = null!;
    private Button btnInfo = null!;

    public void ScrollCellIndex(int _idx)
    {
        ranker = ContentInfo.Instance.worldBoss.GetWorldBossRankerInfo(_idx);
        var (isTaken, isOwn) = (ranker.sn != 0, PlayerInfo.Instance.IsMe(ranker.sn));
        // Index 0 is shown as place 1.
        txtRank.Text = "{0}".With(_idx + 1);
        txtNick.Text = isTaken ? ranker.nick : LanguageDataTable.GetSystemLanguage("SYS_TEXT_NONPARTICIPATING_STATUS");
        txtScore.Text = isTaken ? "{0}".With(ranker.score) : LanguageDataTable.GetSystemLanguage("SYS_TEXT_NO_INFO");
        txtNick.Tint(isTaken ? Colour.White : nobody);
        txtScore.Tint(isTaken ? Colour.White : nothing);
        // The player's own row gets the highlight and no info button, another player's row the
        // button and no highlight, and a free place neither.
        isMe.Shown(isTaken && isOwn);
        btnInfo.Shown(isTaken && !isOwn);
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        isMe = this.AddImage("panel_card_selected").Untouchable().Fill();
        txtRank = this.AddLabel("", Styles.Gold with { Size = 24 }).At(Anchor.Left, 10, 0).Size(52, 36);
        (txtRank.Wraps, txtRank.MinSize) = (false, 14);
        txtNick = this.AddLabel("", Styles.Body with { Size = 21 }, Anchor.Left).Fill(new Margins(74, 2, 220, 4)).AsName();
        txtScore = this.AddLabel("", Styles.Body with { Size = 21 }, Anchor.Right).At(Anchor.Right, -62, 0).Size(160, 36);
        // The handler reads ranker when it is tapped, so a row that was filled again opens the
        // player it shows now. The reach of -480 extends the touch area far to the left, over
        // score and name.
        btnInfo = this.AddIconButton("info").At(Anchor.Right, -8, 0).Size(42, 42).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(ranker.sn), rest: 20)
            .Reach(new Margins(-480, -4, 0, -4));
    }
}
