/*
 * Follows the dance time that the puzzle's actuator reports, from OnStart on. Show brings up the
 * rays and notes, plays the sound, calls out the beginning and displays the bonus; at the end it
 * hides the rays and notes and stops the turning.
 */
using R3;

namespace GameLib;

/// <summary>Dance time around the dancer: the call, what it is worth, and notes that rise for as long as it lasts.</summary>
public sealed class UIDanceTime : UiPart
{
    private static readonly ParticleRecipe notes = new()
    {
        Kind = ParticleKind.Loop,
        Texture = "note",
        Count = 16,
        Life = 2.2f,
        Variety = 0.4f,
        Speed = 190,
        Radius = 170,
        Size = 44,
        EndSize = 18,
        Turn = 60,
        Colour = Colour.Parse("#FFE48A"),
        EndColour = Colour.Parse("#FF5FA200"),
        IsLooping = true,
    };

    private UiBox show = null!;
    private Shout call = null!;
    private Image rays = null!;
    private GainText bonus = null!;

    /// <param name="board">Where the beginning is called out.</param>
    public UIDanceTime CallingFrom(IUi board)
    {
        // Needed before the first dance time, since Show uses this without a null check.
        call = board.AddPart(new Shout("word_dance_time", 0.9f, "note"));
        return this;
    }

    protected override void Build()
    {
        show = this.AddBox("Show").Hidden();
        rays = show.AddImage("rays").Untouchable().Size(640, 640).Opacity(0.32f);
        show.AddSparks(notes, true);
        // Added beside the show box, not in it, so hiding that box leaves the bonus alone.
        bonus = this.AddPart(new GainText()).At(0, 150);
    }

    protected override void OnStart() =>
        PuzzleManager.instance.danceActuator_.ObserveDanceTime().Subscribe(this, static (isOn, hud) => hud.Show(isOn)).AddTo(this);

    private void Show(bool isOn)
    {
        show.Shown(isOn);
        // Stops a turn still running, so that two never set the angle at once.
        rays.Object.CancelTweens();
        if (!isOn) return;
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_block_dance);
        // Hidden first, so that a call still on screen counts as newly shown.
        call.Hidden().Shown(true);
        bonus.Show(PuzzleManager.instance.danceActuator_.CalcDanceTimeBonusScore());
        rays.Object.Vary(0, 90, DanceActuator.Seconds, angle => rays.Object.Angle = angle);
    }
}
