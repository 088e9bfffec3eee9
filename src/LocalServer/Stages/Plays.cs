using System.Security.Cryptography;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The play that a player has open, from its beginning until it is cleared or given up.</summary>
internal static class Plays
{
    /// <summary>Opens a play in place of any that was left open, and returns its key.</summary>
    public static string Begin(Call call, PlayMode mode, int stage, bool paidHeart)
    {
        var key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));
        call.Store.Run($"INSERT OR REPLACE INTO play (sn, key, mode, stage, heart, began) VALUES ({call.Player}, {key}, {(int)mode}, {stage}, {(paidHeart ? 1 : 0)}, {call.Now})");
        call.ExpectReport(Counting.Daily);
        return key;
    }

    /// <summary>Refuses unless the play with this key is open.</summary>
    public static void Check(Call call, PlayMode mode, int stage, string key) =>
        Refusal.Unless(call.Store.Has($"SELECT 1 FROM play WHERE sn = {call.Player} AND mode = {(int)mode} AND stage = {stage} AND key = {key}"));

    /// <summary>Ends the play, or refuses if it is not open.</summary>
    public static EndedPlay End(Call call, PlayMode mode, int stage, string key)
    {
        Check(call, mode, stage, key);
        var (heart, continues, began) = call.Store.Row(
            $"SELECT heart, continues, began FROM play WHERE sn = {call.Player}",
            static row => (row.GetInt32(0), row.GetInt32(1), row.GetInt64(2)), default);
        call.Store.Run($"DELETE FROM play WHERE sn = {call.Player}");
        return new EndedPlay(began, call.Now < began ? int.MaxValue : call.Now - began, continues, heart == 1);
    }

    /// <summary>Ends the play as won. Refuses a win much sooner than the best players need.</summary>
    public static EndedPlay Win(Call call, PlayMode mode, int stage, string key)
    {
        const float least = 5, shareOfBest = 0.7f;
        var (play, level) = (End(call, mode, stage, key), LevelOf(call, mode, stage));
        Refusal.Unless(!call.World.IsShared || play.Seconds >= Math.Max(least, shareOfBest * call.Rules.BestPlay(level).seconds));
        return play with { IsPaid = Lead.Take(call, level) };
    }

    /// <summary>Offers to continue the open play of a kind, at a price that rises.</summary>
    public static Offer Fail(Call call, PlayMode mode)
    {
        var open = call.Store.Row(
            $"SELECT stage, continues FROM play WHERE sn = {call.Player} AND mode = {(int)mode}",
            static row => (Stage: row.GetInt32(0), Continues: row.GetInt32(1)), default);
        Refusal.Unless(open.Stage != 0);
        call.Store.Run($"UPDATE play SET offered = 1 WHERE sn = {call.Player}");
        return Offer.Of(call, mode, open.Stage, open.Continues);
    }

    /// <summary>Sells the offered continue at the offered price, whatever price the client names.</summary>
    public static Offer Continue(Call call, PlayMode mode, int stage, string key, bool byFilm)
    {
        Check(call, mode, stage, key);
        var (continues, offered) = call.Store.Row($"SELECT continues, offered FROM play WHERE sn = {call.Player}", static row => (row.GetInt32(0), row.GetInt32(1)), default);
        Refusal.Unless(offered == 1);
        var offer = Offer.Of(call, mode, stage, continues);
        if (byFilm)
        {
            Adverts.Use(call, EAdsKey.FREE_STAGE_BUY_MOVES);
            offer = offer with { Added = call.Rules.IsTimed(LevelOf(call, mode, stage)) ? AdvertContinue.Seconds : AdvertContinue.Moves, Bombs = [] };
        }
        else
        {
            call.Pay(EPresentType.RUBY, ContinuePrice.Of(offer.Price, offer.Sale));
        }
        call.Store.Run($"UPDATE play SET continues = continues + 1, offered = 0 WHERE sn = {call.Player}");
        return offer;
    }

    /// <summary>Gives up a lost play, which still earns some experience.</summary>
    public static List<SObtain> Abandon(Call call, PlayMode mode, int stage, string key)
    {
        End(call, mode, stage, key);
        return call.Give(new SObtain(EPresentType.EXP, call.Rules.Economy.FailExp));
    }

    /// <summary>Keeps the best result of a stage. Returns whether it is the first.</summary>
    public static bool Record(Call call, PlayMode mode, int stage, int stars, int score)
    {
        var isFirst = !call.Store.Has($"SELECT 1 FROM record WHERE sn = {call.Player} AND mode = {(int)mode} AND stage = {stage}");
        call.Store.Run(
            $"""
            INSERT INTO record VALUES ({call.Player}, {(int)mode}, {stage}, {stars}, {score})
            ON CONFLICT DO UPDATE SET star = max(star, excluded.star), score = max(score, excluded.score)
            """);
        return isFirst;
    }

    /// <summary>The best results of a stage. On a shared server invented players only take the places that real ones leave.</summary>
    public static List<SPuzzleRank> Best(Call call, PlayMode mode, int stage)
    {
        if (!call.World.IsShared) return Of($"SELECT sn, score FROM record WHERE mode = {(int)mode} AND stage = {stage} ORDER BY score DESC, sn LIMIT {SPuzzleRank.Shown}");
        // One query for both kinds would read all records.
        var ranks = ((int[])[0, 1]).SelectMany(resident => Of(
            $"""
            SELECT sn, score FROM record JOIN player USING (sn) WHERE mode = {(int)mode} AND stage = {stage} AND resident = {resident}
            ORDER BY score DESC, sn LIMIT {SPuzzleRank.Shown}
            """));
        return [.. ranks.Take(SPuzzleRank.Shown).OrderByDescending(static rank => rank.score)];

        List<SPuzzleRank> Of(Sql query) => call.Store.Rows(query, static row => new SPuzzleRank { sn = row.GetInt64(0), score = row.GetInt32(1) });
    }

    /// <summary>Finds the level that a stage plays. Some kinds of play number their stages in their own way.</summary>
    public static int LevelOf(Call call, PlayMode mode, int stage) => mode switch
    {
        PlayMode.EventTower => call.Rules.Rows<SEventStageInfo>("eventstage.tableEventStage").Find(row => row.index == stage).stageId,
        PlayMode.MasterChallenge => MasterChallenge.LevelOf(call, stage),
        _ => stage,
    };
}
