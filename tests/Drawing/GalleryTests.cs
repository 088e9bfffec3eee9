using System.Numerics;

namespace GameLib.Tests;

public sealed class GalleryTests
{
    public static TheoryData<string> Names => [.. TestScene.All.Select(s => s.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void ASceneRunsThroughItsSteps(string name)
    {
        using var world = new World { IsPatient = true };
        var scene = (TestScene)Activator.CreateInstance(TestScene.All.First(s => s.Name == name).GetType())!;
        scene.Open();
        world.Run(0.5f);
        var list = new DrawList();
        // Runs the steps twice, since they also repeat when a person watches them.
        for (var round = 0; round < 2; round++)
        {
            foreach (var step in scene.Steps)
            {
                try
                {
                    step.Action();
                    for (var i = 0; i < 4; i++)
                    {
                        world.Run(0.25f);
                        foreach (var camera in world.Single<Cameras>().All) list.Build(world, camera);
                    }
                    if (round == 0 && step.Expected is { } expected) Assert.True(Awaited(world, expected));
                    Assert.Empty(CutTexts(world));
                }
                catch (Exception failure)
                {
                    throw new InvalidOperationException($"In the step \"{step.Name}\": {failure.Message}", failure);
                }
            }
        }
    }

    /// <summary>
    /// Many players press the name, the picture or the number beside a button. That has the same effect as pressing the button, and none
    /// for a moment when the button has just come up under the mouse.
    /// </summary>
    /// <param name="name">The scene.</param>
    /// <param name="last">The step after which the player presses.</param>
    /// <param name="place">What is pressed, or lies near the press. The nearest button must react.</param>
    /// <param name="x">Where the place is pressed, as a share of its width from the left.</param>
    /// <param name="y">Where the place is pressed, as a share of its height from below.</param>
    [Theory]
    [InlineData("MainMenu", "and takes input", "QUEST", 0.5f, 0.1f)]
    [InlineData("MainMenu", "and takes input", "Counter", 0, 0.5f)]
    [InlineData("ChapterMap", "is there", "map_spot", 0.5f, 0.5f)]
    [InlineData("ChapterMap", "can begin", "SkillSummary", 0.1f, 0.9f)]
    [InlineData("ChapterMap", "can begin", "btnPuzzlePlay", 0.95f, 1.1f)]
    [InlineData("BattleRoyalLobby", "they dance", "SkillSummary", 0.1f, 0.9f)]
    [InlineData("BattleRoyalLobby", "they dance", "Invite", 1.15f, -0.2f)]
    [InlineData("Duel", "is there", "SkillSummary", 0.1f, 0.9f)]
    [InlineData("Duel", "and what it has brought", "DuelResultRow", 0.1f, 0.5f)]
    [InlineData("Cards", "is filled", "FashionMark_UI", 0.5f, 0.5f)]
    [InlineData("Packs", "the packs", "btnOneOpen", 0.5f, 1.25f)]
    [InlineData("SharedWindows", "the settings", "toggle", -8, 0.5f)]
    [InlineData("Chat", "somebody speaks", "settings", -3, 0.5f)]
    [InlineData("Plaza", "the best", "ItemWorldBossRank", 0.2f, 0.5f)]
    [InlineData("EventTower", "has stages", "ItemEventStage", 0.2f, 0.5f)]
    public void WhatBelongsToAButtonAnswersAsItDoes(string name, string last, string place, float x, float y)
    {
        using var world = new World { IsPatient = true };
        var scene = (TestScene)Activator.CreateInstance(TestScene.All.First(s => s.Name == name).GetType())!;
        scene.Open();
        world.Run(0.5f);
        foreach (var step in scene.Steps.TakeWhile(step => step.Name != last).Append(scene.Steps.First(step => step.Name == last)))
        {
            step.Action();
            world.Run(1);
            if (step.Expected is { } expected) Assert.True(Awaited(world, expected));
        }
        var found = TutorialPlaces.Find(place)!;
        var button = found.Get<Button>();
        for (var at = found; button == null; at = at.Parent!) button = at.GetBelow<Button>();
        var clicks = 0;
        button.OnClick(() => clicks++);
        var area = TutorialPlaces.PixelsOf(found.Get<UiBox>()!);
        var pixel = area.Min + area.Size * new Vector2(x, y);
        Move(pixel);
        // Switches react at once, even when they have just come up under the mouse.
        var expectedAtOnce = button is Toggle ? 1 : 0;
        button.Hidden().Shown(true);
        Click();
        Assert.Equal(expectedAtOnce, clicks);
        Move(default);
        Move(pixel);
        Click();
        Assert.Equal(expectedAtOnce + 1, clicks);

        void Move(Vector2 to)
        {
            world.Input.ReportMove(to);
            world.Run(0.1f);
        }

        void Click()
        {
            world.Input.ReportDown(pixel);
            world.Run(0.1f);
            world.Input.ReportUp(pixel);
            world.Run(0.1f);
        }
    }

    /// <summary>Texts that may shrink to fit their place, and are too long for it all the same.</summary>
    private static IEnumerable<string> CutTexts(World world)
    {
        return from label in world.Scenes.Loaded.Append(world.Scenes.Kept).SelectMany(static scene => scene.Roots).AllBelow<Label>()
               where label is { MinSize: > 0, Text.Length: > 0, Object.IsVisible: true }
               let size = label.Layout.PreferredSize
               where size.X > label.Box.Width + 3 || size.Y > label.Box.Height + 3
               select label.Text;
    }

    /// <summary>Whether the step's condition comes true in time. Some steps take longer than others.</summary>
    private static bool Awaited(World world, Func<bool> expected)
    {
        for (var tries = 0; tries < 1000 && !expected(); tries++) world.Run(0.02f);
        return expected();
    }
}
