using System.Numerics;

namespace GameLib.Tests;

public sealed class PlayChatTests : PuzzleScreen
{
    private static readonly Vector2[] windows = [new(1280, 720), new(1024, 768), new(1680, 720), new(800, 1000)];

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    private ChatLine Line => Part<ChatLine>();

    /// <summary>This is tested in the second play in a row, since something that the first one's result has opened may still be there.</summary>
    [Fact]
    public void NothingLiesOverWhatThePlayerPresses()
    {
        Open(16);
        Part<PuzzleGamePresenter>().resulted!();
        Assert.True(Chat.mainChatPreview.Object.IsVisible);
        Part<PuzzleGamePresenter>().GoNextStage();
        Until(() => Play.state.CurrentValue == EPuzzleState.Load);
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
        Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Channel_User, 2, "춤추는고양이", 2, new string('ㅋ', 200), 0));
        foreach (var window in windows)
        {
            World.Single<Display>().Size = window;
            World.Run(0.2f);
            var buttons = Part<UIPuzzleCommonHud>().Object.AllBelow<Button>();
            buttons.RemoveAll(static button => !button.Object.IsVisible);
            Assert.Superset(new HashSet<string> { "Button_PerfSkillLaunch", "Chat line" }, buttons.Select(static button => button.Object.Name).ToHashSet());
            Assert.All(buttons, button => Assert.All(Points(button), point => Assert.True(IsWithin(World.Single<UiInput>().Find(point), button), $"{button.Object.Name} is covered in {window}")));

            var board = PzlBoardManager.instance;
            var top = World.Single<Cameras>().Find("PuzzleCamera")!.ToScreen(board.CellToWorld(new Cell(board.xPosMin, board.yPosMax)) + new Vector3(PzlBoardManager.halfCellSize)).Y;
            Assert.True(Points(Line).All(point => point.Y > top), $"the chat covers the board in {window}");
        }
    }

    [Fact]
    public void TheChatKeepsOutOfTheEndOfAPlay()
    {
        Open(16);
        Assert.True(Line.Object.IsVisible);
        Play.remainedMoves.Value = 0;
        Until(() => Part<PuzzleGamePresenter>().popup.gameOver.IsOpen);
        Assert.False(Line.Object.IsVisible);
    }

    /// <summary>
    /// The chat's strip is narrower beside a result. A line that is too long for it ends in an ellipsis, so that it always begins with the
    /// name of whoever speaks.
    /// </summary>
    [Fact]
    public void TheNewestWordsBeginWithWhoSpeaksInEveryWidth()
    {
        Open(16);
        var strip = Chat.mainChatPreview;
        strip.Open(EChatChannelType.General);
        for (var line = 0; line < 4; line++) Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Channel_User, 2, "춤추는고양이", 2, "오늘 밤도 우리 다 같이 끝까지 춤춰요! 늦으면 안 돼요! 광장에서 만나요, 모두 데려오세요!", 0));
        World.Run(1);
        var lines = strip.Object.GetBelow<ScrollView>()!;
        AssertWhole();
        var hidden = lines.Range.Y;
        strip.Close();
        strip.Open(EChatChannelType.General, isAside: true);
        World.Run(0.2f);
        Assert.Equal(hidden, lines.Range.Y, 0.001f);
        Assert.Equal(0, lines.Position, 0.001f);
        AssertWhole();

        void AssertWhole()
        {
            Assert.All(lines.Content.Object.AllBelow<Label>(), static label => Assert.True(label.Layout.PreferredSize.Y <= label.Box.Height + 4, label.Text));
        }
    }

    /// <summary>
    /// The chat's strip appears where the button was that skips to the result, so it takes no clicks at first. If the chat's window is open
    /// at that moment, it closes, and the player sees the result.
    /// </summary>
    [Fact]
    public void WhoeverStillSkipsOpensNoChat()
    {
        Open(16);
        Chat.OpenMainChatWindow();
        Part<PuzzleGamePresenter>().resulted!();
        World.Run(0.3f);
        Assert.False(IsOpenedByAClick());
        // The last star lands.
        World.Run(1);
        Assert.False(IsOpenedByAClick());
        World.Run(0.7f);
        Assert.True(IsOpenedByAClick());

        bool IsOpenedByAClick()
        {
            var middle = Points(Chat.mainChatPreview).First();
            World.Input.ReportDown(middle);
            World.Run(0.05f);
            World.Input.ReportUp(middle);
            World.Run(0.05f);
            return Chat.mainChatWindow.Object.IsShown;
        }
    }

    private static bool IsWithin(SceneObject? found, IUi part)
    {
        while (found != null && found != part.Box.Object) found = found.Parent;
        return found != null;
    }

    /// <summary>The middle of a part and four places near its corners, in pixels.</summary>
    private static IEnumerable<Vector2> Points(IUi part)
    {
        var (area, at) = (part.Box.Area, part.Box.Object);
        var camera = at.GetAbove<Canvas>()!.Camera;
        foreach (var share in (Vector2[])[new(0.5f), new(0.1f), new(0.9f), new(0.1f, 0.9f), new(0.9f, 0.1f)])
            yield return camera.ToScreen(Vector3.Transform(new Vector3(area.Min + area.Size * share, 0), at.ToWorld));
    }
}
