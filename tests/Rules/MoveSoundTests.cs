/*
 * Checks which sounds a move makes and in which order, and that the sound of a blow is loudest
 * when the blow lands. The first test lets an Ear listen while a Turn swipes and the board comes
 * to rest. The second times a running blow on the world's clock and compares that with the samples
 * of the sound.
 */
using GameLib.AssetBuilder.Sounds;

namespace GameLib.Tests;

/// <summary>The sounds of a move, from the swipe until the board rests.</summary>
public sealed class MoveSoundTests
{
    /// <summary>
    /// In the first case the swap makes no match, so the move is heard twice, there and back.
    /// </summary>
    [Theory]
    [InlineData("1 4 1 1|3 1 4 3", "0 0 v", "InGame_move InGame_move")]
    // Matches of falling blocks sound higher.
    [InlineData("2 4 5|3 1 2|5 1 3|4 3 4|2 1 5", "1 4 ^", "InGame_move combo_1 combo_2")]
    [InlineData("3 4 1 3 4|1 1 2 1 1", "2 0 v", "InGame_move boom_match combo_1")]
    [InlineData("- - H1 - - -|1 1 2 3 b1 b1|4 5 4 b1 b1 b1", "2 0 v", "InGame_move combo_1 boom_horizontal box")]
    public void AMoveIsHeard(string before, string swipe, string sounds)
    {
        using var board = new TestBoard(before.Replace('|', '\n'));
        _ = PuzzleLooks.instance;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        var ear = new Ear();
        Turn.Await(board);
        new Turn(board).Swipe(swipe);
        board.Rest();
        // Replace minds the case, so the prefix ingame_ goes while InGame_move stays whole.
        Assert.Equal(sounds, string.Join(' ', ear.Heard).Replace("ingame_", ""));
    }

    /// <summary>These sounds begin with the aiming. Tuned to the music they would run faster or slower, and strike at another moment.</summary>
    [Theory]
    [InlineData(ESOUND_EFFECT.ingame_item_hammar)]
    [InlineData(ESOUND_EFFECT.ingame_item_glove)]
    [InlineData(ESOUND_EFFECT.ingame_bomb_mix)]
    [InlineData(ESOUND_EFFECT.pvp_obstacles_set)]
    public void ABlowIsHeardWhenItLands(ESOUND_EFFECT sound)
    {
        using var board = new TestBoard("1 2 1 2\n3 H1 V1 3\n2 1 2 1");
        var blow = board.Board.Start(sound switch
        {
            ESOUND_EFFECT.ingame_item_hammar => board.Board.Crt_HitWithToyHammer(board[0, 0]),
            ESOUND_EFFECT.ingame_item_glove => board.Board.Crt_HitWithGlove(board[0, 0]),
            ESOUND_EFFECT.ingame_bomb_mix => CombinedBombAction.BombCombiTween(board[1, 1].block!, board[2, 1].block!),
            _ => ImpedimentAttack.DoNormalAttack(default, 1, ImpedimentAttack.Delay, ImpedimentAttack.Duration),
        });
        // Holds the starting time at first, and after the loop the seconds that the blow took.
        var lands = board.World.Clock.Time;
        while (blow.IsRunning) board.Step();
        lands = board.World.Clock.Time - lands;

        var wave = GameSounds.All().First(source => source.Name == sound.ToString()).Make();
        // The index of the sample furthest from zero, divided by the samples per second, gives the
        // moment of the strike in seconds. It may differ from the landing by 0.05.
        var loudest = wave.Index().MaxBy(static sample => MathF.Abs(sample.Item)).Index / (double)SoundSource.SampleRate;
        Assert.Equal(lands, loudest, 0.05);
        Assert.DoesNotContain(sound.ToString(), SoundSupporter.instance.tunedSounds);
    }
}
