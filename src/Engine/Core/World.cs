using System.Collections.Concurrent;
using R3;

namespace GameLib.Engine;

/// <summary>
/// Everything that runs: time, scenes, routines, tweens, input. One world belongs to one thread and is stepped by
/// hand, by the window's loop or by a test. What the game calls a static instance lives in <see cref="Single{T}"/>,
/// so a fresh world starts with none of them.
/// </summary>
public sealed class World : IDisposable
{
    [ThreadStatic] private static World? current;

    private World? previous;
    private readonly Dictionary<Type, object> singles = [];
    private readonly ConcurrentQueue<Action> posted = new();
    private int lastObjectId;

    /// <summary>Has exceptions of stream listeners handled like those of any other callback.</summary>
    static World() => ObservableSystem.RegisterUnhandledExceptionHandler(static exception =>
    {
        if (current != null) current.Fault("A listener", exception);
        else Log.Error($"A listener failed: {exception}");
    });

    /// <summary>Makes this the current world of the calling thread until it is disposed.</summary>
    /// <param name="seed">The same seed and the same steps give the same run.</param>
    public World(int seed = 1)
    {
        previous = current;
        current = this;
        (Random, LooksRandom) = (new Random(seed), new Random(~seed));
        Scenes = new Scenes();
    }

    /// <summary>
    /// Makes a world without making it the current one, for running many in turn on one thread. Call <see cref="Enter"/> before using
    /// anything in it.
    /// </summary>
    public static World Beside(int seed)
    {
        var before = current;
        var made = new World(seed) { previous = null };
        current = before;
        return made;
    }

    public static World Current => current ?? throw new InvalidOperationException("No world runs on this thread.");

    public Clock Clock { get; } = new();

    public Input Input { get; } = new();

    /// <summary>The random numbers of the game's rules, which the seed decides.</summary>
    public Random Random { get; set; }

    /// <summary>Random numbers for effects and sounds, kept apart so that drawing them never changes the course of a game.</summary>
    public Random LooksRandom { get; }

    public Scenes Scenes { get; }

    public Routines Routines { get; } = new();

    public Tweens Tweens { get; } = new();

    public Updates Updates { get; } = new();

    public FrameStreams Frames { get; } = new();

    /// <summary>
    /// Handles an exception thrown by a callback. By default it ends the step, as tests want it; the game
    /// logs it and goes on.
    /// </summary>
    public Action<string, Exception>? Faulted { get; set; }

    /// <summary>Raised when the frame's input is known, before anything else runs.</summary>
    public event Action? InputRead;

    /// <summary>Raised after the last change of a frame, before it is drawn.</summary>
    public event Action? Stepped;

    /// <summary>
    /// Whether the loop waits until work on other threads has ended whenever it checks on it, so that runs repeat exactly, however fast the
    /// machine is.
    /// </summary>
    public bool IsPatient { get; set; }

    public bool IsDisposed { get; private set; }

    /// <summary>Makes this the current world until the result is disposed.</summary>
    public Visit Enter()
    {
        var visit = new Visit(current);
        current = this;
        return visit;
    }

    /// <summary>Runs one frame of <paramref name="seconds"/> real seconds, up to the point where it can be drawn.</summary>
    public void Step(float seconds)
    {
        Clock.Advance(seconds);
        Input.BeginFrame();
        InputRead?.Invoke();
        Scenes.Step();
        RunPosted();
        Updates.Start();
        Updates.Run();
        Frames.Run();
        Routines.Step(this);
        Tweens.Step(this);
        Routines.StepLate(this);
        Updates.Animate();
        Updates.RunLate();
        Stepped?.Invoke();
    }

    /// <summary>Resumes what waits for the end of the frame; called when the frame has been drawn.</summary>
    public void EndFrame() => Routines.StepEnd(this);

    /// <summary>Steps whole frames until a time has passed; for tests and simulations.</summary>
    public void Run(float seconds, float frame = 1 / 30f)
    {
        for (var left = seconds; left > 1e-5f; left -= frame)
        {
            Step(MathF.Min(frame, left));
            EndFrame();
        }
    }

    /// <summary>Whether work on another thread has ended, even if by a failure.</summary>
    public bool HasEnded(Task work)
    {
        if (IsPatient) ((IAsyncResult)work).AsyncWaitHandle.WaitOne();
        return work.IsCompleted;
    }

    /// <summary>Hands work to the loop from any thread; it runs at the start of the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>The world's one object of a type, made on first use.</summary>
    public T Single<T>() where T : class, new()
    {
        if (singles.TryGetValue(typeof(T), out var found)) return (T)found;
        var made = new T();
        singles[typeof(T)] = made;
        return made;
    }

    public T? Find<T>() where T : class => singles.TryGetValue(typeof(T), out var found) ? (T)found : null;

    public void Register<T>(T instance) where T : class => singles[typeof(T)] = instance;

    /// <summary>Removes the world's object of a type, unless another one has been registered since.</summary>
    public void Unregister<T>(T instance) where T : class
    {
        if (ReferenceEquals(Find<T>(), instance)) singles.Remove(typeof(T));
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        Scenes.DestroyAll();
        IsDisposed = true;
        foreach (var single in singles.Values.ToArray())
        {
            try
            {
                (single as IDisposable)?.Dispose();
            }
            catch (Exception exception) when (Faulted != null)
            {
                // A failure must not keep the other objects from saving their data.
                Fault($"The end of {single.GetType().Name}", exception);
            }
        }
        singles.Clear();
        if (current == this) current = previous;
        // A world that was disposed out of turn must not become current again, nor be kept alive.
        while (current is { IsDisposed: true }) current = current.previous;
    }

    /// <summary>The result of <see cref="Enter"/>. Disposing it makes the world before it current again.</summary>
    public readonly ref struct Visit
    {
        private readonly World? before;

        internal Visit(World? before) => this.before = before;

        public void Dispose() => current = before;
    }

    internal int NextObjectId() => ++lastObjectId;

    internal void Fault(string where, Exception exception)
    {
        if (Faulted == null) throw new InvalidOperationException($"{where} failed: {exception.Message}", exception);
        Faulted(where, exception);
    }

    private void RunPosted()
    {
        // Only what was queued at the start: an action that posts again waits for the next frame.
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var action); left--)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Fault("Posted work", exception);
            }
        }
    }
}
