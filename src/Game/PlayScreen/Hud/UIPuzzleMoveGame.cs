using System.Globalization;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Counts the moves that are left: those of the stage, and beside them those that came on top.</summary>
public sealed class UIPuzzleMoveGame : UiPart
{
    /// <summary>With this many moves left or fewer, the counter warns the player.</summary>
    private const int LastMoves = 5;

    private const float GainDelay = 1.7f;

    private Label moveCntLocText = null!, bonusMoveCntLocText = null!;
    private UiBox bonus = null!;
    private GainText txtAddCound = null!;
    private Particles movedAddFx = null!;
    private int shown = int.MaxValue;

    /// <param name="_add_moves">The moves that the player has on top of the stage's own.</param>
    public void Set(int _add_moves)
    {
        Object.IsShown = true;
        txtAddCound.Clear();
        RefreshMoves(MyPuzzleLevel.instance.moves + _add_moves);
    }

    /// <summary>The extra moves are spent first.</summary>
    public void RefreshMoves(int _mvoes)
    {
        var own = MyPuzzleLevel.instance.moves;
        var extra = Math.Max(0, _mvoes - own);
        bonusMoveCntLocText.Text = $"+{Format(extra)}";
        bonus.Shown(extra > 0);
        moveCntLocText.Text = Format(Math.Min(_mvoes, own));
        moveCntLocText.Tint = _mvoes <= LastMoves ? HudStyles.Alarm : Colour.White;
        if (_mvoes < shown) moveCntLocText.Throb(_mvoes <= LastMoves ? 1.6f : 1.25f);
        shown = _mvoes;
    }

    public void PlayAddMovesFx()
    {
        movedAddFx.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_continue_heart);
        txtAddCound.Object.After(GainDelay, () => txtAddCound.Show(PuzzleManager.instance.additionalMove));
    }

    /// <summary>Tells the play where the beams of the bonus start.</summary>
    public void PlaceSpots() => Looks.Spots.SetBonusBombGenSpot(moveCntLocText.Object.Position);

    public void OnExit()
    {
        txtAddCound.Clear();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.AddImage("hud_moves").Fill().Untouchable();
        moveCntLocText = this.AddNumber(HudStyles.Number, 80, 56).At(0, 5);
        this.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_PUZZLE_MOVES"), HudStyles.Caption).At(0, -24);
        bonus = this.AddImage("panel_counter").At(46, 42).Size(62, 36).Untouchable().Box;
        bonusMoveCntLocText = bonus.AddNumber(Styles.Gold with { Size = 22 }, 54, 32);
        movedAddFx = this.AddSparks(HudSparks.Burst);
        txtAddCound = this.AddPart(new GainText()).At(-96, 0);
    }

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        play.remainedMoves.Subscribe(this, static (moves, counter) => counter.RefreshMoves(moves)).AddTo(this);
        play.state.Where(static state => state == EPuzzleState.Continue).Subscribe(this, static (_, counter) => counter.PlayAddMovesFx()).AddTo(this);
    }

    private static string Format(int count) => count.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
}
