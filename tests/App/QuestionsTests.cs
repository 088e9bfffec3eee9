using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Somebody presses whatever there is on each screen of the menu, and the back key whenever the game asks something. That leaves everything as it was.</summary>
public sealed class QuestionsTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>How often something is pressed on each screen.</summary>
    private const int Presses = 60;

    /// <summary>How many frames the player looks at the effect of a press.</summary>
    private const int Glance = 12;

    /// <summary>How many frames pass after each press of the back key.</summary>
    private const int Rest = 20;

    private readonly Random luck = new(1);
    private readonly Dictionary<string, int> pressed = [];

    /// <summary>All questions that the game has asked.</summary>
    private readonly HashSet<string> asked = [];

    /// <summary>The questions that leave something changed when the back key answers no, or an invitation closes them.</summary>
    private readonly HashSet<string> lost = [];

    [Fact]
    public void TheBackKeySaysNoAndLosesNothing()
    {
        KnowTheStories();
        var beginner = Begin("되묻기왕", static call =>
        {
            ReachTheTailor(call);
            call.Store.Run($"UPDATE player SET tutorial = {Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step)} WHERE sn = {call.Player}");
            call.Give(new SObtain(EPresentType.RUBY, 3000), new(EPresentType.DEN, 90_000), new(EPresentType.RANKOIN, 900), new(EPresentType.PARTS, 20200203), new(EPresentType.BLUE_PRINT, 70300301),
                new(EPresentType.FABRIC_RED, 900), new(EPresentType.FABRIC_BLUE, 900), new(EPresentType.FABRIC_GREEN, 900), new(EPresentType.PARTS_REQUISITION, 9));
            for (var friend = 0; friend < 3; friend++) Friends.Follow(call, call.Store.Number($"SELECT sn FROM player WHERE resident = 1 ORDER BY sn LIMIT 1 OFFSET {friend}"));
        });
        foreach (var place in MenuPlaces.All.Where(static place => place.Scene.Length > 0))
        {
            for (var i = 0; i < Presses; i++)
            {
                if (Ways.instance.Scene != ESCENE_TYPE.MAIN) Restart(beginner);
                if (Ways.instance.Screen != place.Scene || !TryPress()) Open(place.Type);
            }
        }
        Assert.True(asked.Count > 15, string.Join('\n', asked));
        Assert.Empty(lost);
    }

    /// <summary>Presses what was pressed least often, and says no if that leads to a question.</summary>
    private bool TryPress()
    {
        var ui = World.Single<UiInput>();
        var buttons = World.Scenes.Loaded.Append(World.Scenes.Kept).SelectMany(static scene => scene.Roots).AllBelow<Button>();
        buttons.RemoveAll(button => !button.Object.IsVisible || !button.IsInteractable || !ui.CanReach(button));
        if (buttons.Count == 0) return false;
        var next = buttons.MinBy(button => pressed.GetValueOrDefault(NameOf(button)) + luck.NextSingle())!;
        pressed[NameOf(next)] = pressed.GetValueOrDefault(NameOf(next)) + 1;
        Touch(next.Box);
        for (var i = 0; i < Glance; i++) Frame();
        var popup = CommonUIInstance.instance.popup;
        if (!popup.IsOpen || !popup.btnDoubleCancel.Object.IsVisible) return true;
        Until(static () => !ANetManager.Instance.isWaiting, "the answers");
        var text = popup.text;
        var here = Ways.instance.Here;
        var changes = RecordBook.Instance.Number;
        asked.Add(text);
        // An invitation closes a question without any answer, so nothing would switch the button on again.
        if (!next.IsInteractable) lost.Add(text);
        // If a list is open below the question, the first press closes only the list.
        for (var i = 0; i < 2 && popup.Object.IsShown; i++) PressEscape(Rest);
        Until(static () => !ANetManager.Instance.isWaiting, "the answers");
        // When this question comes, the play has begun already, and the player only decides whether to see its story.
        var isBegun = text == LanguageDataTable.GetSystemLanguage("SYS_POPUP_STORY_PLAYING_QUESTION");
        if (here.IsOver && !isBegun || changes != RecordBook.Instance.Number || popup.Object.IsShown) lost.Add(text);
        return true;
    }

    private static string NameOf(Button button)
    {
        var name = button.Text;
        for (var (at, left) = (button.Object, 4); at != null && left > 0; at = at.Parent, left--) name = $"{at.Name}/{name}";
        return name;
    }
}
