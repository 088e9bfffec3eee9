using GameLib.AssetBuilder.Films;

namespace GameLib.Gallery.Scenes;

/// <summary>
/// All short films, one after another: first dance time as it runs in a play, then each film by itself. The films of packs are left out,
/// since they have a stage of their own.
/// </summary>
public sealed class FilmsScene : TestScene
{
    /// <summary>The films with a set of their own. All others use the one on which rivals meet.</summary>
    private static readonly Dictionary<string, string> sets = new() { ["tml_puzzle_gameover"] = "set_game_over", ["tml_puzzle_dance_time"] = "set_dance_time" };

    public override void Build()
    {
        // Removes the first camera, whose picture would cover the films.
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        // Creates the interface, which knows where the pictures are.
        _ = CommonUIInstance.instance;
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { sex = "f" });
        var cast = new SceneObject("Cast").Add<PuzzleFxLoader>();
        cast.Dress(new SAvatarInfo { sex = "m" });
        var danceTime = new SceneObject("HUD").Add(new Canvas()).AddPart(new PuzzleDanceTimeFx { fxLoader_ = cast, makeRoom = static _ => { } }).Fill();
        Step("dance time", () =>
        {
            cast.Load(EPuzzleFxType.DanceTime);
            danceTime.Set();
        }, () => danceTime.IsPlaying);
        for (var i = 1; i < 11; i++) Step("it goes on", static () => { });
        foreach (var (name, film) in Films.All)
        {
            if (name.Contains("Pack")) continue;
            var set = new SceneObject(name, null, false).Add(new FilmSet { Model = sets.GetValueOrDefault(name, "set_versus"), CameraDepth = 1 });
            set.Film.OnStop(() => set.Object.IsShown = false);
            set.Prepare();
            Step(name, () =>
            {
                cast.SetAvatarPivotActive(true);
                set.Object.IsShown = true;
                set.Film.Timeline = Timeline.Parse(ResourcesLoader.GetTimeline<string>(name)!);
                cast.Cast(set.Film);
                set.Film.Play();
            }, () => set.Film.IsPlaying);
            for (var i = 1; i < film.Length; i++) Step("it goes on", static () => { });
        }
    }
}
