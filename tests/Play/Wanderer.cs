/*
 * Chooses and carries out one random step at a time for a simulated player. Act draws a number,
 * Choose turns it into an action, and the action passes game time through the given pass function,
 * directly or through the hand. The result tells whether the game offered something to do, so a
 * caller can notice when the player is stuck. Names of pressed buttons are counted to spread the
 * presses, and the latest steps are kept for reports.
 */
using System.Numerics;

namespace GameLib.Tests;

/// <summary>
/// Presses whatever can be reached, plays when there is a board, and now and then does something else with the window or the
/// connection. Each seed has a subject that it likes best.
/// </summary>
internal sealed class Wanderer(World world, int seed, Action<float> pass)
{
    private const float frame = 1 / 30f;

    /// <summary>How many of the last steps are told.</summary>
    private const int memory = 45;

    /// <summary>
    /// The seed modulo ten picks one: seed 13 likes "Tailor". The words are looked for in the paths
    /// that NameOf builds.
    /// </summary>
    private static readonly string[] subjects = ["Royal", "Duel", "Contest", "Tailor", "Friend", "StarSquare", "SupportPack", "AvatarShop", "Event", "License"];

    private static readonly Vector2[] sizes = [new(1280, 720), new(1024, 768), new(1920, 1080), new(800, 600), new(2560, 1080)];

    /// <summary>
    /// All choices draw from this one generator, so an added or removed draw changes everything a
    /// seed does afterwards.
    /// </summary>
    private readonly Random luck = new(seed);
    private readonly Hand hand = new(world, () => pass(frame));
    /// <summary>
    /// Counted by path rather than by object, so a button that is built anew keeps its count.
    /// </summary>
    private readonly Dictionary<string, int> pressed = [];
    private readonly Queue<string> steps = new();

    public required UnluckyTransport Transport { get; init; }

    /// <summary>Lets hours pass on the server while the machine sleeps.</summary>
    public required Action<TimeSpan> Sleep { get; init; }

    /// <summary>What was done last, for whoever has to find out what went wrong.</summary>
    public string Steps => string.Join(" | ", steps);

    private Display Display => world.Single<Display>();

    private Vector2 Anywhere => new Vector2(luck.NextSingle(), luck.NextSingle()) * Display.Size;

    /// <returns>Whether there was anything to do.</returns>
    public bool Act()
    {
        // The books can't be compared meanwhile.
        if (luck.Next(50) == 0) Transport.IsOn = false;
        return Choose();
    }

    /// <summary>
    /// The arms are tried from the top, and one whose condition fails passes its numbers on.
    /// Without a tutorial, 40 means a move on an idle board, and a press anywhere else. On an idle
    /// board that leaves 140 to 149 for the buttons.
    /// </summary>
    private bool Choose() => luck.Next(150) switch
    {
        < 3 => Escape(),
        < 8 => Tap("anywhere", Anywhere),
        8 => Disturb(),
        < 90 when TutorialGuide.instance?.Lit is { } lit => Follow(lit.Light, lit.Area),
        < 140 when world.Find<PuzzleManager>() is { } play && play.state.CurrentValue == EPuzzleState.Idle => Play(play),
        _ => Press(),
    };

    /// <summary>
    /// Joins the names of the button's object and up to three parents with its text, as in
    /// "Shop/List/Item/Buy/OK", since the text alone is often shared.
    /// </summary>
    private static string NameOf(Button button)
    {
        var name = button.Text;
        for (var (at, left) = (button.Object, 4); at != null && left > 0; at = at.Parent, left--) name = $"{at.Name}/{name}";
        return name;
    }

    private bool Escape()
    {
        Note("back key");
        world.Input.ReportKey(Key.Escape, true);
        pass(frame);
        // A frame passes both before and after the release, so the game sees the key go down and
        // come up.
        world.Input.ReportKey(Key.Escape, false);
        pass(frame);
        // The back key can always be pressed, so it doesn't count as something to do. The same
        // goes for blind taps and disturbances.
        return false;
    }

    private bool Follow(TutorialLight light, Rect area)
    {
        Note(light.Line.language);
        hand.Follow(light, area);
        return true;
    }

