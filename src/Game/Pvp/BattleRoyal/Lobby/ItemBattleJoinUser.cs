/*
 * Fills one row of the list of players who wait for a battle. Build lays out the row, and
 * ScrollCellIndex then gives it the player at an index of the shared battleRoyalJoinUserArray.
 * Profile, grade and name are set at once, while wins and KOs come later from a request to the
 * server.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A player who waits for a battle.</summary>
public sealed class ItemBattleJoinUser : UiPart
{
    public const float Height = 64;

    private SimpleProfileGenerator face = null!;
    private AGradeMark_UI grade = null!;
    private Label txtLv = null!, txtNick = null!, txtFirstCount = null!, txtKoCount = null!;
    /// <summary>
    /// The player whose record this row shows or has asked for. It spares a second request and
    /// tells late answers apart.
    /// </summary>
    private long sn_;

    public void ScrollCellIndex(int _idx)
    {
        var players = CommonModulesInstance.instance.pvpBattleRoyal.battleRoyalJoinUserArray;
        // The list may be shorter than the index asked for; the row then keeps what it shows.
        if (_idx >= players.Count) return;
        var who = OtherInfo.instance.GetDirectOtherInfo(players[_idx]).avatar;
        txtLv.Text = "LV.{0}".With(LevelDataTable.GetUserLevelFromExp(who.exp));
        face.SetProfile(who);
        grade.Set(who.grade);
        txtNick.Text = who.nick;
        // All rows are set again whenever somebody joins, but a player's record is fetched only once.
        if (sn_ == players[_idx]) return;
        // The local copy stays with this request, while sn_ moves on if the row gets another
        // player.
        var shown = sn_ = players[_idx];
        // Shows 0 for both counts, so the former player's numbers don't stay while the answer is
        // awaited.
        ShowRecord(default);
        NetHelper.GetOtherDetailInfo(shown, detail =>
        {
            if (IsAlive && sn_ == shown) ShowRecord(detail.brRecord);
        });
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        face = this.AddPart(new SimpleProfileGenerator()).At(Anchor.Left, 6, 0).Size(54, 54);
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.Left, 36, -12).Scale(0.36f);
        txtNick = this.AddLabel("", Styles.Body with { Size = 22 }, Anchor.Left).Along(Edge.Top, 32, new Margins(98, 4, 12, 0)).AsName();
        txtLv = this.AddLabel("", Styles.Small with { Size = 18 }, Anchor.Left).At(Anchor.BottomLeft, 98, 4).Size(68, 26);
        AddCount(-78, 22, out txtFirstCount).AddImage("icon_crown").Untouchable().Size(22, 22).Tint(Colour.Parse("#FFD66B"));
        AddCount(-10, 28, out txtKoCount).AddLabel("KO", Styles.Small with { Size = 18, Colour = Colour.Parse("#FF9A66") }).Fill();

        // Returns the place of the sign before the number.
        UiBox AddCount(float x, float signWidth, out Label text)
        {
            // The box is 34 wider than its sign and the text starts 3 after it, which leaves 31
            // for either number: 56 - 25 for the crown, 62 - 31 for KO.
            var count = this.AddBox("Count").At(Anchor.BottomRight, x, 4).Size(signWidth + 34, 26);
            text = count.AddLabel("", Styles.Small with { Size = 18 }, Anchor.Left).Fill(new Margins(signWidth + 3, 0, 0, 0));
            text.MinSize = 10;
            return count.AddBox("Sign").Along(Edge.Left, signWidth);
        }
    }

    private void ShowRecord(SBattleRoyalRecord record)
    {
        txtFirstCount.Text = "{0}".With(record.win);
        txtKoCount.Text = "{0}".With(record.ko);
    }
}
