using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Calls dance time out over the board, and says beside it what the cards were worth.</summary>
public sealed class UIDanceTime : UiPart
{
    private Announcer announcer = null!;
    private Shout call = null!;
    private GainText bonus = null!;

    /// <param name="announcer">Calls the words out.</param>
    /// <param name="board">The place where the words are shown.</param>
    public UIDanceTime CalledBy(Announcer announcer, IUi board)
    {
        this.announcer = announcer;
        call = board.AddPart(new Shout("word_dance_time", 0.9f, "note"));
        return this;
    }

    protected override void Build() => bonus = this.AddPart(new GainText());

    protected override void OnStart() => PuzzleManager.instance.danceActuator_.ObserveDanceTime().Where(static isOn => isOn).Subscribe(this, static (_, hud) =>
    {
        hud.announcer.Call(hud.call);
        hud.bonus.Show(PuzzleManager.instance.danceActuator_.CalcDanceTimeBonusScore());
    }).AddTo(this);
}
