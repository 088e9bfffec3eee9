namespace GameLib.Gallery;

/// <summary>
/// Shows one thing alone, with made-up data, and leads it through its states. A person looks at it in a window; the tests
/// build it without one and run every step.
/// </summary>
public abstract class TestScene
{
    private readonly List<TestStep> steps = [];

    public string Name => GetType().Name.Replace("Scene", "");

    public IReadOnlyList<TestStep> Steps => steps;

    public static IReadOnlyList<TestScene> All => field ??=
    [
        .. typeof(TestScene).Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(TestScene)) && !t.IsAbstract)
            .OrderBy(t => t.Name, StringComparer.Ordinal)
            .Select(t => (TestScene)Activator.CreateInstance(t)!),
    ];

    /// <summary>Makes the scene's objects in the current world, which has a camera already.</summary>
    public abstract void Build();

    /// <summary>Builds the scene with a camera that sees 12.8 × 7.2 units and a dark ground.</summary>
    public void Open()
    {
        steps.Clear();
        new SceneObject("Camera").Add(new Camera { Background = Colour.Parse("#1B1238") });
        Build();
    }

    /// <summary>Adds something to do, and optionally what must be true a second later.</summary>
    protected void Step(string name, Action action, Func<bool>? expected = null) => steps.Add(new TestStep(name, action, expected));
}
