namespace GameLib.Tests;

public sealed class StageStartTests : GameFixture
{
    /// <summary>Green charges the second skill, and the diamond has none.</summary>
    [Fact]
    public void WhoChoosesASkillThatTheStageCantChargeIsTold()
    {
        const int diamond = 56, withoutGreen = 201, withRed = 101;
        var window = CommonUIInstance.instance.gameStart;
        PlayerInfo.Instance.puzzle.skillIdx = withoutGreen;
        window.Set(diamond, 0, EChallengeRule.None);
        Assert.True(IsTold());
        window.selectPerfomance = withRed;
        Assert.False(IsTold());
        window.selectPerfomance = withoutGreen;
        Assert.True(IsTold());
        window.Set(diamond - 1, 0, EChallengeRule.None);
        Assert.False(IsTold());

        bool IsTold()
        {
            var labels = new List<Label>();
            window.Object.GetAllBelow(labels);
            return labels.Exists(static label => label.Object.IsVisible && label.Text == LanguageDataTable.GetUILanguage("stage_skill_idle"));
        }
    }
}
