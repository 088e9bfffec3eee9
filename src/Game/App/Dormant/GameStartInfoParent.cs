/*
 * Fills a panel about one stage: its title, its best players and the skill for the play. Set
 * writes the title at once, then asks for the players' profiles, and the rows are filled when that
 * answer comes. The field shown holds the latest stage, against which a late answer is checked.
 * SetPerfomance is called apart from Set, and a tap on the skill goes to main.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;

namespace GameLib.App;

/// <summary>The facts about the chosen stage: its best players, and the skill that goes into the play.</summary>
public abstract class GameStartInfoParent : UiPart
{
    private const int Rows = 5;

    private readonly GameStartInfoRank[] ranks = new GameStartInfoRank[Rows];
    private Label txtStage = null!, skillNone = null!;
    private SkillSummary skillinfo = null!;
    private int shown;

    public required LegacyGameStartMain main { get; init; }

    /// <summary>Shows a stage, whose level must be loaded already.</summary>
    public virtual void Set(int _chapter, int _stage)
    {
        shown = _stage;
        Object.IsShown = true;
        txtStage.Text = "STAGE {0}".With(_stage);
        var record = PlayerInfo.Instance.puzzle.GetStageInfo(_chapter, _stage);
        // The ranking is read and the profiles are asked for only when the record's stage number
        // is not 0.
        if (record.stage == 0) return;
        var best = GameStartRankerViewer.Ranking(record.ranks);
        OtherInfo.instance.GetOtherInfo([.. best.Select(static rank => rank.sn)], others =>
        {
            // The answer may come when another stage is chosen.
            if (!IsAlive || shown != _stage) return;
            // Profiles are matched by sn, so their order in the answer does not matter. A player
            // without one gets a default avatar, and the row then shows the score without a
            // picture.
            for (var i = 0; i < Rows; i++) ranks[i].Set(others.Find(other => other.sn == best[i].sn)?.avatar ?? default, best[i].score);
        });
    }

    public void SetPerfomance(int _skill_idx)
    {
        skillinfo.Set(_skill_idx);
        // Index 0 means that no skill is chosen, and only then is the hint shown.
        skillNone.Shown(_skill_idx == 0);
    }

    protected override void Build()
    {
        this.Size(400, 600).AddImage("panel_card").Fill();
        txtStage = this.AddLabel("", Styles.Title).Along(Edge.Top, 60, new Margins(20, 8, 20, 0));
        var column = this.AddColumn(4).Along(Edge.Bottom, 284, new Margins(20, 0, 20, 94));
        for (var i = 0; i < Rows; i++) ranks[i] = column.AddPart(new GameStartInfoRank());
        var skill = this.AddButton().Along(Edge.Bottom, 76, new Margins(16, 0, 16, 12)).OnTap(main.SetPopup);
        skill.Named("btnPerfomance");
        skillNone = skill.AddLabel("", Styles.Small).Fill().Say("start_no_skill");
        skillinfo = skill.AddPart(new SkillSummary()).Fill(new Margins(-30, 0, -30, 0)).Scale(0.84f);
    }
}
