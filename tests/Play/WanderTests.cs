using System.Diagnostics;
using System.Globalization;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>
/// Players who press whatever there is, in any order, on a real server whose books are compared with the game's. Run by
/// ./wander, as it takes minutes.
/// </summary>
public sealed class WanderTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private const float frame = 1 / 30f, length = 20 * 60;

    /// <summary>Without anything to do for so long, in seconds of the game and of the machine, one is stuck.</summary>
    private const float patience = 240, realPatience = 25;

    /// <summary>With fewer comparisons of the books a fault would hardly be seen.</summary>
    private const int fewest = 20;

    private static readonly int[] reached = [3, 8, 15, 22, 30, 45, 60];

    private readonly List<string> faults = [];
    private double slept;

    /// <summary>In seconds: how long this player has been at it.</summary>
    private double Awake => World.Clock.RealTime - slept;

    public static IEnumerable<TheoryDataRow<int>> Seeds() =>
        Enumerable.Range(int.Parse(Environment.GetEnvironmentVariable("ENCORE_WANDER_FIRST") ?? "1", CultureInfo.InvariantCulture), int.Parse(Environment.GetEnvironmentVariable("ENCORE_WANDER_COUNT") ?? "1", CultureInfo.InvariantCulture)).Select(static seed => new TheoryDataRow<int>(seed));

    [Theory(Explicit = true)]
    [MemberData(nameof(Seeds))]
    public void NothingBreaksAndNobodyIsStuck(int seed)
    {
        var wanderer = new Wanderer(World, seed, Pass) { Transport = Transport, Sleep = Sleep };
        World.Faulted = (where, exception) => Note($"{where}: {exception}");
        World.Random = new Random(seed);
        if (seed % 2 == 0) Clock.Turn(BeforeMidnight());
        if (seed % 3 == 0) ComeNew();
        else
        {
            var beginner = Begin($"나그네{seed}", call => Advance(call, reached[seed % reached.Length]));
            UserAuth.instance.guestAuth.SetNewGuestId(beginner.Guest);
            UserAuth.instance.SetCurAuthTarget(AuthTarget.Guest);
            UserAuth.SaveAuthTarget(AuthTarget.Guest);
        }
        if (seed % 4 != 0) Transport.Weather = new Random(seed);
        var audit = (BalanceAudit)ANetManager.Instance.transport;
        audit.Differed = Note;
        var (start, active, real) = (Awake, Awake, Stopwatch.StartNew());
        while (Awake < start + length && faults.Count == 0)
        {
            Pass(6 * frame);
            if (wanderer.Act())
            {
                active = Awake;
                real.Restart();
            }
            else if (Awake > active + patience && real.Elapsed.TotalSeconds > realPatience) Note($"Nothing can be done in {World.Scenes.Active.Name}.");
        }
        Assert.True(faults.Count == 0, $"{string.Join('\n', faults)}\nafter: {wanderer.Steps}");
        Assert.True(audit.Comparisons > fewest, $"Only {audit.Comparisons} comparisons.");
    }

    private void Note(string fault) => faults.Add(fault);

    private void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= frame)
        {
            Clock.Turn(TimeSpan.FromSeconds(frame));
            Frame(frame);
            // What the server and other threads do takes real time.
            Thread.Sleep(CommonUIInstance.instance.isSceneLoading || ANetManager.Instance.isWaiting ? 8 : 1);
        }
    }

    private void Sleep(TimeSpan time)
    {
        Clock.Turn(time);
        World.Clock.Skip(time.TotalSeconds);
        slept += time.TotalSeconds;
    }

    private TimeSpan BeforeMidnight()
    {
        var left = TimeSpan.FromHours(24) - Clock.GetUtcNow().TimeOfDay - TimeSpan.FromSeconds(length / 2);
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    private static void Advance(Call call, int stages)
    {
        foreach (var stage in call.Rules.Stages.Values.Where(stage => stage.stage <= stages).OrderBy(static stage => stage.stage))
            Plays.Record(call, PlayMode.Stage, stage.stage, 3, stage.score_1);
        call.Give(new SObtain(EPresentType.EXP, 200 * stages), new SObtain(EPresentType.DEN, 500_000), new SObtain(EPresentType.RUBY, 3_000), new SObtain(EPresentType.VIP_FREE_PATH, 30 * 3600));
    }
}
