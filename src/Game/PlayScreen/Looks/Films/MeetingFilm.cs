using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A film over the whole window in which players meet, with signs above it.</summary>
public abstract class MeetingFilm : Component
{
    /// <summary>The camera's depth for an intro, which covers everything.</summary>
    protected const float IntroDepth = 80;

    /// <summary>The camera's depth for a film at the end, which lies below the result.</summary>
    protected const float EndDepth = -0.5f;

    private FilmSet set = null!;
    private Action? puzzleVideoCallback_;

    public TimelinePlayer timeline => set.Film;

    /// <summary>The name of the set's model.</summary>
    protected abstract string Set { get; }

    protected Canvas Signs { get; private set; } = null!;

    protected float Depth
    {
        set => set.Eye.Depth = value;
    }

    protected static PuzzleFxLoader? Loader => PuzzlePresenterController.instance.fxLoder;

    /// <summary>Whether its set and all who perform can be seen.</summary>
    public virtual bool IsReady => set.IsReady && Loader is not { isReady: false };

    /// <summary>Loads the set for a film that is to come.</summary>
    public void Prepare() => set.Prepare();

    /// <param name="callback">Runs once, when the film is over; at once when there is none.</param>
    public virtual void Play(Action callback)
    {
        if (timeline.Timeline == null)
        {
            callback();
            return;
        }
        puzzleVideoCallback_ = callback;
        Loader!.SetAvatarPivotActive(true);
        set.Show(true);
        Signs.Object.IsShown = true;
        timeline.Play();
    }

    /// <summary>Ends whatever is shown, without telling anybody.</summary>
    public void Hide()
    {
        Object.CancelTweens();
        puzzleVideoCallback_ = null;
        timeline.Stop();
        timeline.Timeline = null;
    }

    /// <summary>Puts a film on the timeline, with the performers that the play has loaded. Returns false if there is no such film.</summary>
    protected bool Use(EPuzzleFxType type)
    {
        Hide();
        var film = timeline.Timeline = Loader?.GetTimeline(type);
        if (film == null) return false;
        set.Prepare();
        Loader!.Cast(timeline);
        foreach (var sign in Signs.Object.Children)
        {
            // Each film shows only some of the signs.
            sign.IsShown = film.Tracks.Any(track => track.Name == sign.Name);
            timeline.Bind(sign.Name, sign);
        }
        return true;
    }

    /// <summary>Ends the film and shows the play's own world again.</summary>
    protected virtual void End()
    {
        set.Show(false);
        Signs.Object.IsShown = false;
        Loader?.InitAvatar();
        var callback = puzzleVideoCallback_;
        puzzleVideoCallback_ = null;
        callback?.Invoke();
    }

    protected Label AddName(string name)
    {
        var plate = Signs.AddImage("hud_title").Untouchable().At(0, -322).Size(420, 62).Named(name);
        return plate.AddLabel("", Styles.Heading with { Size = 34 }).Fill(new Margins(20, 0, 20, 5)).AsName();
    }

    protected void AddWord(string name, string word, float size, float y, float x = 0) => Signs.AddPart(new BigWord(word, size), name).At(x, y);

    protected override void OnAttach()
    {
        set = new SceneObject("MeetingSet", null, false).Add(new FilmSet { Model = Set, CameraDepth = IntroDepth });
        timeline.OnStop(End);
        Signs = new SceneObject("MeetingSigns", null, false).Add(new Canvas());
    }

    protected override void OnDestroy()
    {
        set.Object.Destroy();
        Signs.Object.Destroy();
    }
}
