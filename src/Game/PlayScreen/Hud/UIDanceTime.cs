using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Calls dance time out over the board, and says beside it what the cards were worth.</summary>
public sealed class UIDanceTime : UiPart
{
    private Shout call = null!;
    private GainText bonus = null!;

    /// <param name="board">Where it is called out.</param>
    public UIDanceTime CallingFrom(IUi board)
    {
        call = board.AddPart(new Shout("word_dance_time", 0.9f, "note"));
        return this;
    }

    /// <summary>It stays below the dancer's own bonus, which stands at the screen's upper edge.</summary>
    protected override void Build() => bonus = this.AddPart(new GainText()).At(0, 72);

    protected override void OnStart() => PuzzleManager.instance.danceActuator_.ObserveDanceTime().Where(static isOn => isOn).Subscribe(this, static (_, hud) =>
    {
        hud.call.Hidden().Shown(true);
        hud.bonus.Show(PuzzleManager.instance.danceActuator_.CalcDanceTimeBonusScore());
    }).AddTo(this);
}
