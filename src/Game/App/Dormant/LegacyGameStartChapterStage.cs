/*
 * Shows one stage on the trail and reports a tap on it through Select. The part is reused for
 * other stages: Set gives it a new number, place and state, and RefreshChoise then lights the glow
 * if it is the chosen one.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Progression;

namespace GameLib.App;

/// <summary>A stage that can be chosen, with its number and stars.</summary>
public sealed class LegacyGameStartChapterStage : UiPart
{
    private Image face = null!, choise = null!;
    private Label txtStage = null!;
    private StarRow stars = null!;

    public required Action<int> Select { get; init; }

    public int stage { get; private set; }

    public void Set(int _stage, int _now_stage, float _x, float _y, int _star)
    {
        stage = _stage;
        this.Shown(true).At(_x, _y);
        txtStage.Text = _stage.ToString(CultureInfo.InvariantCulture);
        // If the player has reached stage 12, stage 13 is locked, 12 is open and 11 is won. Stars
        // are hidden on the locked one.
        face.Picture = World.Single<Skin>().Picture(_stage > _now_stage ? "map_stage_locked" : _stage == _now_stage ? "map_stage_open" : "map_stage_won");
        stars.Shown(_stage <= _now_stage).Lit = _star;
    }

    public void RefreshChoise(int _selected_stage) => choise.Shown(_selected_stage == stage);

    protected override void Build()
    {
        this.Size(110, 68);
        choise = this.AddImage("glow").Untouchable().Size(200, 150).Tint(Colour.Parse("#FFE48A"));
        // The number is read at the time of the tap, so a reused part reports its current stage.
        var button = this.AddButton().Fill().OnTap(() => Select(stage));
        face = button.AddImage("map_stage_open").Untouchable().Fill();
        txtStage = button.AddLabel("", Styles.Title with { Size = 24 }).At(0, 5).Size(70, 34);
        stars = button.AddPart(new StarRow("star_small_on", "star_small_off", 22)).At(Anchor.Bottom, 0, -12);
    }
}
