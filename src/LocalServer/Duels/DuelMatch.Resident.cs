/*
 * Runs the server-side opponent of a duel through the same paths that a connected player's packets
 * take. SeatResident adds it as a side with a board, whose events are turned into strikes and
 * dances. StepResident is called on each step of the match and moves it through loading, play,
 * score reports and skills. On entering PuzzleEnd, FinishResident files its result, so that only
 * the real player's score is still awaited.
 */
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The invented player who joins a duel when no real one does, with a board of its own.</summary>
internal sealed partial class DuelMatch
{
    /// <summary>The opponent is drawn from this many invented players near the player's level.</summary>
    private const int Choice = 12;

    /// <summary>How long an invented player takes to load.</summary>
    private const float LoadingSeconds = 3;

    /// <summary>How often an invented player has a skill ready.</summary>
    private const float SkillSeconds = 38;

    /// <summary>How often the player is sent the score of an invented opponent.</summary>
    private const float ScoreSeconds = 1;

    private Duellist? resident;
    private ResidentPlayer? board;
    private float skillIn = SkillSeconds, scoreIn = ScoreSeconds;
    private bool isPlaying;

    private void SeatResident(long player)
    {
        var luck = World.Dice();
        var (rival, skill) = World.Store.Transact(() =>
        {
            var call = new Call(World, player, "");
            var exp = call.Stock(EPresentType.EXP);
            // Sorted by distance in experience, either way: at 500, a player with 480 comes before
            // one with 530.
            var near = World.Store.Rows(
                $"SELECT sn FROM player JOIN stock USING (sn) WHERE resident = 1 AND code = {(int)EPresentType.EXP} ORDER BY abs(amount - {exp}) LIMIT {Choice}",
                static row => row.GetInt64(0));
            var rival = near[luck.Next(near.Count)];
            World.Meet(rival);
            return (rival, DuelSkill.Choose(call, luck));
        });
        board = Opponents.ForDuel(World.Rules, stage, skill, luck.Next());
        board.Struck += blow => StrikeForResident(blow.blockCount, blow.attackType);
        board.Danced += () => Dance(resident!);
        resident = NewSide(rival);
        // No connection will ever set this, and the duel starts only once both sides are here.
        resident.IsHere = true;
        sides.Add(resident);
    }

    private void StepResident(float seconds)
    {
        if (board == null || resident == null) return;
        switch (state)
        {
            case EDuelConnectState.MatchSuccess when !resident.IsLoaded && Waited > LoadingSeconds:
                resident.IsLoaded = true;
                Load();
                break;
            // Played is negative during the countdown, as playFrom lies ahead; isPlaying keeps the
            // board from beginning twice.
            case EDuelConnectState.PuzzlePlay when Played >= 0 && !isPlaying:
                isPlaying = true;
                board.Begin();
                break;
        }
        if (state is EDuelConnectState.MatchSuccess or EDuelConnectState.PuzzlePlay) board.Step(seconds);
        if (!isPlaying || state != EDuelConnectState.PuzzlePlay) return;
        if ((scoreIn -= seconds) <= 0)
        {
            scoreIn = ScoreSeconds;
            // Blows carry the score as well, so this only reports what has changed since.
            if (board.Score != resident.Score) StrikeForResident(0, (byte)EPvpAttackType.Normal);
        }
        // Counts down only during play, so the first skill comes 38 seconds in.
        if ((skillIn -= seconds) > 0) return;
        skillIn = SkillSeconds;
        board.UseSkill((byte)EPvpAttackType.Special);
    }

    /// <summary>
    /// Strike holds these blows to the same limits as a player's; a refused one is dropped.
    /// </summary>
    private void StrikeForResident(int blocks, byte type) =>
        Strike(resident!, new ReqPvpGamePlayerAttack(0, (byte)blocks, type, (uint)board!.Score, (ushort)board.Obstacles));

    private void FinishResident()
    {
        // Close clears the board but leaves the resident set.
        if (board == null || resident == null) return;
        var turns = board.Turns;
        resident.Finish(new ReqPvpGameResult((ushort)turns.perfect.Value, (ushort)turns.great.Value, (ushort)turns.cool.Value, 1, (uint)board.Score), Played);
    }
}
