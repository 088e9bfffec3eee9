/*
 * Lets windows, the chat's scrolling and long lines move frame by frame, and compares positions,
 * scales and callbacks with what they must be by then. Frame makes time pass, so its counts must
 * fit the durations set on the tweens. Callbacks add a word to ends, which shows how many
 * movements have finished and in which order.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class WindowTweenTests : UiFixture
{
    private readonly List<string> ends = [];

    [Fact]
    public void EachChannelGoesInAndBackAndTellsItsEnd()
    {
        var part = Canvas.AddBox();
        var tween = part.Object.Add(new UITween
        {
            isStartControl = true,
            isMove = true,
            startPos = new Vector3(-100, 0, 0),
            endPos = new Vector3(50, 0, 0),
            moveTime = 0.2f,
            isScale = true,
            scaleTime = 0.4f,
            scaleDelay = 0.1f,
            isRotate = true,
            endRotate = 90,
        });
        // The game's time stands still from here on, and the tween must run all the same.
        World.Clock.Scale = 0;
        tween.Enter(() => ends.Add("in"));
        Assert.Equal((-100, 0, 0), (part.Offset.X, part.Object.LocalScale.X, part.Object.Angle));
        // The move ends after 0.2 s and the scale after 0.1 + 0.4 = 0.5 s, so these frames must
        // last longer than the one and shorter than the other.
        Frame(15);
        Assert.Equal((50, "in"), (part.Offset.X, string.Join(' ', ends)));
        Frame(30);
        // Move and scale each call back, so one Enter gives two words.
        Assert.Equal((1, "in in"), (part.Object.LocalScale.X, string.Join(' ', ends)));

        tween.Exit(() => ends.Add("out"));
        Frame(60);
        Assert.Equal((-100, 0, "in in out out"), (part.Offset.X, part.Object.LocalScale.X, string.Join(' ', ends)));
    }

    [Fact]
    public void CurveIsFollowedTheSameWayEveryTime()
    {
        var ball = new SceneObject("Ball");
        var tween = ball.Add(new UITween
        {
            isStartControl = true,
            isMoveSpline = true,
            moveTime = 0.1f,
            moveSpline = [new(1, 0, 0), new(2, 2, 0), new(3, 0, 0)],
        });
        // Enter must end at the last point and Exit at the first, even if Enter comes twice. If
        // Exit turned the list of points round in place, the next Enter would end at 1.
        foreach (var (isEnter, x) in ((bool, float)[])[(true, 3), (false, 1), (true, 3), (true, 3)])
        {
            if (isEnter) tween.Enter();
            else tween.Exit();
            Frame(10);
            Assert.Equal(x, ball.LocalPosition.X, 0.01f);
        }
    }

    [Fact]
    public void PartlyHiddenWindowArrivesAllTheSame()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var window = Canvas.AddPart(new Window());
        var hidden = window.AddBox().SpringsIn();
        window.AddBox().SlidesIn(50, 0);
        var spinner = window.AddBox();
        // This one turns in a loop, so the window must not wait for its end.
        spinner.Object.Add(new UITween { isStartControl = true, isRotate = true, rotateTime = 1, isRotateLoop = true });
        window.SceneEnter(() => ends.Add("there"));
        Assert.Equal(ESceneStete.Enter, MainManager.sceneStete.CurrentValue);
        Frame();
        // The box vanishes in the middle of its movement, yet the window must become Idle and call
        // back just once.
        hidden.Hidden();
        Frame(30);
        Assert.Equal((ESceneStete.Idle, "there"), (MainManager.sceneStete.CurrentValue, string.Join(' ', ends)));

        // No frame passes before the check, so a hidden window has to call back within SceneEnter.
        window.Hidden().SceneEnter(() => ends.Add("at once"));
        Assert.Equal(["there", "at once"], ends);
    }

    [Fact]
    public void ChatFollowsTheReaderAtTheBottomAndLeavesTheOthersInPeace()
    {
        var view = Canvas.AddScrollView().Size(300, 200);
        view.Content.AsColumn().Fit();
        var bar = view.AddScrollBar();
        var back = Canvas.AddButton("down").Size(50, 50).At(300, 0);
        var chat = view.Box.Object.Add(new UIViewAutoScroll { scrollButton = back });
        chat.Init(view, view.Content);
        // Ten lines of 50 make at least 500, more than the 200 that the view shows, so there is
        // something to scroll.
        for (var i = 0; i < 10; i++) Say();
        Assert.Equal((0, false), (view.Position, back.Object.IsShown));

        Press(view);
        Drag(new Vector2(0, -200));
        Release();
        Frame(120);
        var read = view.Scrolled.Y;
        Say();
        Assert.Equal((read, true), (view.Scrolled.Y, back.Object.IsShown));

        Click(back);
        Frame(2);
        Assert.Equal((0, false), (view.Position, back.Object.IsShown));

        // The player can also scroll up with the bar.
        Press(bar.Handle);
        Drag(new Vector2(0, 60));
        Release();
        read = view.Scrolled.Y;
        Say();
        Assert.Equal((read, true), (view.Scrolled.Y, back.Object.IsShown));

        // Adds a line first and then tells the chat, which can only follow what is already there.
        // The frames let the position settle before it is compared.
        void Say()
        {
            view.Content.AddBox().Size(280, 50);
            chat.Scrolling(false);
            Frame(2);
        }
    }

    /// <summary>
    /// A name that is too long for its place moves to and fro while it is visible. If it was set while it was hidden, it must not get two
    /// movements at once, or it would jump.
    /// </summary>
    [Fact]
    public void ALongLineWandersWheneverItIsSeen()
    {
        World.Register(new Fonts());
        var card = Canvas.AddBox().Hidden();
        card.AddPart(new UIFlowText(Styles.Body)).Size(60, 30).Set("한여름밤의별빛댄서현우", false);
        foreach (var isSeen in (bool[])[true, false, true])
        {
            card.Shown(isSeen);
            Frame();
            Assert.Equal(isSeen ? 1 : 0, World.Tweens.Count);
        }
    }

    /// <summary>
    /// Adds nothing, so the test runs what UISceneTween itself does.
    /// </summary>
    private sealed class Window : UISceneTween;
}
