/*
 * Shows how a duel ended: a row for each side, a word for victory or defeat, and the player's
 * earnings. Build makes all the parts once and leaves them hidden; Set sorts the ranks, fills the
 * rows and gives the player's own entry to ShowOwn. The earnings and the walkover line share one
 * place, so Set shows at most one of them, and neither after a friendly duel. Set reads the match
 * type and the rivals from pvpDuel, which must still describe the finished duel.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The result of a duel: both sides, and what the player earned.</summary>
public sealed class UIPuzzleOneVsOneResult : UiPart
{
    private const float Width = 800, Height = 392, EarnedHeight = 86;

    /// <summary>
    /// Sets the limit of two sides: Set ignores entries beyond it and hides a row that has no
    /// entry.
    /// </summary>
    private readonly DuelResultRow[] rows = new DuelResultRow[2];
    private WindowFrame frame = null!;
    private BigWord win = null!, lose = null!;
    private Image veil = null!, rays = null!;
    private ResultReward txtAddExp = null!, txtAddDen = null!;
    private ResultPlayer player = null!;
    private Label txtBattlePoint = null!;
    private StackLayout earned = null!;
    private Label unearned = null!;

    private static PvpDuel Duel => CommonModulesInstance.instance.pvpDuel;

    /// <summary>Shows the ranking, best first.</summary>
    public void Set(IReadOnlyList<SPvpGameResultInfo> _ranks, bool hasWon)
    {
        Object.IsShown = true;
        // Sorts a copy, so the caller's list keeps its order. Entries of equal rank stay in the
        // order in which they came.
        SPvpGameResultInfo[] sorted = [.. _ranks.OrderBy(static entry => entry.Rank)];
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Shown(i < sorted.Length);
            if (i < sorted.Length) rows[i].Set(sorted[i], LooksOf(sorted[i].Sn));
        }
        if (Array.Find(sorted, static entry => OtherInfo.IsPlayerSn(entry.Sn)) is { } own) ShowOwn(own);
        // Duels among friends pay nothing, nor do rivals who leave at once.
        unearned.Shown(hasWon && !Duel.IsFriendly && Array.Exists(sorted, static entry => OtherInfo.IsPlayerSn(entry.Sn) && entry is { Exp: 0, Den: 0, Bsp: 0 }));
        // Must follow the line above, since it reads what that has just shown or hidden. A loser
        // who earned nothing still sees the row with its zeros.
        earned.Shown(!Duel.IsFriendly && !unearned.Object.IsShown);
        // A friendly duel has no earnings to show, so the window shrinks from 392 to 306.
        frame.Size(Width, Duel.IsFriendly ? Height - EarnedHeight : Height);
        // A duel without a kind is titled as a ranked one.
        frame.Title.Text = LanguageDataTable.GetSystemLanguage((Duel.live.kind ?? LiveKind.RankedDuel).Name);
        win.Shown(hasWon);
        lose.Shown(!hasWon);
        veil.Shown(!hasWon);
        rays.Shown(hasWon);
        if (hasWon) rays.Object.Spin(24);
        frame.SpringOpen();
    }

    protected override void Build()
    {
        this.AddBlocker(0);
        veil = this.AddBlocker(0.25f).Hidden();
        rays = this.AddImage("rays").Untouchable().At(UIPuzzleResult.Aside, 210).Size(1100, 1100).Opacity(0.4f);
        frame = this.AddWindow("", Width, Height).At(UIPuzzleResult.Aside, -34);
        win = frame.AddPart(new BigWord("word_win")).At(Anchor.Top, 0, 190);
        lose = frame.AddPart(new BigWord("word_lose")).At(Anchor.Top, 0, 190);
        // The rows start at 50 and 132 and are 76 high, so the second ends at 208, just above the
        // earnings at 214. A change to one of these numbers affects the others.
        for (var i = 0; i < rows.Length; i++) rows[i] = frame.AddPart(new DuelResultRow()).Along(Edge.Top, 76, new Margins(34, 50 + 82 * i, 34, 0));
        earned = frame.AddRow(18, Anchor.Center).Along(Edge.Top, 74, new Margins(30, 214, 30, 0));
        unearned = frame.AddLabel("", Styles.Body).Along(Edge.Top, 74, new Margins(30, 214, 30, 0)).Say("duel_walkover");
        txtAddExp = earned.AddPart(new ResultReward(EPresentType.EXP)).Size(230, 74);
        txtAddDen = earned.AddPart(new ResultReward(EPresentType.DEN)).Size(230, 74);
        var battlePoint = earned.AddWell().Untouchable().Size(230, 74);
        battlePoint.AddImage("icon_trophy").Untouchable().At(Anchor.Left, 14, 0).Size(48, 48).Tint(Colour.Parse("#FFD66B"));
        txtBattlePoint = battlePoint.AddLabel("", Styles.Heading).Fill(new Margins(70, 4, 16, 4));
        player = frame.AddPart(new ResultPlayer()).Along(Edge.Bottom, 64, new Margins(40, 0, 40, 30));
        Object.IsShown = false;
    }

    /// <summary>
    /// A negative number is replaced by the first rival's, if one is known: with 42 in the list, -1
    /// gives the looks of 42. With no rival listed, the number is looked up as it is.
    /// </summary>
    private static SAvatarInfo LooksOf(long sn) =>
        OtherInfo.instance.GetDirectOtherInfo(sn < 0 && Duel.dualOtherSnList is [var rival, ..] ? rival : sn).avatar;

    private void ShowOwn(SPvpGameResultInfo own)
    {
        txtAddExp.Set(own.Exp, own.ExpBonus);
        txtAddDen.Set(own.Den, own.DenBonus);
        // The sign is written by hand so that gains carry a plus: -5 becomes "-5", 5 becomes "+5"
        // and 0 becomes "+0".
        txtBattlePoint.Text = own.Bsp < 0 ? "-{0}".With(-own.Bsp) : "+{0}".With(own.Bsp);
        player.Climb(own.Exp + own.ExpBonus);
    }
}
