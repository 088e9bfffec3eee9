using System.Numerics;

namespace GameLib.Tests;

public sealed class GuidePlaceTests : GameFixture
{
    private static readonly Rect screen = new(new Vector2(-640, -360), new Vector2(1280, 720));

    /// <summary>The guide's words lie beside what the lesson highlights if the screen has room for that, and in the middle otherwise.</summary>
    [Theory]
    [InlineData(-606, -302, -330, 230, 1)]
    [InlineData(302, 606, -330, 230, -1)]
    [InlineData(-80, 610, -344, 272, -1)]
    [InlineData(-606, -302, -100, 100, 0)]
    [InlineData(-606, -420, -330, 230, 0)]
    [InlineData(-200, 200, -330, 230, 0)]
    public void TheWordsLeaveWhatIsLitFree(float left, float right, float bottom, float top, int side)
    {
        var talk = new SceneObject("Canvas").Add<Canvas>().AddPart(new TutorialNPCTalk());
        talk.Set(new STutorial { language = "lesson_1050_1" }, new Rect(new Vector2(left, bottom), new Vector2(right - left, top - bottom)), screen);
        var (middle, half) = (talk.Box.Offset.X, talk.Box.Width / 2);
        Assert.Equal(side, MathF.Sign(middle));
        Assert.InRange(MathF.Abs(middle) + half, half, 640);
        if (side > 0) Assert.True(middle - half >= right);
        if (side < 0) Assert.True(middle + half <= left);
    }

    /// <summary>Even a highlighted place as wide as the screen stays free, if the guide's words have room above or below it.</summary>
    [Theory]
    [InlineData(-265, 205, 1)]
    [InlineData(-220, 330, -1)]
    [InlineData(-300, -200, 1)]
    [InlineData(200, 300, -1)]
    public void TheWordsStandWhereTheyHaveRoom(float bottom, float top, int side)
    {
        var talk = new SceneObject("Canvas").Add<Canvas>().AddPart(new TutorialNPCTalk());
        talk.Set(new STutorial { language = "lesson_1050_1" }, new Rect(new Vector2(-600, bottom), new Vector2(1200, top - bottom)), screen);
        var (middle, half) = (talk.Box.Offset.Y, talk.Box.Height / 2);
        Assert.Equal(side, MathF.Sign(middle));
        Assert.True(side > 0 ? middle - half >= top : middle + half <= bottom);
        Assert.InRange(MathF.Abs(middle) + half, half, 360);
    }

    /// <summary>
    /// For example, a lesson lights up the big panel of a pack. The words may cover it, but not the pack's name high on it, or the button
    /// low on it that opens the pack.
    /// </summary>
    [Fact]
    public void TheWordsMayCoverWhatIsLitButNeitherItsNameNorWhatIsToBeTouched()
    {
        var (lit, target) = (new Rect(new Vector2(-326, -342), new Vector2(956, 608)), new Rect(new Vector2(115, -320), new Vector2(180, 80)));
        var name = new Rect(new Vector2(-292, 192), new Vector2(224, 54));
        var talk = new SceneObject("Canvas").Add<Canvas>().AddPart(new TutorialNPCTalk());
        talk.Set(new STutorial { language = "lesson_1040_2" }, lit, screen, target: target, name: name);
        Assert.False(talk.Covers(target));
        Assert.False(talk.Covers(name));
    }

    /// <summary>The finger touches the edge of what it points at, from a side where it neither leaves the screen nor lies under the guide's words.</summary>
    [Theory]
    [InlineData(-100, 100, -40, 40, 0, -1)]
    [InlineData(290, 620, -345, -215, 0, 1)]
    [InlineData(-600, -300, -330, 340, 1, 0)]
    [InlineData(300, 600, -330, 340, -1, 0)]
    public void TheFingerLeavesWhatItPointsAtFree(float left, float right, float bottom, float top, int x, int y)
    {
        var target = new Rect(new Vector2(left, bottom), new Vector2(right - left, top - bottom));
        var finger = new SceneObject("Canvas").Add<Canvas>().AddPart(new TutorialFinger());
        finger.Tap(target, static hand => screen.Holds(hand) ? 0 : 1);
        var middle = Vector3.Transform(finger.Object.GetBelow<Image>()!.Object.LocalPosition, finger.Object.LocalTurn) + finger.Object.LocalPosition;
        Assert.False(target.Contains(new Vector2(middle.X, middle.Y)));
        Assert.Equal((x, y), Side(new Vector2(middle.X, middle.Y) - target.Center, target.Size / 2));

        static (int, int) Side(Vector2 way, Vector2 half) =>
            MathF.Abs(way.X) > half.X ? (MathF.Sign(way.X), 0) : (0, MathF.Sign(way.Y));
    }

    /// <summary>
    /// A press anywhere on the place that a lesson highlights counts for its button. But the second press of two doesn't, since it was
    /// meant for what lay there before.
    /// </summary>
    [Fact]
    public void WhatHasJustBeenLitTakesNoPressBesideItsButton()
    {
        var row = new SceneObject("Canvas").Add<Canvas>().AddBox("Row").Size(600, 100);
        var (clicks, button) = (0, row.AddButton().At(Anchor.Right).Size(100, 80));
        button.OnClick(() => clicks++);
        var area = TutorialPlaces.PixelsOf(row);
        var light = new TutorialLight { Area = () => area, Target = () => TutorialPlaces.PixelsOf(button.Box) };
        var hand = new Hand(World, Pass);
        Pass();
        hand.Follow(light, area);
        Assert.Equal(0, clicks);
        for (var i = 0; i < 60; i++) Pass();
        hand.Follow(light, area);
        Assert.Equal(1, clicks);

        void Pass()
        {
            CommonUIInstance.instance.lesson.Show(light, area);
            Frame();
        }
    }

    [Fact]
    public void ATouchBesideWhatIsLitCompletesTheWords()
    {
        var area = TutorialPlaces.PixelsOf(new SceneObject("Canvas").Add<Canvas>().AddButton().Size(100, 80).Box);
        var light = new TutorialLight { Area = () => area, Line = new STutorial { language = "lesson_1050_1" } };
        var lesson = CommonUIInstance.instance.lesson;
        Pass();
        Assert.True(lesson.talk.IsTyping);
        new Hand(World, Pass).Tap(area.Max + area.Size);
        Assert.False(lesson.talk.IsTyping);

        void Pass()
        {
            lesson.Show(light, area);
            Frame();
        }
    }

    /// <summary>The line stays until the player has had a moment to read it.</summary>
    [Fact]
    public void ADoubleClickOnlyCompletesTheWords()
    {
        var (isSeen, lesson) = (false, CommonUIInstance.instance.lesson);
        var area = TutorialPlaces.PixelsOf(new SceneObject("Canvas").Add<Canvas>().AddButton().Size(100, 80).Box);
        var light = new TutorialLight { Area = () => area, Touched = () => isSeen = true, Line = new STutorial { language = "lesson_1050_1" } };
        var hand = new Hand(World, Pass);
        Pass();
        for (var click = 0; click < 2; click++) hand.Tap(area.Max + area.Size);
        Assert.Equal((false, false), (lesson.talk.IsTyping, isSeen));
        for (var i = 0; i < 60; i++) Pass();
        hand.Tap(area.Max + area.Size);
        Assert.True(isSeen);

        void Pass()
        {
            lesson.Show(light, area);
            Frame();
        }
    }
}
