namespace GameLib.LocalServer;

/// <summary>Blows, lives and places.</summary>
internal sealed partial class BattleMatch
{
    /// <summary>In seconds, longer than any board lasts: whoever is left by then has stopped reporting lives.</summary>
    private const int longestPlay = 600;

    /// <summary>Blows are sent in batches, with only some of those between residents: there are about twenty a second.</summary>
    private const float batch = 0.25f;

    private const int othersInBatch = 3;

    /// <summary>Above what any blow carries.</summary>
    private const byte mostObstacles = 6;

    /// <summary>Seconds between two skills of a resident.</summary>
    private const float soonestSkill = 15, latestSkill = 55;

    private readonly List<SAttackInfo> attacks = [];
    private readonly List<(Fighter From, byte Skill, byte Blocks)> struck = [];
    private float untilBatch;
    private bool isPlaying;

    private void Begin()
    {
        // The intro begins for everybody at the same second.
        beginAt = Now + 1;
        foreach (var fighter in Living)
        {
            fighter.NextSkill = NextSkill();
            if (fighter.Board is { } board) board.Struck += blow => struck.Add((fighter, blow.attackType, (byte)blow.blockCount));
        }
        Enter(EBattleRoyalConnectState.PuzzlePlay);
    }

    private void Play(float seconds)
    {
        var played = Now - beginAt - BattleClock.IntroSeconds;
        if (played < 0) return;
        if (!isPlaying)
            foreach (var fighter in Living)
                fighter.Board?.Begin();
        isPlaying = true;
        foreach (var fighter in Living)
        {
            fighter.Step(seconds);
            if (fighter.Board == null || (fighter.NextSkill -= seconds) > 0) continue;
            fighter.NextSkill = NextSkill();
            var skill = (byte)luck.Next((int)BattleAim.MostObstacles, (int)BattleAim.First + 1);
            if (fighter.Strike(skill)) fighter.Board.UseSkill(skill);
        }
        foreach (var (from, skill, blocks) in struck) Strike(from, skill, blocks, powerLevel: 1);
        struck.Clear();
        foreach (var dead in Living.Where(static fighter => fighter.Board is { IsOut: true }).ToArray()) PutOut(dead);
        untilBatch -= seconds;
        if (untilBatch <= 0 || state != EBattleRoyalConnectState.PuzzlePlay) TellBatch();
        if (played > longestPlay)
            foreach (var last in Living.OrderBy(static fighter => fighter.Life).ToArray())
                PutOut(last);
    }

    private bool TakePlay(Fighter fighter, IChatActPacket packet)
    {
        switch (packet)
        {
            case SndBattleRoyalAttack blow when isPlaying && fighter.Rank == 0:
                if (blow.Match > mostObstacles) return false;
                // Delayed packets arrive together, so blows in quick succession are ignored, not punished.
                if (!fighter.Strike(blow.Skill)) return true;
                fighter.Report(blow.Life, blow.Box);
                Strike(fighter, blow.Skill, blow.Match, blow.PowerLv);
                return true;
            case SndBattleRoyalHpState report when fighter.Rank == 0:
                fighter.Blame(report.Attacker);
                fighter.Report(report.Life, report.Box);
                if (fighter.Life == 0) PutOut(fighter);
                return true;
            // Packets that arrive too early or too late are ignored, not punished.
            case SndBattleRoyalHpState or SndBattleRoyalAttack:
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_RESULT }:
                if (fighter.Rank > 0) Tell(fighter.Player, ResultFor(fighter));
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_CLAP } when state == EBattleRoyalConnectState.PuzzleResult && fighter is { Rank: > 1, HasClapped: false }:
                fighter.HasClapped = true;
                PayClap(fighter);
                TellAll(new RcvBattleRoyalClap(fighter.Player, fighter.Nick));
                return true;
            default:
                return false;
        }
    }

    private void Strike(Fighter from, byte skill, byte blocks, byte powerLevel)
    {
        if (Aim(from, (BattleAim)skill) is not { } target) return;
        target.Suffer(from.Player, skill, blocks);
        attacks.Add(new SAttackInfo(from.Player, target.Player, blocks, skill, from.Life, from.Box, powerLevel));
    }

    private Fighter? Aim(Fighter from, BattleAim aim)
    {
        var others = Living.Where(fighter => fighter != from);
        Fighter[] meant = [.. aim switch
        {
            BattleAim.MostObstacles => others.OrderByDescending(static fighter => fighter.Box),
            BattleAim.FewestObstacles => others.OrderBy(static fighter => fighter.Box),
            BattleAim.First => others.OrderByDescending(static fighter => fighter.Kills.Count),
            _ => others,
        }];
        if (meant.Length == 0) return null;
        return meant[luck.Next(aim == BattleAim.Anybody ? meant.Length : (meant.Length + 1) / 2)];
    }

    /// <summary>Puts a fighter out in the lowest open place. The last one left has won.</summary>
    private void PutOut(Fighter fighter)
    {
        if (fighter.Rank > 0) return;
        fighter.GoOut(Living.Count(), Now);
        if (Find(fighter.LastAttacker) is { } killer) killer.Kills.Add(fighter.Player);
        Book(fighter);
        if (state != EBattleRoyalConnectState.PuzzlePlay) return;
        Fighter[] left = [.. Living.Take(2)];
        if (left.Length != 1) return;
        left[0].GoOut(1, Now);
        Book(left[0]);
        TellBatch();
        Enter(EBattleRoyalConnectState.PuzzleResult);
    }

    private void TellBatch()
    {
        untilBatch = batch;
        if (attacks.Count > 0)
        {
            var others = 0;
            TellAll(new RcvBattleRoyalAttack([.. attacks.Where(attack => Here.Contains(attack.Fr) || Here.Contains(attack.To) || others++ < othersInBatch)]));
            attacks.Clear();
        }
        var news = fighters.Where(static fighter => fighter.IsNews && fighter.Rank != 1).ToArray();
        if (news.Length == 0) return;
        TellAll(new RcvBattleRoyalHpState(Array.ConvertAll(news, static fighter =>
            new SHpStateInfo(fighter.Player, fighter.Life, fighter.Box, fighter.LastAttacker == 0 && fighter.Life == 0 ? fighter.Player : fighter.LastAttacker))));
        foreach (var fighter in news) fighter.IsNews = false;
    }

    private float NextSkill() => float.Lerp(soonestSkill, latestSkill, luck.NextSingle());
}
