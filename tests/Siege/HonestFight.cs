using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Plays duels and battles as an honest player with a real board. Throws if the server refuses anything.</summary>
internal sealed class HonestFight(ServerPlayer player, GameRules rules, Random luck)
{
    private const byte Free = 0, Heart = 1;
    private const float Skill = 1;

    private readonly Queue<PlayerAttackInfo> blows = new();

    /// <summary>Queues for a ranked duel and plays it. False when the opponent left before it began.</summary>
    public async Task<bool> Duel()
    {
        using var chat = await SocketPlayer.Chat(player);
        var fee = await Fee();
        await player.Ask(new FNetProtocol.DuelQueueRegist.Req(1));
        var call = await chat.Next<NtfRoomInvitationArrvied>();
        using var match = await SocketPlayer.Duel(player, call.RoomAddr!, (ENetRoomType)call.RoomType, call.RoomNo, fee);
        ResidentPlayer? board = null;
        var state = EDuelConnectState.MatchRegist;
        var playFrom = long.MaxValue;
        var isPlaying = false;
        var hasResult = false;
        try
        {
            await match.Stay(Hear, Step);
            return hasResult;
        }
        finally
        {
            board?.Dispose();
        }

        async Task<bool> Hear(IChatActPacket packet)
        {
            switch (packet)
            {
                case AckPvpGamePlayerAttack blow when blow.To == player.Number && blow.HasBlocks():
                    board?.Suffer(blow.Fr, (EPvpAttackType)blow.Skill, blow.Match);
                    break;
                case AckPvpGameResult result:
                    var score = result.Ranks!.Single(row => row.Sn == player.Number).Score;
                    if (score != board!.Score) throw new InvalidOperationException($"{board.Score} points in a duel became {score}.");
                    return hasResult = true;
                case AckPvpGameState news:
                    state = (EDuelConnectState)news.State;
                    if (news.DuelType == 0) throw new InvalidOperationException("A duel was refused.");
                    if (state < 0) return true;
                    if (state == EDuelConnectState.MatchSuccess)
                    {
                        board = Follow(Opponents.ForDuel(rules, news.Stage, Skill, luck.Next()));
                        await match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
                    }
                    if (state == EDuelConnectState.PuzzlePlay) playFrom = news.PlayUntil - rules.Economy.DuelSeconds;
                    if (state == EDuelConnectState.PuzzleEnd)
                    {
                        var turns = board!.Turns;
                        await match.Send(new ReqPvpGameResult((ushort)turns.perfect.Value, (ushort)turns.great.Value, (ushort)turns.cool.Value, 1, (uint)board.Score));
                    }
                    break;
            }
            return false;
        }

        async Task Step(float seconds)
        {
            if (board == null || state > EDuelConnectState.PuzzlePlay) return;
            if (!isPlaying && Now >= playFrom)
            {
                isPlaying = true;
                board.Begin();
            }
            board.Step(seconds);
            while (blows.TryDequeue(out var blow))
                await match.Send(new ReqPvpGamePlayerAttack(0, (byte)blow.blockCount, blow.attackType, (uint)board.Score, (ushort)board.Obstacles));
        }
    }

    /// <summary>Fights a battle royal until the board is lost or all others are out, and gives the place.</summary>
    public async Task<int> Battle()
    {
        using var match = await SocketPlayer.Battle(player, await Fee());
        ResidentPlayer? board = null;
        var playFrom = long.MaxValue;
        var isPlaying = false;
        var isOut = false;
        var lastAttacker = 0L;
        var place = 0;
        try
        {
            await match.Stay(Hear, Step);
            return place;
        }
        finally
        {
            board?.Dispose();
        }

        async Task<bool> Hear(IChatActPacket packet)
        {
            switch (packet)
            {
                case RcvBattleRoyalAttack { Attacks: { } attacks }:
                    foreach (var blow in attacks.Where(blow => blow.To == player.Number && !isOut))
                    {
                        lastAttacker = blow.Fr;
                        board?.Suffer(blow.Fr, blow.Skill > 0 ? EPvpAttackType.Special : EPvpAttackType.Normal, blow.Match);
                    }
                    break;
                case RcvBattleRoyalHpState { UnderAttacks: { } news } when !isOut && news.Any(row => row.Sn == player.Number && row.Life == 0):
                    throw new InvalidOperationException("A fighter who still played was put out.");
                case RcvBattleRoyalResult result:
                    place = result.Ranks!.Single(row => row.Sn == player.Number).Rank;
                    return true;
                case RcvBattleRoyalState news:
                    var state = (EBattleRoyalConnectState)news.State;
                    if (state < 0) throw new InvalidOperationException($"A battle ended with {state}.");
                    if (state == EBattleRoyalConnectState.StartCountZero)
                    {
                        board = Follow(Opponents.ForBattle(rules, news.Stage, Skill, luck.Next()));
                        await match.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_READY));
                    }
                    if (state == EBattleRoyalConnectState.PuzzlePlay) playFrom = news.BeginAt + BattleClock.IntroSeconds;
                    if (state == EBattleRoyalConnectState.PuzzleResult && !isOut) await End();
                    break;
            }
            return false;
        }

        async Task Step(float seconds)
        {
            if (board == null || isOut) return;
            if (!isPlaying && Now >= playFrom)
            {
                isPlaying = true;
                board.Begin();
            }
            board.Step(seconds);
            // Each attack comes from a move, which the game reports, too.
            if (blows.Count > 0) await match.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_MOVE));
            while (blows.TryDequeue(out var blow))
                await match.Send(new SndBattleRoyalAttack((byte)blow.blockCount, blow.attackType, (byte)board.Lives, Box(), 1));
            if (!board.IsOut) return;
            await match.Send(new SndBattleRoyalHpState(0, Box(), lastAttacker));
            await End();
        }

        Task End()
        {
            isOut = true;
            return match.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_RESULT));
        }

        byte Box() => (byte)Math.Min(board!.Obstacles, byte.MaxValue);
    }

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>The fee for a match. A player who has no heart left plays for points only.</summary>
    private async Task<byte> Fee() => (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.h > 0 ? Heart : Free;

    private ResidentPlayer Follow(ResidentPlayer board)
    {
        blows.Clear();
        board.Struck += blows.Enqueue;
        return board;
    }
}
