/*
 * Gives the player a partly finished first chapter, then shows the start panel for its stages and,
 * once that is hidden, the one for a license stage. Empty steps with a condition wait for what the
 * panels set up by themselves.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The smaller panels in which a stage is chosen and begun.</summary>
public sealed class SmallStartsScene : TestScene
{
    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", grade = 2 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        var ids = PuzzleDataTable.GetPuzzleChapterStageInfo(1);
        // Three stars count for each stage of the chapter. The first three stages get 3, 2 and 0
        // stars with 90000, 90000 and 0 points.
        player.puzzle.chapterInfoContainer[1] = new SChapters
        {
            chapter = 1,
            maxStar = ids.Length * 3,
            stages = [.. ids.Take(3).Select(static (stage, at) => new SPuzzleStage { stage = stage, star = at == 2 ? 0 : 3 - at, score = at == 2 ? 0 : 90000 })],
        };
        var canvas = new SceneObject("Starts").Add(new Canvas());
        var panel = canvas.AddPart(new LegacyGameStartMain()).Fill().Hidden();
        var license = canvas.AddPart(new LegacyLicenseCenterPuzzleStart()).Fill().Hidden();
        Step("a chapter", panel.Set);
        // ids[2] is the stage without a star, so the panel must have picked it unasked; the
        // chapter needs three stages for this.
        Step("with its stages", static () => { }, () => panel.selectStage == ids[2]);
        Step("a skill", panel.SetPopup);
        Step("is chosen", static () => EscapeManager.instance.EscapePop());
        Step("a license stage", () =>
        {
            panel.Hidden();
            license.Set(3, 1, 3);
        });
        Step("can begin", static () => { }, () => license.Object.IsVisible && MyPuzzleLevel.instance.missionValue > 0);
    }
}
