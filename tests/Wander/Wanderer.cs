using System.Numerics;

namespace GameLib.Tests;

/// <summary>
/// Presses whatever can be reached, plays when there is a board, and now and then does something else with the window or the
/// connection. Each seed has a subject that it likes best.
/// </summary>
internal sealed class Wanderer(PlayersMachine machine, int seed, Surroundings life)
{
    private const float frame = Surroundings.Frame;

    /// <summary>How many of the last steps are told.</summary>
    private const int memory = 45;

    /// <summary>How often in a row a player may find nothing to do, five times a second.</summary>
    private const int patience = 1200;

    /// <summary>Whoever can only press the same two buttons, so many times, isn't getting anywhere.</summary>
    private const int untilWeary = 30;

    private static readonly string[] subjects = ["Royal", "Duel", "Contest", "Tailor", "Friend", "StarSquare", "SupportPack", "AvatarShop", "Event", "License"];

    private static readonly Vector2[] sizes = [new(1280, 720), new(1024, 768), new(1920, 1080), new(800, 600), new(2560, 1080)];

    private readonly Random luck = new(seed);
    private readonly Dictionary<string, int> pressed = [];
    private readonly List<string> latest = [];
    private readonly Queue<string> steps = new();
    private readonly Company company = new(new Random(~seed), life);
    private int idle;

    /// <summary>Until then the player leaves the game alone, while friends go on.</summary>
    private double restsUntil;

    /// <summary>Whether there has been nothing to do for minutes, or always the same.</summary>
    public bool IsStuck => idle > patience;

    /// <summary>What was done last, for whoever has to find out what went wrong.</summary>
    public string Steps => string.Join(" | ", steps);

    /// <summary>A number for all that was done, and when. Two runs that went alike have the same.</summary>
    public uint Course { get; private set; }

    private World World => machine.World;

    private Hand Hand => new(World, () => Pass(frame));

    private Display Display => World.Single<Display>();

    private Vector2 Anywhere => new Vector2(luck.NextSingle(), luck.NextSingle()) * Display.Size;

    public void Act()
    {
        using var visit = World.Enter();
        if (life.IsShared) company.Look();
        if (life.Played < restsUntil && !company.IsAsked) return;
        // The books can't be compared meanwhile.
        if (luck.Next(50) == 0) machine.Way.Refuses = false;
        // Friends can talk wherever they are, which doesn't lead anybody out.
        if (life.IsShared && company.Act() is { } deed)
        {
            Tell(deed);
            idle++;
        }
        else idle = Choose() ? 0 : idle + 1;
    }

    private bool Choose() => luck.Next(150) switch
    {
        < 3 => Escape(),
        < 8 => Tap("anywhere", Anywhere),
        8 => Disturb(),
        < 90 when TutorialGuide.instance?.Lit is { } lit => Follow(lit.Light, lit.Area),
        < 140 when World.Find<PuzzleManager>() is { } play && play.state.CurrentValue == EPuzzleState.Idle => Play(play),
        _ => Press(),
    };

    private static string NameOf(Button button)
    {
        var name = button.Text;
        for (var (at, left) = (button.Object, 4); at != null && left > 0; at = at.Parent, left--) name = $"{at.Name}/{name}";
        return name;
    }

    private bool Escape()
    {
        Tell("back key");
        World.Input.ReportKey(Key.Escape, true);
        Pass(frame);
        World.Input.ReportKey(Key.Escape, false);
        Pass(frame);
        return false;
    }

    private bool Follow(TutorialLight light, Rect area)
    {
        Tell(light.Line.language);
        Hand.Follow(light, area);
        return true;
    }

    private bool Play(PuzzleManager play)
    {
        if (!PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) return false;
        // Few would ever win like this.
        if (!life.IsShared && luck.Next(40) == 0 && !TutorialManager.isPuzzleTutorialProgress && PlayerInfo.Instance.puzzle.gameType is EPuzzlePlayType.Normal or EPuzzlePlayType.License or EPuzzlePlayType.Event)
        {
            Tell("won");
            play.SetState(EPuzzleState.Clear);
            return true;
        }
        Tell("move");
        PuzzleSwipeInput.instance.swipedTile = PzlBoardManager.instance.GetTile(place - direction);
        PuzzleSwipeInput.instance.OnSwiped(direction);
        return true;
    }

