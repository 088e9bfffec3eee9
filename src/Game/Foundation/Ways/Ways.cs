using System.Runtime.CompilerServices;
using R3;

namespace GameLib.Foundation;

/// <summary>
/// Knows the place where the player is, and the one way that is under way. Code that leads to another place names the stay that it ends. If
/// the player has left that already, or is on the way somewhere else, nothing happens.
/// </summary>
public sealed class Ways
{
    private readonly ReactiveProperty<ESceneStete> currentState = new(ESceneStete.Idle);

    /// <summary>The last stay at each place, by the scenes and panels that show it.</summary>
    private readonly ConditionalWeakTable<object, Stay> stays = [];

    /// <summary>Changes of place that must not be lost. They wait until they can begin.</summary>
    private readonly Queue<Action> urgent = [];

    private Way? way;

    /// <summary>Whether the running code may begin a way although another is under way: it is the next step of that way, or something urgent.</summary>
    private bool hasTurn;

    public static Ways instance => World.Current.Single<Ways>();

    public Stay Here { get; private set; } = new();

    public ReadOnlyReactiveProperty<ESceneStete> State => currentState;

    public ESCENE_TYPE Scene { get; private set; }

    public ESCENE_TYPE FormerScene { get; private set; }

    /// <summary>The scene of the screen that lies over the main menu; empty without one.</summary>
    public string Screen { get; private set; } = "";

    /// <summary>A stay that lasts as long as the loading screen of a change of scene; null while there is none.</summary>
    public Stay? Cover { get; private set; }

    /// <summary>Whether the player is between two places.</summary>
    public bool IsUnderWay => way != null;

    /// <summary>Whether a way that leads on from a stay could begin now. Null stands for the present stay.</summary>
    public bool IsHeard(Stay? from = null) => hasTurn || way == null && (from == null || from == Here);

    /// <summary>Begins a way. Returns null when the player has left the given stay already, or is on the way somewhere else.</summary>
    public Way? SetOut(Stay? from = null)
    {
        if (!IsHeard(from)) return null;
        way?.End();
        way = new Way(this);
        currentState.Value = ESceneStete.Exit;
        return way;
    }

    /// <summary>
    /// For changes of place that must not be lost, such as a match that begins, or a friend who waits. The action runs after the way that
    /// is under way, and before all others. It has to check itself whether it is still wanted.
    /// </summary>
    public void Insist(Action lead)
    {
        urgent.Enqueue(lead);
        Hurry();
    }

    /// <summary>The stay to which a part of the interface belongs. What all places share belongs to the present one.</summary>
    public Stay Of(Component part)
    {
        for (var at = part.Object; at != null; at = at.Parent)
        {
            if (stays.TryGetValue(at, out var panel))
                return panel;
        }
        return stays.TryGetValue(part.Object.Scene, out var stay) ? stay : Here;
    }

    /// <summary>Notes that a place is opening, or takes input. Ignored unless the player is there.</summary>
    public void Show(Stay place, ESceneStete state)
    {
        if (way == null && place == Here) currentState.Value = state;
    }

    public void SetScene(ESCENE_TYPE scene) => (FormerScene, Scene) = (Scene, scene);

    /// <summary>Loads a screen over the menu.</summary>
    /// <param name="scene">Its name.</param>
    /// <param name="towards">The way there.</param>
    /// <param name="menu">The scene of the menu.</param>
    public SceneLoad LoadScreen(string scene, Way towards, Scene menu)
    {
        Screen = scene;
        return towards.Follow(World.Current.Scenes.AddInSteps(scene), menu);
    }

    public void UnloadScreen()
    {
        if (Screen.Length > 0) World.Current.Scenes.Unload(Screen);
        Screen = "";
    }

    /// <summary>Loads a scene that replaces all others.</summary>
    public SceneLoad LoadScene(string scene, Way towards)
    {
        Screen = "";
        return towards.Follow(World.Current.Scenes.OpenInSteps(scene));
    }

    public void CoverUp() => Cover = new Stay();

    public void Uncover()
    {
        Cover?.End();
        Cover = null;
        World.Current.Post(Hurry);
    }

    /// <summary>Gives up the way that is under way, and all urgent ones that wait.</summary>
    internal void Abandon()
    {
        urgent.Clear();
        way?.End();
        way = null;
        Uncover();
    }

    /// <summary>Called with each scene that has been loaded. An active scene that was opened without a way is the player's new place, too.</summary>
    internal void Loaded(Scene scene)
    {
        if (way == null ? scene == World.Current.Scenes.Active : scene.Name == way.Destination) Arrive(way, [scene, way?.Ground]);
    }

    internal void Arrive(Way? from, ReadOnlySpan<object?> shownBy)
    {
        if (from != way) return;
        Here.End();
        Here = new Stay();
        foreach (var place in shownBy)
        {
            if (place != null)
                stays.AddOrUpdate(place, Here);
        }
        if (from == null) return;
        way = null;
        from.End();
        // Only the menu has an opening animation, during which it takes no input.
        currentState.Value = Scene == ESCENE_TYPE.MAIN ? ESceneStete.Enter : ESceneStete.Idle;
        World.Current.Post(Hurry);
    }

    /// <summary>Ends the present stay, and whatever its scenes were about to do.</summary>
    /// <param name="ground">The scene that stays.</param>
    internal void Leave(object? ground)
    {
        foreach (var (place, stay) in stays)
        {
            if (stay == Here && place != ground && place is Scene scene)
                scene.IsLeft = true;
        }
        Here.End();
    }

    internal void LeadOn(Way from, Action? step)
    {
        if (from != way) return;
        if (step != null) Listen(step);
        CallOff(from);
    }

    internal void CallOff(Way from)
    {
        if (from != way) return;
        if (Here.IsOver) Arrive(from, [from.Ground]);
        way = null;
        from.End();
        currentState.Value = ESceneStete.Idle;
    }

    /// <summary>Runs the urgent changes of place that wait. A way that hasn't left its place yet gives way to them.</summary>
    private void Hurry()
    {
        while (urgent.Count > 0 && Cover == null && (way == null || !Here.IsOver))
            Listen(urgent.Dequeue());
    }

    /// <summary>Runs an action that may begin a way in any case, even while another is under way.</summary>
    private void Listen(Action speaker)
    {
        var before = hasTurn;
        hasTurn = true;
        try
        {
            speaker();
        }
        finally
        {
            hasTurn = before;
        }
    }
}
