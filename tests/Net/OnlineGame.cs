using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace GameLib.Tests;

/// <summary>A whole game without a window, which runs on a thread of its own. Tests tell it what to do.</summary>
internal sealed class OnlineGame : IDisposable
{
    private readonly Thread thread;
    private World world = null!;
    private BalanceAudit audit = null!;
    private volatile bool isOver;
    private Exception? fault;

    /// <param name="server">The address of its server.</param>
    /// <param name="accounts">The accounts that a former game on the same machine has left.</param>
    /// <param name="seed">The seed of its random numbers. By default it is the same in each run, and another one for each game of a test.</param>
    public OnlineGame(string server, LocalStore? accounts = null, LocalStore? settings = null, [CallerLineNumber] int seed = 0)
    {
        (Accounts, Settings) = (accounts ?? new LocalStore(), settings ?? new LocalStore());
        var (isReady, pace) = (new TaskCompletionSource(), CommonPace.On(server));
        pace.Join(this);
        thread = new Thread(() =>
        {
            using (world = new World(seed))
            {
                world.Register(Settings);
                world.Single<AccountStore>().Values = Accounts;
                CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
                ANetManager.Instance.gateway = server;
                ANetManager.Instance.transport = audit = new BalanceAudit(world, () => ServerFixture.At(server));
                var lines = new SteadyLines(world);
                var looked = Stopwatch.GetTimestamp();
                isReady.SetResult();
                try
                {
                    while (!isOver)
                    {
                        const float frame = 1 / 30f;
                        world.Step(frame);
                        world.EndFrame();
                        lines.Follow(frame);
                        // Counts real seconds, since the server's messages take real time and a frame here takes hardly any.
                        audit.Pass((float)Stopwatch.GetElapsedTime(looked).TotalSeconds);
                        looked = Stopwatch.GetTimestamp();
                        pace.Step(this);
                        Thread.Sleep(1);
                    }
                }
                catch (Exception e)
                {
                    fault = e;
                }
                // Other games would otherwise wait for this one for ever.
                pace.Leave(this);
            }
        });
        thread.Start();
        isReady.Task.Wait();
    }

    public LocalStore Accounts { get; }

    public LocalStore Settings { get; }

    /// <summary>Whether the game and the server have ever known different things of the player.</summary>
    public bool HasDiffered => audit.HasDiffered;

    /// <summary>Signs in as a guest. If the guest is new, also creates a player.</summary>
    public OnlineGame SignIn()
    {
        var isDone = false;
        Do(() => GuestSignIn.Run(() => isDone = true));
        Until(() => isDone, "signed in");
        return this;
    }

    /// <summary>Runs something within a frame.</summary>
    public T Ask<T>(Func<T> question)
    {
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        world.Post(() =>
        {
            try
            {
                answer.SetResult(question());
            }
            catch (Exception e)
            {
                answer.SetException(e);
            }
        });
        Assert.True(answer.Task.Wait(TimeSpan.FromSeconds(60)), "the game stands still");
        return answer.Task.Result;
    }

    public void Do(Action action) => Ask(() =>
    {
        action();
        return true;
    });

    /// <summary>Waits until a condition holds. It is checked in every frame, so that even a single frame in which it holds is noticed.</summary>
    public void Until(Func<bool> condition, string what)
    {
        var isThere = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        world.Post(Look);
        Assert.True(isThere.Task.Wait(TimeSpan.FromSeconds(60)), $"never: {what}; {Ask(static () => CommonUIInstance.instance.popup.text)}");

        void Look()
        {
            try
            {
                if (condition()) isThere.SetResult();
                else world.Post(Look);
            }
            catch (Exception e)
            {
                isThere.SetException(e);
            }
        }
    }

    /// <summary>Waits for the message box and presses its button.</summary>
    public void ReadMessage()
    {
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "a message");
        Do(static () => CommonUIInstance.instance.popup.btnSingleOk.Click());
    }

    public void Dispose()
    {
        isOver = true;
        thread.Join();
        Assert.Null(fault);
        audit.Check();
    }
}
