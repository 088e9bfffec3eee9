using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Blows, lives and places.</summary>
internal sealed partial class BattleMatch
{
    /// <summary>How long a battle may last. No board lasts longer: players who are still in it have stopped reporting their lives.</summary>
    private const int LongestPlaySeconds = 600;

    /// <summary>
    /// How often blows are sent, in seconds. There are about twenty a second, so they are sent together, and only some of those between
    /// invented players.
    /// </summary>
    private const float Batch = 0.25f;

    private const int OthersInBatch = 3;

    /// <summary>The most obstacles that a blow is believed to carry, which is more than any real one does.</summary>
    private const byte MostObstacles = 6;

    /// <summary>How many seconds after losing the connection a player is out. If all players lose it in that time, the network has failed.</summary>
    private const int FarewellSeconds = 6;

    /// <summary>From when until when invented players applaud the winner, counted from the end of the battle. All fighters can be seen by then.</summary>
    private const float FirstClapSeconds = 4.8f, LastClapSeconds = 12;

    /// <summary>The shortest and the longest time between two invented players who clap.</summary>
    private const float SoonestClapSeconds = 0.3f, LatestClapSeconds = 1;

    private float untilClap = FirstClapSeconds;
    private float untilBatch;
    private bool isPlaying;

    private void Begin()
    {
        // The intro begins for everybody at the same second.
        beginAt = Now + 1;
        Enter(EBattleRoyalConnectState.PuzzlePlay);
        TryBook(() =>
        {
            foreach (var fighter in Living)
            {
                if (fighter.Board != null)
                    World.Meet(fighter.Player);
            }
            return true;
        }, out _);
    }

    private void Play(float seconds)
    {
        var played = Now - beginAt - BattleClock.IntroSeconds;
        if (played < 0) return;
        if (!isPlaying) arena.Begin();
        isPlaying = true;
        arena.Step(seconds);
        foreach (var dead in Living.Where(static fighter => fighter.Board is { IsOut: true } || fighter.IsIdle).ToArray())
        {
            if (dead.IsAsleep) Tell(dead.Player, new RcvBattleRoyalIdle(0));
            PutOut(dead);
        }
        foreach (var drowsy in Living.Where(static fighter => fighter.TakeWarning())) Tell(drowsy.Player, new RcvBattleRoyalIdle(Fighter.WarningSeconds));
        LetGo();
        untilBatch -= seconds;
        if (untilBatch <= 0 || state != EBattleRoyalConnectState.PuzzlePlay) TellBatch();
        if (played > LongestPlaySeconds)
        {
            foreach (var last in Living.OrderBy(static fighter => fighter.Life).ToArray())
                PutOut(last);
        }
    }

    /// <summary>
    /// Puts out players who have been disconnected for too long. If several were playing and all of them are gone, the network has failed,
    /// and nobody has given up. A player who was the only one left is out at once, as at home the server may end with the game.
    /// </summary>
    private void LetGo()
    {
        if (!fighters.Exists(static fighter => fighter is { Rank: 0, LeftAt: not null })) return;
        var playing = Living.Where(static fighter => fighter.Board == null).ToArray();
        var gone = Array.FindAll(playing, fighter => fighter.LeftAt <= (playing.Length > 1 ? Now - FarewellSeconds : Now));
        if (gone.Length == 0) return;
        if (playing.Length > 1 && Array.TrueForAll(playing, static fighter => fighter.LeftAt != null)) Array.ForEach(playing, CallOff);
        else Array.ForEach(gone, PutOut);
    }

    private bool TakePlay(Fighter fighter, IChatActPacket packet)
    {
        switch (packet)
        {
            case SndBattleRoyalAttack blow when isPlaying && fighter.Rank == 0:
                if (blow.Match > MostObstacles) return false;
                // Delayed packets arrive together, so blows in quick succession are ignored, not punished.
                if (!fighter.Strike(blow.Skill)) return true;
                fighter.TakeReport(blow.Life, blow.Box);
                arena.Strike(fighter, blow.Skill, blow.Match, blow.PowerLv);
                return true;
            case SndBattleRoyalHpState report when fighter.Rank == 0:
                fighter.Blame(report.Attacker);
                fighter.TakeReport(report.Life, report.Box);
                if (fighter.Life == 0) PutOut(fighter);
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_MOVE }:
                fighter.Move();
                return true;
            // Packets that arrive too early or too late are ignored, not punished.
            case SndBattleRoyalHpState or SndBattleRoyalAttack:
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_RESULT }:
                fighter.WantsResult = fighter.Rank > 0;
                // The game counts every knock-out that the result names, so all of them are booked first.
                BookTheRest();
                TellResult(fighter);
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_CLAP } when state == EBattleRoyalConnectState.PuzzleResult && fighter is { Rank: > 1, HasClapped: false }:
                fighter.HasClapped = true;
                Clap(fighter);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Puts a fighter out in the lowest open place. The last one left has won.</summary>
    private void PutOut(Fighter fighter)
    {
        if (fighter.Rank > 0) return;
        arena.PutOut(fighter, Now);
        Book(fighter);
        if (state != EBattleRoyalConnectState.PuzzlePlay) return;
        Fighter[] left = [.. Living.Take(2)];
        if (left.Length != 1) return;
        left[0].GoOut(1, Now);
        Book(left[0]);
        TellBatch();
        Enter(EBattleRoyalConnectState.PuzzleResult);
    }

    /// <summary>Has invented players who are out clap for the winner, as real ones do.</summary>
    private void Applaud(float seconds)
    {
        untilClap -= seconds;
        if (untilClap > 0 || Waited > LastClapSeconds) return;
        untilClap = float.Lerp(SoonestClapSeconds, LatestClapSeconds, luck.NextSingle());
        var crowd = fighters.FindAll(static fighter => fighter is { Board: not null, Rank: > 1, HasClapped: false });
        if (crowd.Count == 0) return;
        var fan = crowd[luck.Next(crowd.Count)];
        fan.HasClapped = true;
        TellAll(new RcvBattleRoyalClap(fan.Player, fan.Nick));
    }

    private void TellBatch()
    {
        untilBatch = Batch;
        if (arena.Attacks.Count > 0)
        {
            var others = 0;
            TellAll(new RcvBattleRoyalAttack([.. arena.Attacks.Where(attack => Here.Contains(attack.Fr) || Here.Contains(attack.To) || others++ < OthersInBatch)]));
            arena.Attacks.Clear();
        }
        var news = fighters.Where(static fighter => fighter.IsNews && fighter.Rank != 1).ToArray();
        if (news.Length == 0) return;
        TellAll(new RcvBattleRoyalHpState(Array.ConvertAll(news, static fighter =>
            new SHpStateInfo(fighter.Player, fighter.Life, fighter.Box, fighter.LastAttacker == 0 && fighter.Life == 0 ? fighter.Player : fighter.LastAttacker))));
        foreach (var fighter in news) fighter.IsNews = false;
    }
}
