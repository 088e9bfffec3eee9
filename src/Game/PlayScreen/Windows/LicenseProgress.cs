using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The stages on the way to a grade in a row: which are won, and which comes next.</summary>
public sealed class LicenseProgress : UiPart
{
    private readonly List<LicenseCenterStageChar> stageChars = [];
    private StackLayout row = null!;

    /// <summary>How many stages lead to a grade.</summary>
    public static int Length(int grade) => GameDataTable.ConvertStringToIntArray(GradeDataTable.GetUserGradeUpInfo(grade).gstageSet).Sum();

    /// <param name="grade">The grade that the player works for.</param>
    /// <param name="current">The next stage to win.</param>
    public void Set(int grade, int current)
    {
        var stages = Length(grade);
        while (stageChars.Count < stages) stageChars.Add(row.AddPart(new LicenseCenterStageChar()));
        for (var i = 0; i < stageChars.Count; i++) stageChars[i].Shown(i < stages).Set(i + 1, current);
    }

    protected override void Build() => row = this.AddRow(10, Anchor.Center).Fill();
}