    private bool Play(PuzzleManager play)
    {
        // Without a possible move there is nothing to do here, and the caller hears so.
        if (!PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) return false;
        // Few would ever win like this.
        if (luck.Next(40) == 0 && !TutorialManager.isPuzzleTutorialProgress && PlayerInfo.Instance.puzzle.gameType is EPuzzlePlayType.Normal or EPuzzlePlayType.License or EPuzzlePlayType.Event)
        {
            Note("won");
            play.SetState(EPuzzleState.Clear);
            return true;
        }
        Note("move");
        // The found place is where the block has to arrive, so the swipe starts one cell before
        // it, against the direction.
        PuzzleSwipeInput.instance.swipedTile = PzlBoardManager.instance.GetTile(place - direction);
        PuzzleSwipeInput.instance.OnSwiped(direction);
        return true;
    }

    /// <summary>What was pressed less often is more interesting.</summary>
    private bool Press()
    {
        var (ui, buttons, fields) = (world.Single<UiInput>(), new List<Button>(), new List<TextField>());
        // Kept objects live outside the loaded scenes, so their scene is added to the search.
        foreach (var root in world.Scenes.Loaded.Append(world.Scenes.Kept).SelectMany(static scene => scene.Roots))
        {
            root.GetAllBelow(buttons);
            root.GetAllBelow(fields);
        }
        // Empty fields are filled before a button is chosen, so forms that need a name can be
        // sent.
        foreach (var field in fields.Where(static field => field.Object.IsVisible && field.Text.Length == 0)) field.Text = $"나그네{luck.Next(100_000)}";
        // Hidden, disabled and covered buttons go, as a tap on them would do nothing and still
        // raise their count.
        buttons.RemoveAll(button => !button.Object.IsVisible || !button.IsInteractable || !ui.CanReach(button));
        if (buttons.Count == 0 || !ui.IsOn) return false;
        if (luck.Next(20) == 0)
        {
            Note("wait");
            pass(30);
            return true;
        }
        // MinBy asks for each button's boredom once, so the chance in it can't upset the
        // comparison.
        var (name, chosen) = buttons.Select(static button => (Name: NameOf(button), Button: button)).MinBy(one => Boredom(one.Name));
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        var area = TutorialPlaces.PixelsOf(chosen.Box);
        Tap(name, area.Min + area.Size / 2);
        return true;
    }

    /// <summary>
    /// A button pressed four times scores 2 to 6, or 0.2 to 0.6 if it belongs to the seed's
    /// subject, plus up to 3 by chance. A new one has only the chance part, so it usually wins.
    /// </summary>
    private float Boredom(string name) => pressed.GetValueOrDefault(name) * (name.Contains(subjects[seed % subjects.Length]) ? 0.1f : 1) * (0.5f + luck.NextSingle()) + 3 * luck.NextSingle();

    private bool Disturb()
    {
        switch (luck.Next(7))
        {
            case 0:
                Note("away");
                (Display.IsPaused, Display.IsFocused) = (true, false);
                pass(luck.Next(1, 200));
                (Display.IsPaused, Display.IsFocused) = (false, true);
                break;
            case 1:
                Display.Size = sizes[luck.Next(sizes.Length)];
                Note($"window {Display.Size}");
                break;
            case 2:
                // Stays on over the following steps, until Act happens to turn it off.
                Transport.IsOn = true;
                Note("refused");
                break;
            case 3:
                Note("drag");
                hand.Drag(Anywhere, Anywhere);
                break;
            case 4:
                Note("lines cut");
                var lines = new List<SockClient>();
                foreach (var root in world.Scenes.Loaded.Append(world.Scenes.Kept).SelectMany(static scene => scene.Roots)) root.GetAllBelow(lines);
                // The clients are stopped only after the search is complete, so stopping them
                // can't disturb the walk through the objects.
                foreach (var line in lines) line.StopClient();
                break;
            case 5:
                Note("asleep");
                Sleep(TimeSpan.FromHours(luck.Next(1, 40)));
                break;
            // In two of three cases the guard fails and nothing happens, as a return to the
            // launcher costs much progress.
            case 6 when luck.Next(3) == 0:
                Note("back to the launcher");
                GameMasterInstance.ReturnToLauncher(CommonUIInstance.instance.ForceUIExitAll);
                break;
        }
        return false;
    }

    private bool Tap(string what, Vector2 at)
    {
        Note(what);
        hand.Tap(at);
        return false;
    }

    private void Note(string step)
    {
        // A step repeated at once is told only once, so a long run of moves doesn't push
        // everything else out of the memory.
        if (steps.LastOrDefault() != step) steps.Enqueue(step);
        if (steps.Count > memory) steps.Dequeue();
    }
}
