using System.Numerics;

namespace GameLib.Tests;

/// <summary>
/// Presses whatever can be reached, plays when there is a board, and now and then does something else with the window or the
/// connection.
/// </summary>
internal sealed class Wanderer(PlayersMachine machine, int seed, Surroundings life)
{
    private const float Frame = Surroundings.Frame;

    /// <summary>How many of the last steps are kept.</summary>
    private const int Memory = 45;

    /// <summary>How often in a row a player may find nothing to do, which is about four minutes.</summary>
    private readonly int patience = life.IsShared ? 1200 : 2400;

    /// <summary>After how many presses on the same two buttons further ones count as finding nothing to do.</summary>
    private const int UntilWeary = 30;

    /// <summary>After about how many presses the buttons that were pressed become interesting again.</summary>
    private const int UntilForgotten = 60;

    private const string Coupon = "ENCORE";

    /// <summary>The buttons that lead back to the front page.</summary>
    private static readonly string[] waysBack = ["Back", "btnMainExit", "btnLicenseCenterExit"];

    /// <summary>The buttons that end something that is only beginning.</summary>
    private static readonly string[] waysOut = ["hud_pause", "Cancel"];

    /// <summary>Parts of the names of buttons that take several steps to reach. A player who has come so far prefers them.</summary>
    private static readonly string[] lastSteps =
    [
        "BtnWardrobe", "As now", "btnContestRegist", "TutorialVoteBtnsPivot", "btnMaking", "ItemBpAssembly", "btnAssemblyPossible", "btnDisassembly", "ContinueButton", "/Heart/", "/Trade/", "/Film/",
    ];

    private static readonly Vector2[] sizes = [new(1280, 720), new(1024, 768), new(1920, 1080), new(800, 600), new(2560, 1080)];

    private readonly Random luck = Chance.Of(seed);
    private readonly Dictionary<string, int> pressed = [];
    private readonly List<string> latest = [];
    private readonly Queue<string> steps = new();
    private readonly Company company = new(Chance.Of(~seed), life);
    private readonly Errands errands = new(Chance.Of(~seed), life);
    private int idle;

    /// <summary>Until when the player leaves the game alone, while friends go on.</summary>
    private double restsUntil;

    /// <summary>Until when the player looks at the effect of a press. Without that, most presses would go to windows that are closing.</summary>
    private double looksUntil;

    /// <summary>Whether there has been nothing to do for minutes, or always the same.</summary>
    public bool IsStuck => idle > patience;

    /// <summary>What was done last, for whoever has to find out what went wrong.</summary>
    public string Steps => string.Join(" | ", steps);

    /// <summary>A checksum of everything that was done, and when. Two runs that went alike have the same.</summary>
    public uint Course { get; private set; }

    private World World => machine.World;

    private Hand Hand => new(World, () => Pass(Frame));

    private Display Display => World.Single<Display>();

    /// <summary>Whether the play may be ended at once: not during a lesson or a match, nor when friends are there.</summary>
    private bool IsAlone => !life.IsShared && !TutorialManager.isPuzzleTutorialProgress
        && PlayerInfo.Instance.puzzle.gameType is EPuzzlePlayType.Normal or EPuzzlePlayType.License or EPuzzlePlayType.Event or EPuzzlePlayType.MasterChallenge;

    private Vector2 Anywhere => new Vector2(luck.NextSingle(), luck.NextSingle()) * Display.Size;

    public void Act()
    {
        using var visit = World.Enter();
        if (life.IsShared) company.Look();
        if (life.Played < restsUntil && !company.IsAsked || life.Played < looksUntil) return;
        // While requests are refused, the game and the server can't be compared, so that has to end at some time.
        if (luck.Next(50) == 0) machine.Way.Refuses = false;
        // Friends can chat wherever they are. That doesn't lead them out of a place, so it counts as idle.
        if (life.IsShared && company.Act() is { } deed)
        {
            Tell(deed);
            idle++;
        }
        else
        {
            idle = Choose() ? 0 : idle + 1;
        }
    }

    private bool Choose() => luck.Next(150) switch
    {
        // Mostly does nothing while blocks move. A player who did something at every moment would never finish a play.
        > 3 when !CommonUIInstance.instance.IsBusy && World.Find<PuzzleManager>() is { state.CurrentValue: EPuzzleState.Play or EPuzzleState.Shuffle } => false,
        < 1 => Escape(),
        < 5 => Tap("anywhere", Anywhere),
        5 => Disturb(),
        < 90 when TutorialGuide.instance?.Lit is { } lit => Follow(lit.Light, lit.Area),
        < 140 when World.Find<PuzzleManager>() is { state.CurrentValue: EPuzzleState.Idle } play && PuzzleSwipeInput.instance.Object.IsShown => Play(play),
        < 140 when World.Find<PuzzleManager>() is { state.CurrentValue: EPuzzleState.Item } play => Aim(play.itemActuator_),
        _ => Press(),
    };

    private static string NameOf(Button button)
    {
        var name = button.Text;
        for (var (at, left) = (button.Object, 4); at != null && left > 0; at = at.Parent, left--) name = $"{at.Name}/{name}";
        return name;
    }

    private static Vector2 MiddleOf(Button button)
    {
        var area = TutorialPlaces.PixelsOf(button.Box);
        return area.Min + area.Size / 2;
    }

    private bool Escape()
    {
        Tell("back key");
        World.Input.ReportKey(Key.Escape, true);
        Pass(Frame);
        World.Input.ReportKey(Key.Escape, false);
        Pass(Frame);
        return false;
    }

