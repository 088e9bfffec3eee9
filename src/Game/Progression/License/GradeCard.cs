/*
 * Shows one grade as a card with its mark and four rows, for score, den, moves and skill. Build
 * lays out the rows, and Set fills them by comparing the grade with an earlier one, where a gain
 * gets a green text and an arrow. The row numbers 0 to 3 in Set follow the order of the names in
 * Build, so the two must change together.
 */
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>A grade with all that it gives in a play. What is more than before shines green.</summary>
public sealed class GradeCard(string caption) : UiPart
{
    /// <summary>
    /// Levels 1 to 5 are shown by the name or icon of a skill, later ones by a number. That number
    /// starts at 2, since five skills at their first strength come before it: level 6 reads LV.2
    /// and level 7 reads LV.3.
    /// </summary>
    private const int LastNewSkill = 5;

    private static readonly TextStyle value = Styles.Heading with { Size = 26 };

    private readonly Label[] values = new Label[4];
    private readonly Image[] rises = new Image[4];
    private AGradeMark_UI mark = null!;
    private Image skill = null!;

    /// <summary>
    /// Only a strict rise counts as a gain, so passing the same grade twice gives a card without
    /// green.
    /// </summary>
    public void Set(in SGradeUpgrade grade, in SGradeUpgrade before)
    {
        mark.Set(grade.index);
        Show(0, TextOf(grade.incScore, "{0}%"), before.incScore < grade.incScore);
        Show(1, TextOf(grade.incDen, "{0}%"), before.incDen < grade.incDen);
        Show(2, TextOf(grade.addMoves, LanguageDataTable.GetSystemLanguage("SYS_TEXT_AFTER_ADD_MVOVES_SECONDS")), before.addMoves < grade.addMoves);
        var hasMore = before.skillLv < grade.skillLv;
        Show(3, TextOfSkill(grade.skillLv, hasMore), hasMore);
        skill.Shown(grade.skillLv is >= 1 and <= LastNewSkill);
        // Slots count from 0, so level 1 takes slot 0. Hidden icons are skipped, because level 0
        // would give slot -1.
        if (skill.Object.IsShown) skill.Picture = UIIconHelper.instance.GetPerfomanceSkillIcon((EPerfomanceSkillSlot)(grade.skillLv - 1), true);
    }

    protected override void Build()
    {
        this.Size(400, 356).AddImage("panel_card").Fill();
        // The mark moves aside for a caption and stands in the middle when there is none.
        mark = this.AddPart(new AGradeMark_UI()).At(Anchor.Top, caption.Length > 0 ? -110 : 0, -10).Scale(1.15f);
        this.AddLabel("", Styles.Gold).At(Anchor.Top, 56, -38).Size(220, 46).Say(caption);
        var column = this.AddColumn(6).Along(Edge.Bottom, 226, new Margins(22, 0, 22, 14));
        string[] names = ["license_score", "license_den", "license_moves", "license_skill"];
        for (var i = 0; i < names.Length; i++)
        {
            var row = column.AddWell().Untouchable().Size(356, 50);
            row.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).At(Anchor.Left, 16, 0).Size(106, 40).Say(names[i]).MinSize = 12;
            // The skill row has a narrower text, 120 instead of 196, which leaves room for the
            // icon.
            values[i] = row.AddLabel("", value, Anchor.Right).At(Anchor.Right, -44, 0).Size(i == names.Length - 1 ? 120 : 196, 42);
            values[i].MinSize = 14;
            rises[i] = row.AddImage("icon_arrow_up").Untouchable().At(Anchor.Right, -10, 0).Size(30, 30).Tint(Colour.Parse("#9CFF60"));
            if (i == names.Length - 1) skill = row.AddImage(null, "Skill").Untouchable().At(-16, 0).Size(48, 48);
        }
        skill.KeepsShape = true;
    }

    /// <summary>
    /// The format gets the amount as {0} and its worth in seconds as {1}. The percent format uses
    /// only the first, so 15 gives "+15%", and 0 gives "-".
    /// </summary>
    private static string TextOf(int gift, string format) => gift == 0 ? "-" : "+" + format.With(gift, gift * PuzzleManager.SecondsPerMove);

    /// <summary>The first levels each bring a skill, the later ones make all of them stronger.</summary>
    private static string TextOfSkill(int level, bool isNew) => level switch
    {
        0 => "-",
        > LastNewSkill => "LV.{0}".With(level - LastNewSkill + 1),
        _ => LanguageDataTable.GetUILanguage(isNew ? "license_skill_new" : $"puzzle_skill_name_{level}"),
    };

    private void Show(int row, string text, bool isMore)
    {
        values[row].Text = text;
        // The plain style is set as well, so that a card filled again loses its green.
        values[row].Style = isMore ? value with { Colour = Colour.Parse("#9CFF60") } : value;
        rises[row].Shown(isMore);
    }
}
