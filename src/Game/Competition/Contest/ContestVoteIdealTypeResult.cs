using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The first three of a contest of ideal types.</summary>
public sealed class ContestVoteIdealTypeResult : UiPart
{
    /// <summary>The champion in the middle, the others at the sides.</summary>
    private static readonly (float X, float Height)[] stands = [(0, 528), (-410, 460), (410, 460)];

    private readonly List<ContestVoteIdealTypeResultParticipant> avatars = [];
    private Action? sent;
    private ContestHint explain = null!;

    /// <summary>Sends the verdict, wherever it is touched.</summary>
    public Button btnScreen { get; private set; } = null!;

    /// <param name="_entries">Best first.</param>
    /// <param name="_send">Runs when the screen is touched; null when that does nothing.</param>
    /// <param name="_explain">The text that says what a touch does.</param>
    public void Set(List<SContestEntry> _entries, Action? _send, string _explain = "contest_send_vote")
    {
        Object.IsShown = true;
        sent = _send;
        btnScreen.Shown(_send != null);
        explain.Set(_explain);
        explain.Shown(_send != null);
        for (var i = 0; i < avatars.Count; i++)
        {
            avatars[i].Shown(i < _entries.Count);
            if (i < _entries.Count) avatars[i].Set(_entries[i], i + 1);
        }
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_result);
    }

    protected override void Build()
    {
        foreach (var (x, height) in stands)
        {
            var dancer = this.AddPart(new ContestVoteIdealTypeResultParticipant { Touched = () => btnScreen.Click() });
            avatars.Add(dancer.At(Anchor.Bottom, x, 70).Size(390, height));
        }
        // Behind the dancers, who have buttons of their own.
        btnScreen = this.AddButton().Fill(new Margins(-40, -100, -40, -20)).OnTap(() =>
        {
            btnScreen.Hidden();
            sent?.Invoke();
        }, rest: 30);
        btnScreen.IsSpringy = false;
        btnScreen.Object.SiblingIndex = 0;
        explain = this.AddPart(new ContestHint());
    }
}