    private bool Follow(TutorialLight light, Rect area)
    {
        Tell(light.Line.language);
        Hand.Follow(light, area);
        return true;
    }

    private bool Aim(PuzzleItemActuator item) => item.state.CurrentValue == PuzzleItemActuator.State.Waiting
        && Tap("aim", TutorialPlaces.PixelOf(item.targets.ElementAt(luck.Next(item.targets.Count))));

    private bool Play(PuzzleManager play)
    {
        if (luck.Next(10) == 0 && World.Scenes.Active.Find($"UI_Puzzle_Item{luck.Next(1, 4)}")?.GetBelow<Button>() is { } item) return Tap("item", MiddleOf(item));
        if (luck.Next(15) == 0 && play.gameMode == EGameMode.MoveLimit && !play.NoMoreMoves() && IsAlone)
        {
            Tell("has one move left");
            play.remainedMoves.Value = 1;
        }
        if (!PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) return false;
        // Wins at once now and then, since players would rarely win like this.
        if (luck.Next(15) == 0 && IsAlone)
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

    /// <summary>Fills in text fields and presses a button. Buttons that were pressed less often are more interesting.</summary>
    private bool Press()
    {
        var ui = World.Single<UiInput>();
        SceneObject[] roots = [.. World.Scenes.Loaded.Append(World.Scenes.Kept).SelectMany(static scene => scene.Roots)];
        var buttons = roots.AllBelow<Button>();
        foreach (var field in roots.AllBelow<TextField>().Where(field => field.Object.IsVisible && (field.Text.Length == 0 || luck.Next(5) == 0))) field.Text = Write(field);
        buttons.RemoveAll(button => !button.Object.IsVisible || !button.IsInteractable || !ui.CanReach(button));
        var logout = LanguageDataTable.GetUILanguage("option_logout");
        if (luck.Next(20) != 0) buttons.RemoveAll(button => button.Text == logout);
        // Friends only choose accounts with a dancer, since the others wouldn't know a new one.
        if (life.IsShared) buttons.RemoveAll(static button => button.Object.Name is "Platform" or "Guest" && !World.Current.Single<AccountStore>().Nicks.Any(button.Text.Contains));
        // Mostly ignores the buttons that lead out. A player who always left would never see how a play ends, or what else there is.
        if (luck.Next(20) != 0) buttons.RemoveAll(static button => waysOut.Contains(button.Object.Name));
        if (luck.Next(4) != 0 && errands.IsThere) buttons.RemoveAll(static button => waysBack.Contains(button.Object.Name));
        if (luck.Next(3) != 0 && buttons.Exists(static button => button.Object.Name != "button_close")) buttons.RemoveAll(static button => button.Object.Name == "button_close");
        if (buttons.Count == 0) return false;
        if (luck.Next(150) == 0)
        {
            Tell("wait");
            Rest(8);
            return true;
        }
        if (life.IsShared || errands.Go() is not { } way) return Press(buttons);
        Tell(way);
        // Sometimes goes to another place before the player has arrived at this one.
        if (luck.Next(3) == 0) life.After(luck.Next(9) * 0.1, () => Return(() => Tell($"at once {errands.Hurry()}")));
        return true;
    }

    /// <summary>What the player writes into a field. Some fields ask for a word that stands in them as a hint.</summary>
    private string Write(TextField field) => luck.Next(4) switch
    {
        0 => Coupon,
        // Friends never write the word that confirms the end of their account.
        1 when !life.IsShared && field.Hint is { } hint => hint.Text,
        _ => life.Words(),
    };

    private bool Press(List<Button> buttons)
    {
        // Forgets now and then what was pressed. Otherwise buttons that are in all places would hardly be pressed any more.
        if (luck.Next(UntilForgotten) == 0) pressed.Clear();
        var (name, chosen) = buttons.Select(static button => (Name: NameOf(button), Button: button)).MinBy(one => Boredom(one.Name));
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        var place = MiddleOf(chosen);
        Tap(name, place);
        // Many people are used to double clicks from other programs.
        if (luck.Next(6) == 0) Tap("double click", place);
        if (luck.Next(3) != 0) looksUntil = life.Played + 0.5;
        latest.Add(name);
        if (latest.Count <= UntilWeary) return true;
        latest.RemoveAt(0);
        return latest.Distinct().Count() > 2;
    }

    /// <summary>How boring a button is. Those of questions never are, since each question is another one.</summary>
    private float Boredom(string name)
    {
        var times = (name.Contains("/PopupPanel/") ? 0 : pressed.GetValueOrDefault(name)) * (life.Wish is { } wish && name.Contains(wish) ? 0.1f : 1);
        return (Array.Exists(lastSteps, name.Contains) ? 0.2f : 1) * (times * (0.5f + luck.NextSingle()) + 3 * luck.NextSingle());
    }

    private bool Disturb()
    {
        switch (luck.Next(5))
        {
            case 0:
                Tell("away");
                (Display.IsPaused, Display.IsFocused) = (true, false);
                Rest(luck.Next(1, 60), () => (Display.IsPaused, Display.IsFocused) = (false, true));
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

    /// <summary>Does nothing for a while. For a player who is alone, the time simply passes; friends have to go on meanwhile.</summary>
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

    /// <summary>Adds something that happens to the player to the last steps.</summary>
    public void Tell(string step)
    {
        using var visit = World.Enter();
        Course = $"{World.Clock.Frame} {RecordBook.Instance.Number} {step}".Aggregate(Course, static (sum, letter) => sum * 31 + letter);
        if (steps.LastOrDefault() != step) steps.Enqueue(step);
        if (steps.Count > Memory) steps.Dequeue();
    }
}
