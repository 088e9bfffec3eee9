namespace GameLib;

/// <summary>The films in which two who dance against each other meet, over the whole window, with their names.</summary>
public sealed class VersusFilm : Component
{
    /// <summary>The intro covers everything; the knock-out lies below the result.</summary>
    private const float IntroDepth = 80, KoDepth = -0.5f;

    /// <summary>In seconds: the knock-out stands still from here on, until the result covers it.</summary>
    private const float Freeze = 4.15f;

    /// <summary>And here the call makes way for the result.</summary>
    private const float Silence = 6.2f;

    private FilmSet set = null!;
    private Canvas signs = null!;
    private Label txtPlayerNickname = null!, txtNpcNickname = null!;
    private Action? puzzleVideoCallback_;
    private bool isKo;

    private static PuzzleFxLoader? Loader => PuzzlePresenterController.instance.fxLoder;

    public TimelinePlayer timeline => set.Film;

    /// <summary>Makes a film ready. Its performers are those that the play has loaded.</summary>
    public void Load(EPuzzleVideoType type)
    {
        Hide();
        var film = Loader?.GetTimeline(type == EPuzzleVideoType.Intro ? EPuzzleFxType.BattleIntro : EPuzzleFxType.BattleKo);
        timeline.Timeline = film;
        if (film == null) return;
        Loader!.Cast(timeline);
        foreach (var sign in signs.Object.Children)
        {
            // Each film shows some of them only.
            sign.IsShown = film.Tracks.Any(track => track.Name == sign.Name);
            timeline.Bind(sign.Name, sign);
        }
        txtPlayerNickname.Text = PlayerInfo.Instance.avatar.GetNickname();
        txtNpcNickname.Text = Loader.otherNickname;
        isKo = type == EPuzzleVideoType.KO;
        set.Eye.Depth = isKo ? KoDepth : IntroDepth;
    }

    /// <param name="callback">Runs once, when the film is over; at once when there is none.</param>
    public void Play(Action callback)
    {
        if (timeline.Timeline == null)
        {
            callback();
            return;
        }
        puzzleVideoCallback_ = callback;
        Loader!.SetAvatarPivotActive(true);
        set.Object.IsShown = signs.Object.IsShown = true;
        PuzzleWorld.instance.IsSeen = false;
        timeline.Play();
        if (!isKo) return;
        Object.After(Freeze, timeline.Pause);
        Object.After(Silence, () => signs.Object.IsShown = false);
    }

    /// <summary>Ends whatever is shown, without telling anybody.</summary>
    public void Hide()
    {
        Object.CancelTweens();
        puzzleVideoCallback_ = null;
        timeline.Stop();
        timeline.Timeline = null;
    }

    protected override void OnAttach()
    {
        set = new SceneObject("VersusSet", null, false).Add(new FilmSet { Model = "set_versus", CameraDepth = IntroDepth });
        timeline.OnStop(End);
        signs = new SceneObject("VersusSigns", null, false).Add(new Canvas());
        txtPlayerNickname = AddName("Name_1");
        txtNpcNickname = AddName("Name_2");
        AddCall("Versus", "VS");
        AddCall("Ko", "K.O.");
    }

    protected override void OnDestroy()
    {
        set.Object.Destroy();
        signs.Object.Destroy();
    }

    private Label AddName(string name)
    {
        var plate = signs.AddImage("hud_title").Untouchable().At(0, -296).Size(420, 76).Named(name);
        return plate.AddLabel("", Styles.Heading with { Size = 34 }).Fill(new Margins(20, 0, 20, 5));
    }

    private void AddCall(string name, string text) => signs.AddLabel(text, Styles.Heading with { Size = 150 }).At(0, 40).Size(700, 220).Named(name);

    private void End()
    {
        set.Object.IsShown = signs.Object.IsShown = false;
        if (PuzzleWorld.instance.IsAlive) PuzzleWorld.instance.IsSeen = true;
        Loader?.InitAvatar();
        var callback = puzzleVideoCallback_;
        puzzleVideoCallback_ = null;
        callback?.Invoke();
    }
}
