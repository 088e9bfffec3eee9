using System.Text.Json;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>The game knows every item that it gives, draws or sells, and each adds to what the player owns.</summary>
public sealed class GivenRewardsTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    /// <summary>Values of 0 stand for any item of a grade.</summary>
    private static readonly string[] drawn = ["tableDraw", "tableBlackMarket", "tableRankoinShop"];

    private readonly Bundle data = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data"));

    /// <param name="table">The table.</param>
    /// <param name="list">Its list.</param>
    /// <param name="pairs">The columns of code and value, or one column of texts such as "1:500,2:5".</param>
    [Theory]
    [InlineData("attendance", "tableDayAttendance", "type reward")]
    [InlineData("collection", "tableCollection", "bonusType bonusValue")]
    [InlineData("attendance", "tableWeekAttendance", "type rewardMale", "type rewardFemale")]
    [InlineData("dailymission", "tableDailyMission", "rewardType rewardValue")]
    [InlineData("event_pack", "tableEventPackSet", "rewardType rewardValue")]
    [InlineData("eventstage", "tableEventStage", "firstClearT firstClearV", "rewardType rewardValue")]
    [InlineData("inapp", "tableInAppInfo", "immediatelyReward")]
    [InlineData("puzzle", "tablePuzzleChapter", "chapterRewardType chapterRewardValue")]
    [InlineData("questmission", "tableQuest", "questReward rewardValue")]
    [InlineData("questmission", "tableQuestMission", "rewardType rewardValue")]
    [InlineData("seasonpath", "tableSeasonPath", "rewardFree", "rewardPass")]
    [InlineData("server", "tableBlackMarket", "type value")]
    [InlineData("server", "tableCoupon", "type value")]
    [InlineData("server", "tableDraw", "type value")]
    [InlineData("server", "tableFirstClear", "type value")]
    [InlineData("server", "tableLevelReward", "type value")]
    [InlineData("server", "tableRankoinShop", "type value")]
    [InlineData("server", "tableStart", "type value")]
    [InlineData("timemission", "tableTimeMissionInfo", "rewardType1 rewardValue1", "rewardType2 rewardValue2", "rewardType3 rewardValue3", "rewardType4 rewardValue4")]
    [InlineData("worldboss", "tableWorldBossReward", "rewardS", "rewardA", "rewardB", "rewardC", "rewardD", "rewardE")]
    public async Task EveryRewardIsReceived(string table, string list, params string[] pairs)
    {
        var rewards = new List<SObtain>();
        foreach (var row in JsonDocument.Parse(data.Load<string>(table)!).RootElement.GetProperty(list).EnumerateArray())
            foreach (var pair in pairs)
            {
                if (pair.Split(' ') is [var code, var value]) rewards.Add(new SObtain(row.GetProperty(code).GetInt32(), row.GetProperty(value).GetInt32(), 0));
                else rewards.AddRange(row.GetProperty(pair).GetString()!.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static text => text.Split(':')).Select(static text => new SObtain(int.Parse(text[0]), int.Parse(text[1]), 0)));
            }
        Assert.NotEmpty(rewards);
        rewards.RemoveAll(static reward => reward.giftType == 0);
        Assert.DoesNotContain(rewards, reward => !Exists(reward, drawn.Contains(list)));

        using var player = await server.Join($"상{list.Length}{list[^1]}{pairs.Length}{table[0]}");
        foreach (var reward in rewards.Where(static reward => reward.giftValue > 0).Distinct())
        {
            server.As(player, static call => call.Store.Run($"DELETE FROM belonging WHERE sn = {call.Player}"));
            var before = await Owned(player);
            server.As(player, call => call.Give(reward));
            Assert.True(before != await Owned(player), $"{reward.Kind} {reward.giftValue} brings nothing");
        }
    }

    /// <summary>All that the server tells of a player's belongings.</summary>
    private static async Task<string> Owned(ServerPlayer player)
    {
        FAck[] told =
        [
            await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar", "balance", "vip"])), await player.Ask(new FNetProtocol.GetParts.Req()),
            await player.Ask(new FNetProtocol.GetMotion.Req("")), await player.Ask(new FNetProtocol.GetStyleShopInfo.Req()), await player.Ask(new FNetProtocol.EventStage.Req()),
        ];
        return string.Join('\n', told.Select(static part => System.Text.Encoding.UTF8.GetString(WireJson.Write<object>(part))));
    }

    private static bool Exists(SObtain reward, bool isDrawn) => reward.Kind switch
    {
        EPresentType.NONE => false,
        _ when isDrawn && reward.giftValue == 0 => true,
        EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY => AvatarDataTable.instance.tableAvatar.Exists(row => row.partsID == reward.giftValue),
        EPresentType.MOTION => AvatarMotionDataTable.GetAvatarMotion(reward.giftValue).partsID != 0,
        EPresentType.BLUE_PRINT => TailorShopDataTable.ConvertBpIdToPartsId(reward.giftValue) != 0,
        EPresentType.EXP or EPresentType.FASHION_POINT or EPresentType.VIP_FREE_PATH or EPresentType.RANDOM_BLUEPRINT or EPresentType.RANDOM_FABRIC => reward.giftValue > 0,
        _ => reward.giftValue > 0 && new SMonetary().With(reward.Kind, 1) != null,
    };
}
