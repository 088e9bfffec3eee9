namespace GameLib.Tests;

/// <summary>A new player is led from the first story to grade 2, and on to the first reward.</summary>
public sealed class FirstRoadTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    [Fact]
    public void WhoTouchesOnlyWhatIsLitReachesGradeTwoAndTheFirstReward()
    {
        SignUp("불빛따라");
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        var beginner = new Beginner(World);
        Follow(beginner, static () => Player.avatar.GetGrade() == 2, "grade 2");
        Follow(beginner, static () => Player.tutorial.state == 0xF, "the first road is done");
        Assert.Contains("lesson_1006_5", beginner.Seen);
    }

    private void Follow(Beginner beginner, Func<bool> isThere, string what)
    {
        var end = DateTime.UtcNow.AddSeconds(60);
        while (!isThere())
        {
            Assert.True(DateTime.UtcNow < end, $"never: {what}. Seen: {string.Join(' ', beginner.Seen)}; {World.Scenes.Active.Name} {CanvasMain.instance?.loadSceneName} {PuzzleManager.instance.state.CurrentValue} {CommonUIInstance.instance.OpenWindow} {CommonUIInstance.instance.popup.text} lit {TutorialManager.instance?.Lit?.Light.Line.language} {TutorialManager.isPuzzleTutorialProgress} {PuzzleManager.instance.curMsnBlockCollectCnt.Value}/{PuzzleManager.instance.msnTargetValue} {CommonUIInstance.instance.IsCovered}");
            beginner.Act();
            Frame();
        }
    }

    private void SignUp(string nick)
    {
        ANetManager.Instance.gateway = server.Server.Address;
        ANetManager.Instance.Init();
        var step = "";
        ANetManager.LauncherCheck(0, "1.0.0", (_, _) => ANetManager.IssueGuestId(id =>
            ANetManager.SignUp(1, id, 0, nick, "f", 0, code => Player.SetRequestPlayerInfo(() => step = $"in {code}"))));
        Until(() => step == "in 0", "the player is signed up");
    }
}
