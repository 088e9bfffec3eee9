/*
 * Drives the developer console through its button, its commands and its shortcut keys, and reads
 * back its log, the clock and the running play. Each test gets a console of its own from the
 * constructor. Do runs several commands in turn, and Last gives the newest line of the log, which
 * holds the answer to the latest command.
 */
namespace GameLib.Tests;

public sealed class DevConsoleTests : PuzzleScreen
{
    private readonly DevPresenter console;

    public DevConsoleTests() => console = DevPresenter.Create();

    private string Last => console.LogText.Split('\n')[^1];

    [Fact]
    public void TenQuickTapsOpenIt()
    {
        // Nine taps are forgotten after 5.2 seconds, so the single tap starts a new count and the
        // next nine complete it. Once the console is open, one tap closes it.
        Tap(9);
        World.Run(5.2f);
        Tap(1);
        Assert.False(console.isDevMode_);
        Tap(9);
        Assert.True(console.isDevMode_);
        Tap(1);
        Assert.False(console.isDevMode_);

        void Tap(int times)
        {
            for (var i = 0; i < times; i++) ((IPressed)console.btnDev).Pressed(default);
        }
    }

    /// <summary>
    /// All of these run during a play, which is why the first is refused. Capitals are accepted,
    /// but a second space is not.
    /// </summary>
    [Theory]
    [InlineData("exp 5", "<color='#F67885'>메인씬에서만 사용 가능한 명령어 입니다.</color>")]
    [InlineData("SPEED  5", "<color='#F67885'>잘못된 명령어 입니다.</color>")]
    [InlineData("autocon 1", "<color='#F67885'>잘못된 명령어 입니다.</color>")]
    [InlineData("HINT 0", "매치 도우미가 비 활성화 되었습니다.")]
    [InlineData("easy off", "EasyMode가 꺼졌습니다.")]
    [InlineData("sfxlog 2", "<color='#F67885'>잘못된 명령어 입니다.</color>")]
    public void ItAnswersInTheRightPlaceAlone(string command, string answer)
    {
        Open(1);
        console.CommendPractice(command);
        Assert.Equal(answer, Last);
    }

    [Fact]
    public void ItChangesARunningPlay()
    {
        Open(1);
        // Neither command has a usable number, yet together they must leave 6 moves.
        Do("setmv", "addmv x");
        Assert.Equal(6, Play.remainedMoves.Value);
        Do("speed -3");
        // A negative speed ends at 0, which is shown as a pause.
        Assert.Equal((0, "일시 정지"), (World.Clock.Pace, console.TimeScaleText));
        // The screens of a play set a time scale of their own, which must not end the pause.
        World.Clock.Scale = 1;
        Assert.Equal(0, World.Clock.Pace);
        Do("speed 1", "clear");
        Assert.Equal(EPuzzleState.Clear, Play.state.CurrentValue);
    }

    [Fact]
    public void ShortcutsLeaveWhoTypesAlone()
    {
        World.Clock.Pace = 2.7f;
        Press(Key.Slash, Key.LeftShift);
        Assert.Equal(3, World.Clock.Pace);
        Press(Key.Period);
        Press(Key.Comma);
        Assert.Equal(0.9f, World.Clock.Pace, 0.001f);
        // With the console showing, the full stop belongs to the text being typed, so the pace
        // must stay.
        console.Show(true);
        Press(Key.Period);
        Assert.Equal(0.9f, World.Clock.Pace, 0.001f);

        void Press(params Key[] keys)
        {
            // Keys go down in reverse, so Shift is held before the slash arrives. The frame
            // between down and up lets the game see the press.
            foreach (var key in keys.Reverse()) World.Input.ReportKey(key, true);
            World.Run(1 / 30f);
            foreach (var key in keys) World.Input.ReportKey(key, false);
            World.Run(1 / 30f);
        }
    }

    private void Do(params string[] commands) => Array.ForEach(commands, console.CommendPractice);
}
