using GameLib.Avatar;

namespace GameLib.PlayScreen;

/// <summary>
/// The film of a lost play: the avatar is disappointed in an empty hall, behind the question whether to continue. After a continue the film plays
/// to its end.
/// </summary>
public sealed class GameOverFilm : Component
{
    /// <summary>The second of the film at which it waits for the player's decision.</summary>
    private const float DecisionSeconds = 1.5f;

    private FilmSet set = null!;
    private PuzzleFailController? performer;

    private static PuzzleFxLoader? Loader => PuzzlePresenterController.instance.fxLoder;

    private TimelinePlayer Film => set.Film;

    /// <summary>Loads the set for a film that may come.</summary>
    public void Prepare()
    {
        if (Loader?.GetTimeline(EPuzzleFxType.GameOver) != null) set.Prepare();
    }

    public void Play()
    {
        if (Loader is not { } loader || loader.GetTimeline(EPuzzleFxType.GameOver) is not { } film) return;
        performer = loader.GetPlayerAvatar<PuzzleFailController>("AVATAR")?.Controller;
        if (performer == null) return;
        loader.SetAvatarPivotActive(true);
        set.Show(true);
        Film.Timeline = film;
        loader.Cast(Film);
        Film.Play();
        performer.PlayOnceAnim();
        Object.After(DecisionSeconds, Film.Pause);
    }

    /// <summary>Called after a continue: the avatar is surprised and happy.</summary>
    public void GoOn()
    {
        if (!Film.IsPlaying) return;
        Object.CancelTweens();
        performer?.PlayOnceAnim("restart");
        Film.Resume();
    }

    public void End()
    {
        Object.CancelTweens();
        Film.Stop();
    }

    protected override void OnAttach()
    {
        set = new SceneObject("GameOverSet", null, false).Add(new FilmSet
        {
            Model = "set_game_over",
            CameraDepth = -1.5f,
            IsBesideBoard = true,
            Light = PlaceLight.EmptyHall,
            Beyond = Colour.Parse("#131468"),
        });
        Film.OnStop(() =>
        {
            set.Show(false);
            Loader?.InitAvatar();
        });
    }
}
