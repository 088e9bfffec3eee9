using System.Runtime.CompilerServices;
using R3;

namespace GameLib.Foundation;

/// <summary>
/// Knows the place where the player is, and the one way that is under way. Whoever leads on names the stay that it ends: from a place that was
/// left, or while another way is under way, nobody leads anywhere.
/// </summary>
public sealed class Ways
{
    private readonly ReactiveProperty<ESceneStete> currentState = new(ESceneStete.Idle);

    /// <summary>The last stay at each place, by the scenes and panels that show it.</summary>
    private readonly ConditionalWeakTable<object, Stay> stays = [];

    /// <summary>Wishes that must not be lost.</summary>
    private readonly Queue<Action> urgent = [];

    private Way? way;

    /// <summary>Whether whoever speaks now has its turn: the way under way with its own next step, or something urgent.</summary>
    private bool hasTurn;

    public static Ways instance => World.Current.Single<Ways>();

    public Stay Here { get; private set; } = new();

    public ReadOnlyReactiveProperty<ESceneStete> State => currentState;

    public ESCENE_TYPE Scene { get; private set; }

    public ESCENE_TYPE FormerScene { get; private set; }

    /// <summary>The scene of the screen that lies over the main menu; empty without one.</summary>
    public string Screen { get; private set; } = "";

    /// <summary>Lasts as long as the loading screen of a change of scene; null without one.</summary>
    public Stay? Cover { get; private set; }

    /// <summary>Whether the player is between two places.</summary>
    public bool IsUnderWay => way != null;

    /// <summary>Whether a wish from there would be heard. One that names no place comes from the present one.</summary>
    public bool IsHeard(Stay? from = null) => hasTurn || way == null && (from == null || from == Here);

    /// <summary>Sets out on a way; null when the player is somewhere else by now, or on the way already.</summary>
    public Way? SetOut(Stay? from = null)
    {
        if (!IsHeard(from)) return null;
        way?.End();
        way = new Way(this);
        currentState.Value = ESceneStete.Exit;
        return way;
    }

    /// <summary>
    /// For what must not be lost, such as a match that begins, or a friend who waits: it comes after the way that is under way, and before all
    /// others. Whether it still holds then, it has to know itself.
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

    /// <summary>Tells that a place comes in, or takes input. Only the present one can.</summary>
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

    /// <summary>Gives up whatever is under way or wished for.</summary>
    internal void Abandon()
    {
        urgent.Clear();
        way?.End();
        way = null;
        Uncover();
    }

    /// <summary>Called with each scene that is there. One that was opened without a way has replaced the last place all the same.</summary>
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
        // Only the menu comes in piece by piece.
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

    /// <summary>A way that hasn't left its place yet gives way.</summary>
    private void Hurry()
    {
        while (urgent.Count > 0 && Cover == null && (way == null || !Here.IsOver))
            Listen(urgent.Dequeue());
    }

    /// <summary>Gives somebody their turn, who is heard in any case.</summary>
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
