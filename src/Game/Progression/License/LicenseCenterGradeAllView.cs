/*
 * Lays out one card per reachable grade in a horizontal strip inside a dialog. OnEnter is the way
 * in: it filters the grade table, adds the cards and arrows still lacking, refreshes the cards,
 * scrolls to the player's grade and opens the dialog. Build must have run by then, since it makes
 * the scroll view that OnEnter fills.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>All grades in a row with what each gives, beginning with the player's own.</summary>
public sealed class LicenseCenterGradeAllView : Dialog
{
    private const float Gap = 28, Apart = 400 + Gap;

    private readonly List<GradeCard> cards = [];
    private AGradeMark_UI grade = null!;
    private ScrollView scroll = null!;

    public void OnEnter()
    {
        grade.Set(PlayerInfo.Instance.avatar.GetGrade());
        var rows = GradeDataTable.instance.tableGradeUpgrade.FindAll(static row => PuzzleDataTable.CanReachGrade(row.index));
        // Cards stay from one opening to the next, so a second opening adds none unless more
        // grades have become reachable.
        while (cards.Count < rows.Count)
        {
            var card = scroll.Content.AddPart(new GradeCard("")).At(Anchor.Left, cards.Count * Apart, 0);
            // Each grade is a step up from the one before.
            if (cards.Count > 0) scroll.Content.AddImage("icon_arrow_right").Untouchable().At(Anchor.Left, cards.Count * Apart - 32, 0).Size(40, 40);
            cards.Add(card);
        }
        scroll.Content.Width(rows.Count * Apart - Gap);
        // The first grade has no forerunner and is compared with itself.
        for (var i = 0; i < rows.Count; i++) cards[i].Set(rows[i], i > 0 ? rows[i - 1] : rows[i]);
        GoToMyGrade();
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("license_all", 1080, 576).At(0, -38).OnClose(Close);
        scroll = frame.Content.AddScrollView(isVertical: false, isHorizontal: true).Along(Edge.Top, 372);
        scroll.Content.Height(372);
        var row = frame.AddRow(16, Anchor.Center).Along(Edge.Bottom, 92, new Margins(30, 0, 30, 22));
        grade = row.AddPart(new AGradeMark_UI());
        row.AddSecondary("license_mine").Named("btnMyGrade").Size(230, 78).OnTap(GoToMyGrade);
        row.AddPrimary("UI_CONFIRM").Named("btnCheckl").Size(230, 78).OnTap(Close);
    }

    /// <summary>
    /// Takes the rows to run from grade 1 without holes. Grade 3 stands at 2 * 428 = 856, and the
    /// jump to 828 leaves a gap of 28 to its left.
    /// </summary>
    private void GoToMyGrade() => scroll.JumpTo(new((PlayerInfo.Instance.avatar.GetGrade() - 1) * Apart - Gap, 0));
}
