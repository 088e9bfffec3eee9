/*
 * Tests play against others: how broken blocks turn into blows, how blows are received, and how
 * residents play boards of their own. The pvpController_ does both sides of the first two, and the
 * tests subscribe to its streams before they turn it on, so that no blow is missed. Residents are
 * stepped directly, without a TestPlay, as each has its own world.
 */
using System.Numerics;
using GameLib.AssetBuilder.Levels;
using R3;

namespace GameLib.Tests;

public sealed class VersusTests
{
    /// <summary>
    /// At level 1 three blocks make a blow. From a gauge of 10 on, level 2 needs just two, and a
    /// special blow carries four blocks instead of two.
    /// </summary>
    private static readonly PowerLadder ladder = new(
        [new() { level = 1, gauge = 0, needBlock = 3, addSkillBlock = 2 }, new() { level = 2, gauge = 10, needBlock = 2, addSkillBlock = 4 }]);

    [Fact]
    public void WhatBreaksBecomesBlowsAndPowerMakesThemCheaper()
    {
        using var board = new TestBoard("1 2 3 4 5\n2 3 4 5 1");
        board.Play.setup = board.Play.setup with { Ladder = ladder, Benefits = new PlayBenefits { Grade = 50, SkillLevel = 0 } };
        var (blows, struck) = (board.Play.pvpController_, new List<PlayerAttackInfo>());
        blows.OnPlayerAttackAsObservable().Subscribe(struck.Add);
        board.World.Step(0.01f);
        blows.On(true);
        for (var column = 0; column < 5; column++) board[column, 0].HitDeeply(BoardChecks.Item);
        // Five broken blocks make two blows, 3 + 2, since the gauge reaches level 2 on the way. At
        // three a blow there would be only one.
        Assert.Equal([1, 1], struck.Select(static blow => blow.blockCount));
        Assert.Equal((40f, 2), (blows.curPowerGauge.CurrentValue, blows.curPowerLevel.CurrentValue));
        blows.SpecialAttack(1);
        // The special blow takes its four blocks from level 2 of the ladder and raises the gauge
        // by 10.
        Assert.Equal((4, (byte)1, 50f), (struck[2].blockCount, struck[2].attackType, blows.curPowerGauge.CurrentValue));
        blows.Reset();
        Assert.Equal(1, blows.curPowerLevel.CurrentValue);
    }

    [Fact]
    public void BlowsWaitUntilTheBoardCanBeHitAndWhoStrikesTooOftenIsTold()
    {
        using var play = new TestPlay("players 2\nboard\n v v v v v v\n . . . . . .\n . . . . . .\n . . . . . .\n . . . . . .", EPuzzlePlayType.PvP1_1);
        var (blows, told) = (play.Until(EPuzzleState.Idle).Play.pvpController_, new List<PlayerDamagedInfo>());
        blows.OnPlayerDamagedAsObservable().Subscribe(told.Add);
        blows.On(false);
        // In this state the board can't be hit, so the blow is kept and no obstacle appears for a
        // whole second.
        play.Play.SetState(EPuzzleState.TcpRcvWait);
        blows.PlayerDamaged(new SDamageInfo(7, EPvpAttackType.Special, 2, Vector3.Zero));
        play.Run(1);
        Assert.Equal(0, Obstacles());
        play.Play.SetState(EPuzzleState.Play);
        play.Run(1);
        Assert.Equal(4, Obstacles());
        for (var hit = 0; hit < 2; hit++)
        {
            blows.PlayerDamaged(new SDamageInfo(7, EPvpAttackType.Normal, 1, Vector3.Zero));
            // The play has to come to rest between blows, so that each is dealt with before the
            // next one arrives.
            play.Until(EPuzzleState.Idle).Step();
        }
        // All three blows came from player 7, the special one included. The third in a row is the
        // one marked with 1.
        Assert.Equal([new(7, 0), new(7, 0), new(7, 1)], told);

        static int Obstacles() => BlockManager.instance.rentedBlocks.Count(static block => block is ImpedimentBlock);
    }

    /// <summary>Residents, the server's invented players, play in turn, each in a world of its own, and what one does never depends on the others.</summary>
    [Fact]
    public void ResidentsPlayTheirOwnBoardsAndGoOutWhenTheyDie()
    {
        using var here = new World();
        var alone = Play(1)[0];
        var together = Play(3);
        // The first resident has the same level, strength and last argument in both runs, so an
        // equal score shows that the other two haven't touched its play.
        Assert.Equal(alone, together[0]);
        Assert.True(together[2] > 2 * together[0], $"{together[2]} by an expert, {together[0]} by a novice");
        // Residents switch to their own worlds while they play and must give the caller's back.
        Assert.Same(here, World.Current);

        // Two cells have no room for three in a row, so this resident can't save itself.
        using var doomed = new ResidentPlayer(Setup(PlayRules.BattleRoyal), LevelFiles.Describe("players 2\nboard\n 1 2"), 1, 1);
        doomed.Begin();
        doomed.Step(60);
        Assert.True(doomed is { IsOut: true, Lives: 0 });

        static int[] Play(int count)
        {
            var level = LevelFiles.Describe("players 2\nboard\n" + string.Concat(Enumerable.Repeat(" v v v v v v v\n", 1).Concat(Enumerable.Repeat(" . . . . . . .\n", 7))));
            ResidentPlayer[] players = [.. Enumerable.Range(0, count).Select(i => new ResidentPlayer(Setup(PlayRules.Duel), level, i * 1.5f, 5))];
            foreach (var player in players) player.Begin();
            // 1800 steps of a thirtieth of a second make a minute. The players take turns within
            // each step, so anything they shared would get mixed up.
            for (var step = 0; step < 60 * 30; step++)
            {
                foreach (var player in players)
                    player.Step(1 / 30f);
            }
            foreach (var player in players) player.Dispose();
            // The scores are read after Dispose, so they have to outlive the resident's world.
            return [.. players.Select(static player => player.Score)];
        }

        static PlaySetup Setup(PlayRules rules) => new() { Level = 1, Rules = rules, Ladder = ladder };
    }

    /// <summary>Players who come late to a match skip its introduction. Its end is then reported while it still begins, and has to count.</summary>
    [Fact]
    public void AnIntroductionThatIsLeftOutIsOver()
    {
        using var play = new TestPlay("players 2\nboard\n 1 2 3 1 2 3", EPuzzlePlayType.PvP1_1);
        // The introduction is ended from inside the notice that it has begun, while the change of
        // state is still under way.
        play.Until(EPuzzleState.Ready).Play.state.Where(static state => state == EPuzzleState.Intro).Subscribe(_ => play.Play.GoOnFrom(EPuzzleState.Intro));
        play.Play.GoOnFrom(EPuzzleState.Ready);
        play.Step(3);
        // The states are compared by their order in the enum, where later ones are greater.
        Assert.True(play.State > EPuzzleState.Intro);
    }
}
