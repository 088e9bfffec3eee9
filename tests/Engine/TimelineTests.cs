/*
 * Checks how a TimelinePlayer applies a parsed timeline to scene objects and tells of its signals
 * and its end. The constructor builds a film whose child "Title" is found by the name of its
 * track, and both signals and stops are written into one log. Tests move time with Run, so the log
 * and the title's state can be compared at known moments.
 */
using R3;

namespace GameLib.Tests;

public sealed class TimelineTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> log = [];
    private readonly SceneObject film = new("Film");
    private readonly SceneObject title;
    private readonly TimelinePlayer player;

    public TimelineTests()
    {
        title = new SceneObject("Title", film);
        player = film.Add(new TimelinePlayer
        {
            Timeline = Timeline.Parse("""
            {
              "tracks": [
                { "name": "Title", "clips": [
                  { "kind": "show", "start": 0.5, "length": 0.5 },
                  { "kind": "show", "start": 1, "length": 0.5 },
                  { "kind": "move", "start": 0.5, "x": { "keys": [ { "time": 0, "value": -10 }, { "time": 1, "value": 10, "ease": "OutQuad" } ] } },
                  { "start": 1.5, "kind": "move", "scale": { "keys": [ { "value": 2 }, { "time": 0.5, "value": 4 } ] } } ] },
                { "name": "Signals", "clips": [ { "kind": "signal", "signal": "first" }, { "kind": "signal", "signal": "late", "start": 1.2 } ] }
              ]
            }
            """),
        });
        player.Signals.Subscribe(log.Add);
        player.OnStop(() => log.Add("stopped"));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void ClipsActOnWhatIsBoundByName()
    {
        // The last clip sets the length: it starts at 1.5 and its last key is at 0.5.
        Assert.Equal(2, player.Length);
        player.Play();
        // Play applies time 0 at once. Before a clip begins, its first key already holds, and the
        // title is hidden as no show clip covers that moment.
        Assert.Equal((false, -10, 2), (title.IsShown, title.LocalPosition.X, title.LocalScale.X));
        world.Run(1, 0.1f);
        // Half of the move has passed. OutQuad turns 0.5 into 1 - 0.5 * 0.5 = 0.75, and -10 + 20 *
        // 0.75 is 5.
        Assert.Equal(5, title.LocalPosition.X, 0.01f);
        Assert.True(title.IsShown);
        world.Run(0.75f, 0.05f);
        Assert.Equal((false, 10), (title.IsShown, title.LocalPosition.X));
        // At 1.75 the scale is halfway between 2 and 4, while the finished move holds its last
        // value.
        Assert.Equal(3, title.LocalScale.X, 0.01f);
        Assert.Equal(["first", "late"], log);
        world.Run(0.5f, 0.05f);
        Assert.Equal(["first", "late", "stopped"], log);

        var other = new SceneObject("Somebody else");
        player.Bind("Title", other).Play();
        Assert.Equal((10, -10), (title.LocalPosition.X, other.LocalPosition.X));
        // Setting the time moves the bound object without a step.
        player.Time = 1;
        Assert.Equal(5, other.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void ItWaitsAtItsMomentHoweverSlowTheFramesAre()
    {
        player.PausesAt = 0.6f;
        player.Play();
        // Two frames of 0.7 s would pass both 0.6 and the signal at 1.2, but the player stops
        // exactly at PausesAt and "late" stays unheard.
        world.Run(1.4f, 0.7f);
        Assert.Equal((true, 0.6f, "first"), (player.IsPaused, player.Time, string.Join(' ', log)));
        player.Resume();
        world.Run(2, 0.7f);
        Assert.Equal(["first", "late", "stopped"], log);
    }

    [Fact]
    public void ItTellsOfItsEndButNotOfPausesAndHiding()
    {
        player.Play();
        world.Run(0.5f, 0.1f);
        player.Pause();
        world.Run(5);
        Assert.Equal(0.5f, player.Time, 0.01f);
        player.Resume();
        film.IsShown = false;
        film.IsShown = true;
        world.Run(5);
        // Hiding ended the film without "stopped", so the log holds only "first".
        Assert.Equal((false, 1), (player.IsPlaying, log.Count));

        player.PlaysOnShow = true;
        film.IsShown = false;
        film.IsShown = true;
        Assert.Equal((true, 0), (player.IsPlaying, player.Time));
        player.Stop();
        // The second call finds nothing playing and logs nothing.
        player.Stop();
        Assert.Equal(["first", "first", "stopped"], log);
        player.Play();
        film.Destroy();
        // Play added another "first", and destroying the film adds no "stopped".
        Assert.Equal(4, log.Count);
    }

    [Fact]
    public void AFilmMayStartItselfAnewFromItsOwnMoments()
    {
        var rounds = 0;
        player.Signals.Subscribe(s =>
        {
            // Playing anew from within a signal goes back to the start without a "stopped". Only
            // the third round reaches the end, after 1.2 + 1.2 + 2 = 4.4 s.
            if (s == "late" && ++rounds < 3) player.Play();
        });
        player.Play();
        world.Run(10, 0.1f);
        Assert.Equal((3, 1), (rounds, log.Count(l => l == "stopped")));

        player.Speed = 2;
        world.Clock.Scale = 0;
        player.IsRealTime = true;
        player.Play();
        world.Run(0.5f, 0.1f);
        // 0.5 s of real time at double speed, although the game's clock stands still.
        Assert.Equal(1, player.Time, 0.01f);
    }

    [Fact]
    public void ABadTextIsNoTimeline()
    {
        // Bad input gives null instead of an exception, be it empty, cut off, of an unknown kind
        // of clip or without tracks.
        foreach (var text in new[] { "", "{", """{"tracks":[{"name":"a","clips":[{"kind":"System.IO.File"}]}]}""", """{"tracks":null}""" })
            Assert.Null(Timeline.Parse(text));
    }
}
