using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The films in which two who dance against each other meet, with their names.</summary>
public sealed class VersusFilm : MeetingFilm
{
    /// <summary>In seconds: the knock-out stands still from here on, until the result covers it.</summary>
    private const float Freeze = 4.15f;

    /// <summary>And here the call and the loser make way for the result.</summary>
    private const float Silence = 6.2f;

    private Label txtPlayerNickname = null!, txtNpcNickname = null!;
    private bool isKo;

    /// <summary>Makes a film ready. Its performers are those that the play has loaded.</summary>
    public void Load(EPuzzleVideoType type)
    {
        isKo = type == EPuzzleVideoType.KO;
        if (!Use(isKo ? EPuzzleFxType.BattleKo : EPuzzleFxType.BattleIntro)) return;
        txtPlayerNickname.Text = PlayerInfo.Instance.avatar.GetNickname();
        txtNpcNickname.Text = Loader!.otherNickname;
        Depth = isKo ? EndDepth : IntroDepth;
    }

    public override void Play(Action callback)
    {
        base.Play(callback);
        if (!isKo || !timeline.IsPlaying) return;
        Object.After(Freeze, timeline.Pause);
        Object.After(Silence, () =>
        {
            Signs.Object.IsShown = false;
            // The result's window would cut the loser in half.
            Loader?.DismissOther();
        });
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        txtPlayerNickname = AddName("Name_1");
        txtNpcNickname = AddName("Name_2");
        AddWord("Versus", "word_vs", 1.6f, 40);
        AddWord("Ko", "word_ko", 1.5f, 40);
    }
}
