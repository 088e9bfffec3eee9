/*
 * Tests rewards from the tables and from the mail against a running server. For each reward table
 * a player joins, receives the rewards one by one, and must own something different after each.
 * Exists decides beforehand whether a reward names something that the game knows. A further test
 * mails rewards that don't exist together with a real one, and expects the real one to arrive.
 * Both tests share one server through the fixture, so they join under different names.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>The game knows every item that it gives, draws or sells, and each adds to what the player owns.</summary>
public sealed class GivenRewardsTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    /// <summary>The tables in which a value of 0 stands for any item of a grade.</summary>
    private static readonly string[] drawn = ["server.tableDraw", "server.tableBlackMarket", "server.tableRankoinShop"];

    public static TheoryData<string> Tables => [.. RewardTables.Names];

    [Theory]
    [MemberData(nameof(Tables))]
    public async Task EveryRewardIsReceived(string table)
    {
        // A table that yields no rows would pass the checks below without testing anything, hence
        // NotEmpty.
        SObtain[] rewards = [.. RewardTables.Read(table).Select(static row => row.What)];
        Assert.NotEmpty(rewards);
        Assert.DoesNotContain(rewards, reward => !Exists(reward, drawn.Contains(table)));

        // The table's position in the list makes the name differ between tables, as the players
        // meet on the same server.
        using var player = await server.Join($"상받기{RewardTables.Names.ToList().IndexOf(table)}");
        // A value of 0 names no certain item, so there is nothing definite to give.
        foreach (var reward in rewards.Where(static reward => reward.giftValue > 0).Distinct())
        {
            // Takes away what earlier rewards have brought. Otherwise a reward for something
            // already owned could change nothing and be reported wrongly.
            server.As(player, static call => call.Store.Run($"DELETE FROM belonging WHERE sn = {call.Player}"));
            var before = await Owned(player);
            server.As(player, call => call.Give(reward));
            Assert.True(before != await Owned(player), $"{reward.Kind} {reward.giftValue} brings nothing");
        }
    }

    /// <summary>A mistake in a table must keep nobody from the rest of their mail, or from signing in.</summary>
    [Fact]
    public async Task WhatDoesNotExistIsLeftOut()
    {
        // The ruby gift starts with 0, because the amount is in the server's rules and can be read
        // just inside the call below.
        var (den, welcome) = (new SObtain(EPresentType.DEN, 5), new SObtain(EPresentType.RUBY, 0));
        SObtain[] wrong =
        [
            new(EPresentType.PARTS, 1), new(EPresentType.PARTS_7DAY, 1), new(EPresentType.PARTS_30DAY, 1), new(EPresentType.MOTION, 1), new(EPresentType.BLUE_PRINT, 1),
            new(EPresentType.NONE, 1), new((EPresentType)999, 1),
        ];
        using var player = await server.Join("없는상");
        server.As(player, call =>
        {
            // The real gift is sent last. If one of the wrong ones stopped the work, the den
            // behind them would be missing.
            foreach (var gift in (SObtain[])[.. wrong, den]) Mails.Send(call, call.Player, MailKind.Gift, gift, "inbox_welcome", 0);
            welcome = welcome with { giftValue = call.Rules.Economy.WelcomeRuby };
        });
        var taken = await player.Ask(new FNetProtocol.ObtainItem.Req(MailKind.Gift, [new SMailID("", 0)], long.MaxValue));
        Assert.Equal([welcome, den], taken.obtains);
        // The wrong mails must be gone too, or they would come up again whenever the player opens
        // the mail.
        Assert.Empty((await player.Ask(new FNetProtocol.GetMailInfo.Req(MailKind.All))).mails);
        // RemoveAll counts the notes and clears them away at once: seven wrong gifts must leave
        // exactly seven notes.
        lock (server.Notes) Assert.Equal(wrong.Length, server.Notes.RemoveAll(static note => note.Contains("doesn't exist")));
    }

    /// <summary>All that the server tells of a player's belongings.</summary>
    private static async Task<string> Owned(ServerPlayer player)
    {
        // Joins five answers into one text, so that a change in any of them shows, whichever kind
        // of reward was given. A kind that shows in none of these answers would be reported as
        // bringing nothing.
        FAck[] told =
        [
            await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar", "balance", "vip"])), await player.Ask(new FNetProtocol.GetParts.Req()),
            await player.Ask(new FNetProtocol.GetMotion.Req("")), await player.Ask(new FNetProtocol.GetStyleShopInfo.Req()), await player.Ask(new FNetProtocol.EventStage.Req()),
        ];
        return string.Join('\n', told.Select(static part => System.Text.Encoding.UTF8.GetString(WireJson.Write<object>(part))));
    }

    /// <summary>
    /// The order of the cases matters. NONE is refused even in a drawn table, and a 0 there is
    /// accepted before the item is looked up: PARTS with 0 passes in server.tableDraw, but
    /// elsewhere needs a row with that partsID. Kinds without a case of their own, such as 999,
    /// must be counted balances with a value above 0.
    /// </summary>
    private static bool Exists(SObtain reward, bool isDrawn) => reward.Kind switch
    {
        EPresentType.NONE => false,
        _ when isDrawn && reward.giftValue == 0 => true,
        EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY => AvatarDataTable.instance.tableAvatar.Exists(row => row.partsID == reward.giftValue),
        EPresentType.MOTION => AvatarMotionDataTable.GetAvatarMotion(reward.giftValue).partsID != 0,
        EPresentType.BLUE_PRINT => TailorShopDataTable.ConvertBpIdToPartsId(reward.giftValue) != 0,
        EPresentType.EXP or EPresentType.FASHION_POINT or EPresentType.VIP_FREE_PATH or EPresentType.RANDOM_BLUEPRINT or EPresentType.RANDOM_FABRIC => reward.giftValue > 0,
        _ => reward.giftValue > 0 && Balances.IsCounted(reward.Kind),
    };
}
