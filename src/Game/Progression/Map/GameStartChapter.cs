/*
 * Lays out one chapter's stages and the trail between them, from the puzzle tables and the
 * player's record. The controller calls Set with a chapter number, and SetStage then fills the
 * places, which are kept and reused from chapter to chapter. The places read the controller's
 * lastStage and lastClearStage through this part, so those must be up to date before Set.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>A chapter: its stages from the first to the rival's at the end, joined by a trail of light.</summary>
public class GameStartChapter : UiPart
{
    private readonly List<GameStartChapterStage> stages = [];
    private GameStartStageLine line = null!;

    public required GameStartChapterController controller { get; init; }

    public int mChapter { get; private set; }

    /// <summary>The places of the present chapter's stages, the rival's last.</summary>
    protected IReadOnlyList<GameStartChapterStage> Nodes => stages;

    public void Set(int _chapter)
    {
        // Stored before SetStage, which reads it, as does each place when it picks the floor of a
        // won stage.
        mChapter = _chapter;
        SetStage();
    }

    public void OnAdsFinishedTimer()
    {
        foreach (var node in stages) node.OnAdsFinishedTimer();
    }

    public GameStartChapterStage? Find(int stage) => stages.Find(node => node.stage == stage);

    protected virtual void SetStage()
    {
        var ids = PuzzleDataTable.GetPuzzleChapterStageInfo(mChapter);
        var places = PuzzleDataTable.GetPuzzleStagePos(mChapter);
        line.Init(ChapterLook.Of(mChapter).Trail);
        while (stages.Count < ids.Length) stages.Add(this.AddPart(new GameStartChapterStage { chapter = this }));
        // Places are only ever added. After a chapter of 12 stages, one of 10 leaves two spare at
        // the end.
        for (var i = 0; i < stages.Count; i++)
        {
            stages[i].Shown(i < ids.Length);
            if (i >= ids.Length)
            {
                // Sets the spare's stage to 0, so that Find doesn't return it for a stage of the
                // former chapter.
                stages[i].OnExit();
                continue;
            }
            var place = i < places.Length ? places[i] : Vector2.Zero;
            stages[i].At(place.X, place.Y);
            stages[i].Set(ids[i], PlayerInfo.Instance.puzzle.GetStageInfo(mChapter, ids[i]).star, i == ids.Length - 1);
            line.Stand(place);
            // The piece of trail belongs to the stage it leads to: with lastStage 7, the piece
            // from 6 to 7 counts as reached, and the one from 7 to 8 doesn't.
            if (i > 0) line.Set(places[i - 1], place, ids[i] <= controller.lastStage);
        }
    }

    protected override void Build() => line = this.AddPart(new GameStartStageLine()).Fill();
}
