/*
 * Builds a dialog of three equal cards, each with a drawn picture above a line of text. Build
 * prepares everything hidden, Show opens it, and the confirm button closes it. The callback given
 * to the constructor runs on closing, which the lobby uses to point out where the help can be
 * found later.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>Shows a newcomer in three pictures what is new in a battle: lives, the shrinking board and the skills.</summary>
public sealed class BattleRoyalFirstVisit(Action closed) : Dialog
{
    /// <summary>
    /// Cells should stay odd: DrawBoard counts from a middle cell, and an even number would leave
    /// the board lopsided.
    /// </summary>
    private const int Lives = SndBattleRoyalHpState.AllLives, Cells = 5;

    public void Show() => Open();

    protected override void Closed() => closed();

    protected override void Build()
    {
        var frame = AddFrame("battle_first", 1000, 510);
        frame.Title.Box.Parent!.Width = 640;
        var confirm = frame.AddButtonRow().AddPrimary("UI_CONFIRM").Size(260, 80).OnTap(Close);
        Object.Add(new EnterKey(() => confirm));
        DrawLives(AddCard(0, "battle_first_lives"));
        DrawBoard(AddCard(1, "battle_first_board"));
        DrawSkills(AddCard(2, "battle_first_skills"));
        this.Hidden();
    }

    private UiBox AddCard(int place, string text)
    {
        // Each card takes a third of the width: place 1 starts at 1/3 and ends at 2/3.
        var card = Frame.Content.AddWell().Untouchable().Fill(new Rect(place / 3f, 0, 1 / 3f, 1), new Margins(8, 20, 8, 0)).Box;
        card.AddLabel("", Styles.Body with { Size = 22 }).Along(Edge.Bottom, 104, new Margins(14, 0, 14, 8)).Say(text).MinSize = 15;
        // The lower 112 units belong to the text, which is 104 high with a margin of 8 beneath.
        return card.AddBox("Picture").Fill(new Margins(0, 0, 0, 112));
    }

    /// <summary>Draws the lives, one of which is lost.</summary>
    private static void DrawLives(UiBox picture)
    {
        // Subtracting half of the last index centres the row: three hearts would stand at -60, 0
        // and 60. The last one is drawn faint as the lost life.
        for (var i = 0; i < Lives; i++)
            picture.AddImage("icon_heart").Untouchable().At((i - (Lives - 1) / 2f) * 60, 0).Size(58, 58).Tint(Colour.Parse("#FF6A9C")).Opacity(i < Lives - 1 ? 1 : 0.2f);
    }

    /// <summary>Draws the board, whose rim is about to disappear.</summary>
    private static void DrawBoard(UiBox picture)
    {
        const float side = 26;
        for (var cell = 0; cell < Cells * Cells; cell++)
        {
            // Turns the running number into steps from the middle: with 5 cells a side, cell 0 is
            // (-2, -2), cell 12 is (0, 0) and cell 24 is (2, 2).
            var (x, y) = (cell % Cells - Cells / 2, cell / Cells - Cells / 2);
            // The larger of the two distances is 2 on the outermost ring, which makes 16 of the 25
            // cells the rim.
            var isRim = Math.Max(Math.Abs(x), Math.Abs(y)) == Cells / 2;
            picture.AddFill(Colour.Parse(isRim ? "#FF4A6A" : "#8C7BFF")).Untouchable().At(x * side, y * side).Size(side - 3, side - 3).Opacity(isRim ? 0.45f : 1);
        }
        picture.AddImage("icon_clock").Untouchable().At(66, -50).Size(58, 58);
    }

    private static void DrawSkills(UiBox picture)
    {
        foreach (var skill in Enum.GetValues<ERoyalSkillType>())
        {
            // The place follows from the number of the enum value: 1 stands at -92, 2 in the
            // middle, 3 at 92. Renumbering or adding skills moves the row.
            var button = picture.AddImage("button_secondary").Untouchable().At(((int)skill - 2) * 92, 0).Size(86, 104);
            button.AddImage(UIRoyalSkill.SignOf(skill)).Untouchable().At(0, 17).Size(54, 54);
            button.AddLabel("X2", HudStyles.Number with { Size = 20 }).At(0, -25).Size(50, 26);
        }
    }
}
