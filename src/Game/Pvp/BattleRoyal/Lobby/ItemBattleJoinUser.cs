namespace GameLib;

/// <summary>Somebody who waits for a battle.</summary>
public sealed class ItemBattleJoinUser : UiPart
{
    public const float Height = 54;

    private AGradeMark_UI grade = null!;
    private Label txtLv = null!, txtNick = null!;

    public void ScrollCellIndex(int _idx)
    {
        var players = CommonModulesInstance.instance.pvpBattleRoyal.battleRoyalJoinUserArray;
        if (_idx >= players.Count) return;
        var who = OtherInfo.instance.GetDirectOtherInfo(players[_idx]).avatar;
        txtLv.Text = "LV.{0}".With(LevelDataTable.GetUserLevelFromExp(who.exp));
        grade.Set(who.grade);
        txtNick.Text = who.nick;
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.Left, 4, 0).Scale(0.42f);
        txtNick = this.AddLabel("", Styles.Body with { Size = 23 }, Anchor.Left).Fill(new Margins(72, 2, 96, 4));
        txtNick.MinSize = 13;
        txtLv = this.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Right).At(Anchor.Right, -14, 0).Size(84, 36);
    }
}
