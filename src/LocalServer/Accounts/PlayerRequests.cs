/*
 * Answers requests about the caller's own profile and about other players, and applies paid and
 * free changes to the profile. Info fills only the parts that the client names, with help from
 * Balance and Detail, while Others and Details build shorter views of several players. Level
 * rewards are given on inquiry: LevelUp and FashionLevelUp claim each level that was reached and
 * hand out only what was newly claimed. Changes that cost something check their input first, then
 * pay, then write.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The player's own profile and balance, and what others see of somebody.</summary>
internal static class PlayerRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetPlayerInfo.Req, FNetProtocol.GetPlayerInfo.Ack>(Info)
        .OnLook<FNetProtocol.GetOtherInfo.Req, FNetProtocol.GetOtherInfo.Ack>(Others)
        .OnLook<FNetProtocol.OtherDetailInfo.Req, FNetProtocol.OtherDetailInfo.Ack>(Details)
        .On<FNetProtocol.UserComment.Req, FNetProtocol.UserComment.Ack>(Comment)
        .On<FNetProtocol.UserEmoticon.Req, FNetProtocol.UserEmoticon.Ack>(Mood)
        .On<FNetProtocol.LevelInquiry.Req, FNetProtocol.LevelInquiry.Ack>(LevelUp)
        .On<FNetProtocol.FashionLevelInquiry.Req, FNetProtocol.FashionLevelInquiry.Ack>(FashionLevelUp)
        .On<FNetProtocol.GetAdvState.Req, FNetProtocol.GetAdvState.Ack>((call, _) => new() { adv = Adverts.State(call) })
        .On<FNetProtocol.NicknameChage.Req, FNetProtocol.NicknameChage.Ack>(ChangeName)
        .On<FNetProtocol.AvatarSkinChange.Req, FNetProtocol.AvatarSkinChange.Ack>(ChangeSkin);

    private static FNetProtocol.GetPlayerInfo.Ack Info(Call call, FNetProtocol.GetPlayerInfo.Req request)
    {
        // Comes before the fields are read, so that a missed match the client has already been
        // told of isn't reported again under "detail".
        call.ForgetMissedMatch(request.told);
        var answer = new FNetProtocol.GetPlayerInfo.Ack();
        // A field named twice is worked out once. Parts that weren't asked for keep their
        // defaults, and one unknown name refuses the whole request.
        foreach (var field in request.fields.Distinct())
        {
            switch (field)
            {
                case "avatar":
                    // Games ask for the closet and the avatar at the same time, so each of the two requests takes off ended rentals.
                    call.TakeOffEnded();
                    answer.avatar = call.Avatar(call.Player);
                    break;
                case "balance": answer.balance = Balance(call); break;
                case "tutorial": answer.tutorial = new STutorialState((int)call.Store.Number($"SELECT tutorial FROM player WHERE sn = {call.Player}")); break;
                case "detail": (answer.detail, answer.missed) = (Detail(call, call.Player), call.MissedMatch()); break;
                case "vip": answer.vip = call.Store.Number($"SELECT vip FROM player WHERE sn = {call.Player}"); break;
                case "buffs": answer.buffs = call.Buffs(); break;
                default: throw new Refusal(ApiError.Refused, "each part of the profile is known");
            }
        }
        return answer;
    }

    private static SMonetary Balance(Call call)
    {
        // Settling comes before the stock is read, so that the heart count and the remaining time
        // in the answer belong together.
        var remain = Hearts.Settle(call);
        // Relies on one stock row per player and code, since ToDictionary throws on a repeated
        // key.
        var stock = call.Store.Rows($"SELECT code, amount FROM stock WHERE sn = {call.Player}", static row => (Code: (EPresentType)row.GetInt32(0), Amount: row.GetInt32(1)))
            .ToDictionary(static row => row.Code, static row => row.Amount);
        // A player has no row for what they never got, and that counts as 0.
        int Of(EPresentType present) => stock.GetValueOrDefault(present);
        return new SMonetary
        {
            h = Of(EPresentType.HEART),
            hRemain = remain,
            hMax = Hearts.Most(call),
            t = Of(EPresentType.RUBY),
            d = Of(EPresentType.DEN),
            sp = Of(EPresentType.SUPPORT_PACK),
            fs = Of(EPresentType.STYLE_PACK),
            gItems = [Of(EPresentType.TOY_HAMMER), Of(EPresentType.YOYO), Of(EPresentType.GLOVE)],
            rsc = Of(EPresentType.RANKOIN),
            voucher = Of(EPresentType.PARTS_EXCHANGE_VOUCHER),
            mileage = Of(EPresentType.PACK_MILEAGE),
        };
    }

    /// <summary>
    /// Serves the caller's own profile and the details of others alike, so a field added here
    /// becomes visible to both.
    /// </summary>
    private static SDetailInfo Detail(Call call, long player) => new()
    {
        rankExp = Ranking.Running(call, "exps").Rank(player),
        rankFp = Ranking.Running(call, "fps").Rank(player),
        rankBsp = Ranking.Running(call, "bsps").Rank(player),
        stageClear = call.LastStage(player),
        comment = call.Store.Text($"SELECT comment FROM player WHERE sn = {player}") ?? "",
        duelRecord = call.GetNote<SDualRecord>(player, Schema.DuelRecord),
        brRecord = call.GetNote<SBattleRoyalRecord>(player, Schema.BattleRecord),
    };

    /// <summary>
    /// Numbers without a player are dropped rather than refused, so the answer may be shorter than
    /// the list. Each entry carries its sn to tell them apart.
    /// </summary>
    private static FNetProtocol.GetOtherInfo.Ack Others(Call call, FNetProtocol.GetOtherInfo.Req request) =>
        new() { others = [.. Refusal.UnlessFew(request.snList).Where(player => call.Exists(player)).Select(player => Other(call, player))] };

    private static SOtherInfo Other(Call call, long player)
    {
        // Without a tie the default applies: type 0 and, for both dates, the first day of year 1.
        var (type, present, heart) = call.Store.Row($"SELECT type, present, heart FROM tie WHERE sn = {call.Player} AND other = {player}",
            static row => (row.GetInt32(0), DateOnly.FromDayNumber(row.GetInt32(1)), DateOnly.FromDayNumber(row.GetInt32(2))), default);
        return new SOtherInfo
        {
            sn = player,
            avatar = call.Avatar(player),
            lastTs = call.World.IsHere(player) ? 0 : call.LastSeen(player),
            fType = type,
            bSend = type == Ties.Friend && !call.IsStill(present) ? 1 : 0,
            hReq = !call.IsStill(heart) ? 1 : 0,
        };
    }

    private static FNetProtocol.OtherDetailInfo.Ack Details(Call call, FNetProtocol.OtherDetailInfo.Req request) => new()
    {
        details = [.. Refusal.UnlessFew(request.snList).Where(player => call.Exists(player)).Select(player => new SOtherDetail { sn = player, detail = Detail(call, player) })],
    };

    private static FNetProtocol.UserComment.Ack Comment(Call call, FNetProtocol.UserComment.Req request)
    {
        // The longest length itself is allowed, and an empty text clears the comment.
        Refusal.Unless(request.comment.Length <= FNetProtocol.UserComment.Longest);
        call.Store.Run($"UPDATE player SET comment = {request.comment} WHERE sn = {call.Player}");
        return new();
    }

    private static FNetProtocol.UserEmoticon.Ack Mood(Call call, FNetProtocol.UserEmoticon.Req request)
    {
        Refusal.Unless(request.emoji >= 0);
        // Copies the present avatar with one value changed, so that the clothes and the rest stay
        // as they are.
        call.Dress(call.Avatar(call.Player) with { e = request.emoji });
        return new();
    }

    private static FNetProtocol.LevelInquiry.Ack LevelUp(Call call, FNetProtocol.LevelInquiry.Req request)
    {
        var level = call.Level();
        var rewards = call.Rules.Rows<LevelRewardRow>("server.tableLevelReward");
        // Covers levels 2 to the present one: level 5 gives 2, 3, 4 and 5, and level 1 gives none.
        // Claim stands before the reward rows, so a level is claimed once for all its rows, even
        // if none of them fits. A row with first 2, every 2 and value 10 then pays at 2 and 4, and
        // the sum is 20.
        var gains = from reached in Enumerable.Range(2, level - 1)
                    where call.Claim("level", reached)
                    from row in rewards
                    where reached >= row.first && reached % row.every == 0
                    group row.value by row.type into sum
                    select new SObtain(sum.Key, sum.Sum());
        // The query runs only here, and its claims are side effects. Running it a second time
        // would find the levels claimed and yield nothing.
        return new() { lvl = level, obtains = call.Give([.. gains]) };
    }

    private static FNetProtocol.FashionLevelInquiry.Ack FashionLevelUp(Call call, FNetProtocol.FashionLevelInquiry.Req request)
    {
        var (level, isMale) = (call.FashionLevel(), call.Sex() == "m");
        // The part is tested before the claim, so a level without a part for this sex stays
        // unclaimed. Like the query above, this is lazy and must be run through only once.
        var parts = call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp").Where(row => row.level <= level)
            .Select(row => (row.level, Part: isMale ? row.rewardMale : row.rewardFemale))
            .Where(row => row.Part != 0 && call.Claim("fashion level", row.level));
        return new() { fLvl = level, obtains = call.Give([.. parts.Select(static row => new SObtain(EPresentType.PARTS, row.Part))]) };
    }

    private static FNetProtocol.NicknameChage.Ack ChangeName(Call call, FNetProtocol.NicknameChage.Req request)
    {
        Nickname.Check(call, request.nick);
        // Nickname.Check lets the caller's own name pass, so this keeps them from paying for the
        // name they already have.
        Refusal.Unless(request.nick != call.Avatar(call.Player).nick);
        call.PayFor(EPresentType.NICK_NAME_CHANGE, 0, request.price);
        call.Store.Run($"UPDATE player SET nick = {request.nick} WHERE sn = {call.Player}");
        // Comes after the update, when the new name is stored.
        call.Introduce();
        return new();
    }

    private static FNetProtocol.AvatarSkinChange.Ack ChangeSkin(Call call, FNetProtocol.AvatarSkinChange.Req request)
    {
        // Skins run from 0 to one below Skins, the same range as at sign-up. The check precedes
        // the payment, so a refused colour costs nothing.
        Refusal.Unless(request.k >= 0 && request.k < FNetProtocol.AvatarSkinChange.Skins);
        call.PayFor(EPresentType.SKIN_COLOR_CHANGE, 0, request.price);
        call.Dress(call.Avatar(call.Player) with { k = request.k });
        return new();
    }
}
