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
    private Action? touched;
    private ContestHint explain = null!;
    private Button send = null!;

    public Button btnScreen { get; private set; } = null!;

    /// <param name="_entries">Best first.</param>
    /// <param name="_touched">Called when the screen is touched; null when that does nothing.</param>
    /// <param name="_is_own">Whether they are the player's own choice, shown with medals; otherwise they are everybody's.</param>
    public void Set(List<SContestEntry> _entries, Action? _touched, bool _is_own)
    {
        Object.IsShown = true;
        touched = _touched;
        btnScreen.Shown(_touched != null);
        explain.Shown(!_is_own);
        send.Shown(_is_own);
        for (var i = 0; i < avatars.Count; i++)
        {
            avatars[i].Shown(i < _entries.Count);
            if (i < _entries.Count) avatars[i].Set(_entries[i], i + 1, _is_own);
        }
        if (_touched == null) return;
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_firework);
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
            touched?.Invoke();
        }, rest: 30);
        btnScreen.IsSpringy = false;
        btnScreen.Object.SiblingIndex = 0;
        send = btnScreen.AddPrimary("UI_CONFIRM").Named("Send").At(Anchor.Top, 0, -24).Size(230, 64).OnTap(() => btnScreen.Click());
        explain = this.AddPart(new ContestHint());
        explain.Set("contest_refresh");
    }
}
