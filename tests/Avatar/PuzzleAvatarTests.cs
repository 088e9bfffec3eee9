/*
 * Lets avatars dance in simulated time and compares the states of their animators with what has
 * just happened in the puzzle. Events come in through PuzzleManager, as dance records, state and
 * score, or through direct calls of the Play methods. World.Run then moves time on before the next
 * look. The lengths of these runs matter: 0.2 seconds catches a reaction while it lasts, and
 * several seconds let the dance resume. The avatar has to be created before its animator can be
 * read.
 */
using System.Numerics;
using R3;

namespace GameLib.Tests;

public sealed class PuzzleAvatarTests : GameFixture
{
    private readonly PuzzleManager play;
    private readonly PuzzleAvatar dancer;

    public PuzzleAvatarTests()
    {
        play = PuzzleManager.instance;
        dancer = new SceneObject("PuzzleAvatar").Add<PuzzleAvatar>();
    }

    /// <summary>
    /// Looked up at each use, and usable only after CreatePuzzleAvatar.
    /// </summary>
    private Animator Animator => dancer.avatar_!.animator;

    private void Run(float seconds) => World.Run(seconds);

    [Fact]
    public void ItDancesAndAnswersWhatHappens()
    {
        dancer.CreatePuzzleAvatar();
        Run(1);
        Assert.Equal("DanceA", Animator.State);
        // The clips behind the three dances are drawn, and none may come twice.
        string[] drawn = [.. new[] { "MMotionA", "MMotionB", "MMotionC" }.Select(place => Animator.FindClip(place)!.Name)];
        Assert.Equal(3, drawn.Distinct().Count());

        play.danceRecord.Add(9);
        Run(0.2f);
        Assert.Equal("Leap", Animator.State);
        dancer.PlayPerfSkillMotion();
        Run(0.2f);
        Assert.Equal("PerfSkill", Animator.State);
        Run(6);
        Assert.Equal("DanceA", Animator.State);
        // After the skill the dancer returns to the same state but with a clip that wasn't among
        // the first three, so new dances have been drawn.
        Assert.DoesNotContain(Animator.Clip!.Name, drawn);

        dancer.PlayResultMotions();
        Run(0.2f);
        Assert.Equal("Result", Animator.State);
        dancer.PlayRestart();
        Run(1);
        Assert.Equal("DanceA", Animator.State);
    }

    /// <summary>
    /// Older versions of the game download today's dances, but don't have the code that makes the avatar dance on after a hop. The
    /// animation has to do that by itself.
    /// </summary>
    [Fact]
    public void InOlderGamesItDancesOnAfterAHop()
    {
        dancer.CreatePuzzleAvatar();
        Run(1);
        // With the controller gone, only the animator's own transitions can lead back from the
        // hop.
        dancer.avatarController_!.Destroy();
        Animator.SetTrigger("Hop");
        Run(0.2f);
        Assert.Equal("Hop", Animator.State);
        Run(6);
        Assert.Equal("DanceA", Animator.State);
    }

    /// <summary>The next stage may be played with another skill.</summary>
    [Fact]
    public void EachPlayHasTheMovementOfItsSkill()
    {
        dancer.CreatePuzzleAvatar();
        foreach (var skill in (int[])[101, 401])
        {
            // Must be set before the restart, which puts the skill's clip in place.
            PlayerInfo.Instance.puzzle.skillIdx = skill;
            dancer.PlayRestart();
            Assert.Equal(PerfSkillDataTable.GetPerfomanceSkillInfo(skill).anim, Animator.FindClip("PuzzleSkill")!.Name);
        }
    }

    [Fact]
    public void TheThirdDanceLeadsToOthers()
    {
        dancer.CreatePuzzleAvatar();
        var entered = new List<string>();
        Run(1);
        // Listening begins when DanceA is already running, so the first states entered are B and
        // C. A later DanceA shows that the round starts again.
        using var listening = Animator.Entered.Subscribe(entered.Add);
        Run(60);
        Assert.Equal(["DanceB", "DanceC"], entered.Take(2));
        Assert.Contains("DanceA", entered);
    }

    [Fact]
    public void AllInABattleBeginInTheSameFrame()
    {
        var battle = new SceneObject("Battle").Add<PuzzleBattleRoyalAvatar>();
        battle.CreatePuzzleAvatar();
        battle.PlayRestart();
        var dancers = battle.GetTimelineAvatars()!.Select(static one => one.Get<MAvatar>()!.animator).ToArray();
        // Looks five times in steps of 0.02 seconds, so that even a short delay between the
        // dancers shows.
        for (var i = 0; i < 5; i++)
        {
            Run(0.02f);
            Assert.Single(dancers.Select(static one => one.State).Distinct());
        }
        Assert.Equal("DanceA", dancers[0].State);
    }

    [Fact]
    public void ARivalDancesTheSameUntilItIsBeaten()
    {
        Assert.True(MyPuzzleLevel.instance.LoadStage(5));
        // The score that decides the battle further down is read for the same level 5.
        play.levelId.Value = 5;
        var battle = new SceneObject("Battle").Add<PuzzleBattleAvatar>();
        battle.CreatePuzzleAvatar();
        Run(1);
        var dancers = World.Scenes.Active.Roots.Select(static root => root.Get<MAvatar>()).OfType<MAvatar>().Select(static one => one.animator).ToArray();
        Assert.Equal(["DanceA", "DanceA"], dancers.Select(static one => one.State));
        // Equal states aren't enough: the clip drawn for the second dance has to be the same for
        // both, too.
        Assert.Single(dancers.Select(static one => one.FindClip("MMotionB")!.Name).Distinct());

        // After a combo, both dancers hop and begin other dances.
        Run(9);
        play.lastComboCnt = 3;
        play.danceRecord.Add(3);
        Run(2);
        Assert.Equal(["DanceA", "DanceA"], dancers.Select(static one => one.State));

        // If one strikes while both begin a dance, that dancer joins the dance afterwards.
        Run(5);
        play.danceRecord.Add(3);
        Run(1.5f);
        battle.PlayOtherBlow();
        Run(2);
        Assert.Equal(["DanceA", "DanceA"], dancers.Select(static one => one.State));
        var (one, other) = (dancers[0].Object.GetBelow<Rig>()!, dancers[1].Object.GetBelow<Rig>()!);
        // Compares the two poses bone by bone. A turn and its negative are the same rotation,
        // hence the absolute value. A product of 0.999 allows about 5 degrees between them.
        Assert.All(one.Bones.Zip(other.Bones), static pair => Assert.InRange(MathF.Abs(Quaternion.Dot(pair.First.LocalTurn, pair.Second.LocalTurn)), 0.999f, 1.001f));

        play.SetState(EPuzzleState.Clear);
        Run(0.5f);
        // Sorted, because it doesn't matter here which of the two has won.
        Assert.Equal(["Defeat", "Triumph"], dancers.Select(static one => one.State).Order());
        battle.PlayRestart();
        Run(1);
        // Reaching this score knocks out exactly one of the two, and the restart below has to
        // bring that dancer back.
        play.curScore.Value = PuzzleDataTable.GetPuzzleLevelScore(5).Item3;
        Run(0.5f);
        Assert.Single(dancers, static one => one.State == "Ko");
        battle.PlayRestart();
        Run(1);
        Assert.DoesNotContain(dancers, static one => one.State == "Ko");
    }
}
