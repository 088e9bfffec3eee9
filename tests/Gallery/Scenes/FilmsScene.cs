namespace GameLib.Gallery.Scenes;

/// <summary>The short films of a play, one after another.</summary>
public sealed class FilmsScene : TestScene
{
    private static readonly (string Film, string Set, int Seconds)[] films =
    [
        ("tml_puzzle_npcbattle_intro", "set_versus", 4),
        ("tml_pvp_winning", "set_versus", 5),
        ("tml_puzzle_gameover", "set_game_over", 3),
    ];

    public override void Build()
    {
        // It knows where pictures are.
        _ = CommonUIInstance.instance;
        // The films lie below what this one shows.
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        // It knows where pictures are.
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
        foreach (var (name, model, seconds) in films)
        {
            var set = new SceneObject(name, null, false).Add(new FilmSet { Model = model, CameraDepth = 1 });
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
            for (var i = 1; i < seconds; i++) Step("it goes on", static () => { });
        }
    }
}
