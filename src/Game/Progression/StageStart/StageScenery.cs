using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Progression;

/// <summary>A picture of the place where a stage is danced, cut to the size of the part.</summary>
public sealed class StageScenery : UiPart
{
    private static readonly Dictionary<EPuzzleWorldType, string> pictures = new()
    {
        [EPuzzleWorldType.License] = "theatre",
        [EPuzzleWorldType.BasketBall] = "street",
        [EPuzzleWorldType.ShowStage] = "stage",
        [EPuzzleWorldType.CocoBeach] = "beach",
        [EPuzzleWorldType.Club] = "club",
        [EPuzzleWorldType.BattleRoyal] = "arena",
        [EPuzzleWorldType.MonashPark] = "park",
        [EPuzzleWorldType.StarSquare] = "square",
        [EPuzzleWorldType.MasterChallenge] = "stage",
    };

    private Image picture = null!;

    /// <summary>Less than 1 lets the ground shine through, for a place that can't be entered yet.</summary>
    public float Opacity
    {
        set => picture.Opacity(value);
    }

    /// <summary>Whether the place is shown as a small, bright photograph, and not as a background.</summary>
    public bool IsPhotograph { get; init; }

    public void Set(int stage)
    {
        var world = PuzzleDataTable.GetCurrStageWorldType(stage);
        var place = world > 0 ? (EPuzzleWorldType)(world + 1) : EPuzzleWorldType.Training;
        picture.Picture = ResourcesLoader.GetStoryBackground((IsPhotograph ? "photo_" : "bg_story_") + pictures.GetValueOrDefault(place, "studio"));
    }

    /// <summary>Darkens the picture, so that text can be read on it.</summary>
    public StageScenery Dimmed()
    {
        picture.Tint(new Vector4(0.75f, 0.75f, 0.75f, 1));
        return this;
    }

    protected override void Build()
    {
        Object.Add(new ClipBox { Shape = World.Single<Skin>().Picture("shape_soft") });
        picture = this.AddImage(null, "Scenery").Untouchable().Fill();
        picture.Covers = true;
    }
}
