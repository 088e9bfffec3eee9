using System.Text;
using System.Text.RegularExpressions;

namespace GameLib.Tests;

/// <summary>
/// What a player has, has done and may still do today, as the server's answers say. Times are left out, and so are ranks, which change with
/// the points of others.
/// </summary>
internal static partial class Belongings
{
    private static readonly Type[] questions =
    [
        typeof(FNetProtocol.Bedges.Req), typeof(FNetProtocol.GetPlayerInfo.Req), typeof(FNetProtocol.GetParts.Req), typeof(FNetProtocol.GetStyleShopInfo.Req),
        typeof(FNetProtocol.GetQuestInfo.Req), typeof(FNetProtocol.GetDailyMissionState.Req), typeof(FNetProtocol.GetTimeMission.Req), typeof(FNetProtocol.GetSeasonPathState.Req),
        typeof(FNetProtocol.GetInAppProducts.Req), typeof(FNetProtocol.GetAdvState.Req), typeof(FNetProtocol.GetTopRanker.Req), typeof(FNetProtocol.WorldBossState.Req),
        typeof(FNetProtocol.ContestList.Req), typeof(FNetProtocol.EventStage.Req), typeof(FNetProtocol.MasterChallengeInfo.Req), typeof(FNetProtocol.RankoinShopList.Req),
    ];

    public static string[] Of(PlayersMachine machine)
    {
        var replies = Array.ConvertAll(questions, question => machine.Send(FReq.PathOf(question), "{}"u8.ToArray()));
        // On a full disk no day can begin, so the server can't answer. It notes whatever else goes wrong.
        if (replies.Contains(null)) return [];
        return [.. questions.Zip(replies, static (question, reply) => $"{question.DeclaringType!.Name} {reply!.Code} {Moment().Replace(Encoding.UTF8.GetString(reply.Body), "…")}")];
    }

    public static void Compare(Surroundings life, string[] before, string[] after)
    {
        foreach (var (old, now) in before.Zip(after))
        {
            if (old != now)
                life.Note($"Something was lost or came twice:\n  before: {old}\n  after:  {now}");
        }
    }

    /// <summary>Matches times, ranks, and the number of a price list, which changes with the times in it.</summary>
    [GeneratedRegex(@"\b1\d{9}\b|""priceV"":""\w+""|""(rank|rankGrade|yesterday|participant)"":[\d.]+|""topRanker"":{[^}]*}")]
    private static partial Regex Moment();
}