    /// <summary>What was pressed less often is more interesting.</summary>
    private bool Press()
    {
        var (ui, buttons, fields) = (World.Single<UiInput>(), new List<Button>(), new List<TextField>());
        foreach (var root in World.Scenes.Loaded.Append(World.Scenes.Kept).SelectMany(static scene => scene.Roots))
        {
            root.GetAllBelow(buttons);
            root.GetAllBelow(fields);
        }
        foreach (var field in fields.Where(field => field.Object.IsVisible && (field.Text.Length == 0 || luck.Next(5) == 0))) field.Text = life.Words();
        // A newcomer whom nobody knows would come back.
        if (life.IsShared) buttons.RemoveAll(static button => button.Object.Name == "Logout");
        buttons.RemoveAll(button => !button.Object.IsVisible || !button.IsInteractable || !ui.CanReach(button));
        if (buttons.Count == 0 || !ui.IsOn) return false;
        if (luck.Next(20) == 0)
        {
            Tell("wait");
            Rest(life.IsShared ? 8 : 30);
            return true;
        }
        var (name, chosen) = buttons.Select(static button => (Name: NameOf(button), Button: button)).MinBy(one => Boredom(one.Name));
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        var area = TutorialPlaces.PixelsOf(chosen.Box);
        Tap(name, area.Min + area.Size / 2);
        latest.Add(name);
        if (latest.Count <= untilWeary) return true;
        latest.RemoveAt(0);
        return latest.Distinct().Count() > 2;
    }

    private float Boredom(string name) => pressed.GetValueOrDefault(name) * (name.Contains(life.Wish ?? subjects[seed % subjects.Length]) ? 0.1f : 1) * (0.5f + luck.NextSingle()) + 3 * luck.NextSingle();

    private bool Disturb()
    {
        switch (luck.Next(5))
        {
            case 0:
                Tell("away");
                (Display.IsPaused, Display.IsFocused) = (true, false);
                Rest(luck.Next(1, life.IsShared ? 60 : 200), () => (Display.IsPaused, Display.IsFocused) = (false, true));
                break;
            case 1:
                Display.Size = sizes[luck.Next(sizes.Length)];
                Tell($"window {Display.Size}");
                break;
            case 2:
                machine.Way.Refuses = true;
                Tell("refused");
                break;
            case 3:
                Tell("drag");
                Hand.Drag(Anywhere, Anywhere);
                break;
            case 4 when luck.Next(3) == 0:
                Tell("back to the launcher");
                GameMasterInstance.ReturnToLauncher(CommonUIInstance.instance.ForceUIExitAll);
                break;
        }
        return false;
    }

    private bool Tap(string what, Vector2 at)
    {
        Tell(what);
        Hand.Tap(at);
        return false;
    }

    private void Pass(float seconds) => life.Pass(seconds);

    /// <summary>Does nothing for a while. Whoever is alone needn't be asked meanwhile; friends would stand still with the player.</summary>
    private void Rest(float seconds, Action? end = null)
    {
        if (life.IsShared)
        {
            restsUntil = life.Played + seconds;
            if (end != null) life.After(seconds, () => Return(end));
            return;
        }
        Pass(seconds);
        end?.Invoke();
    }

    private void Return(Action end)
    {
        if (machine.IsOff) return;
        using var visit = World.Enter();
        end();
    }

    /// <summary>Adds what happens to the player.</summary>
    public void Tell(string step)
    {
        using var visit = World.Enter();
        Course = $"{World.Clock.Frame} {ANetManager.Instance.requestCount} {step}".Aggregate(Course, static (sum, letter) => sum * 31 + letter);
        if (steps.LastOrDefault() != step) steps.Enqueue(step);
        if (steps.Count > memory) steps.Dequeue();
    }
}
