using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>The end of a play: the last look at the board, and the change to the stage.</summary>
public partial class UIPuzzleCommonHud
{
    /// <summary>How long everybody sees the board on which the play has ended.</summary>
    private const float LastLookSeconds = 0.8f;

    private Shout timeUp = null!;

    /// <summary>Announces that time is up, before any praise for what the last blocks bring.</summary>
    public void CallTimeUp()
    {
        announcer.Hush();
        announcer.Call(timeUp);
    }

    public void TakeSkillAway() => skillHud.Hidden();

    /// <summary>Fades from the board to the stage, when the last call over the board has been read.</summary>
    /// <param name="turn">Puts the stage in the board's place.</param>
    public void LeaveBoard(Action turn) => this.Stay.WhenLeft(Start(Leave(turn)).Stop);

    private IEnumerator<Wait> Leave(Action turn)
    {
        yield return Wait.Seconds(LastLookSeconds);
        yield return Wait.Until(() => !timeUp.Object.IsShown);
        CommonUIInstance.instance.SetFadeInOut(true, this.Stay.Then(() =>
        {
            turn();
            CommonUIInstance.instance.SetFadeInOut(false);
        }));
    }
}
