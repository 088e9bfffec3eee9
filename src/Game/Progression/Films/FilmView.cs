using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>
/// A film within a window, performed by the player's avatar and perhaps another one. Parts that the window adds under the name of a track,
/// such as a sign, play along. Invitations are rejected meanwhile.
/// </summary>
public sealed class FilmView(string film, EPuzzleWorldType place) : UiPart
{
    /// <summary>How long the performers are waited for.</summary>
    private const float DressingTimeoutSeconds = 5;

    private readonly FilmPerformer player = new(PuzzleFxLoader.FORWARD_AVATAR_OBJECT_NAME), other = new(PuzzleFxLoader.BACK_AVATAR_OBJECT_NAME);
    private FilmSet set = null!;
    private Action? ended;

    /// <summary>When the film waits for the player, in seconds.</summary>
    public float? PausesAt { get; init; }

    /// <summary>The callback runs when everybody is dressed and the set is built.</summary>
    public void Load(Action ready, SAvatarInfo? rival = null)
    {
        // Hides the set while it is built, as the screen may not be covered then.
        this.Group().Opacity = 0;
        Object.IsShown = true;
        player.Dress(PlayerInfo.Instance.avatar.GetAvatarInfo());
        if (rival is { } record) other.Dress(record);
        set.Film.Timeline ??= ResourcesLoader.GetTimeline<string>(film) is { } text ? Timeline.Parse(text) : null;
        set.Film.Bind("Player_Avatar", player.Avatar?.Object).Bind("Other_Avatar", other.Avatar?.Object);
        foreach (var sign in Object.Children) set.Film.Bind(sign.Name, sign);
        player.Pivot.IsShown = other.Pivot.IsShown = true;
        Start(Gather(ready));
    }

    /// <param name="then">Runs when the film is over, or has been stopped.</param>
    public void Play(Action? then = null)
    {
        ended = then;
        set.Film.Play();
        if (!set.Film.IsPlaying) End();
    }

    public void Resume() => set.Film.Resume();

    public void Stop() => set.Film.Stop();

    protected override void Build()
    {
        Object.Add<Film>();
        set = new SceneObject("Film", null, false).Add(new FilmSet
        {
            Model = EnumHelper.GetPuzzleWorldName(place),
            CameraDepth = 0,
            HasBeams = true,
            Light = PlaceLight.Of(place),
        });
        set.Film.PausesAt = PausesAt;
        set.Film.OnStop(End);
        foreach (var side in (ReadOnlySpan<FilmPerformer>)[player, other])
        {
            set.Film.Bind(side.Pivot.Name, side.Pivot);
            side.Park();
        }
        this.AddPart(new CameraView(set.Eye)).Fill();
    }

    protected override void OnShow() => set.Object.IsShown = true;

    protected override void OnHide()
    {
        ended = null;
        if (!set.IsAlive) return;
        set.Object.IsShown = false;
        player.Park();
        other.Park();
    }

    protected override void OnDestroy()
    {
        set.Object.Destroy();
        player.Pivot.Destroy();
        other.Pivot.Destroy();
    }

    private IEnumerator<Wait> Gather(Action ready)
    {
        var end = World.Clock.RealTime + DressingTimeoutSeconds;
        yield return Wait.Until(() => set.IsReady && player.IsReady && other.IsReady || World.Clock.RealTime > end);
        this.Group().Opacity = 1;
        ready();
    }

    private void End()
    {
        var then = ended;
        ended = null;
        then?.Invoke();
    }
}
