namespace GameLib.Tests;

public sealed class ServerMenuTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private const int rubyCode = 2, part = 10, part7Days = 91;

    [Fact]
    public async Task GarmentsAreSewnWornRentedAndTakenApart()
    {
        using var player = await server.Join("재단사");
        const int blueprint = 70300201, jacket = blueprint - 50_000_000;
        server.Give(player, rubyCode, 5000);
        var style = await player.Ask(new FNetProtocol.GetStyleShopInfo.Req());
        Assert.Equal([1, 2, 3], style.slots.Select(static slot => slot.slot));
        await player.Refused(new FNetProtocol.BlueprintAssembly.Req(1, blueprint));

        var bought = await player.Ask(new FNetProtocol.BuyParts.Req(rubyCode, 1, 11, [jacket]));
        Assert.Equal(blueprint, Assert.Single(bought.obtains).giftValue);
        await player.Refused(new FNetProtocol.BlueprintAssembly.Req(2, blueprint));
        var done = (await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, blueprint))).doneTs;
        await player.Refused(new FNetProtocol.BlueprintAssemblyComplete.Req(1));
        Assert.Equal(style.fabric.fbR, (await player.Ask(new FNetProtocol.AssemblyCancel.Req(1))).obtains[0].giftValue + (await player.Ask(new FNetProtocol.GetStyleShopInfo.Req())).fabric.fbR - 6);

        done = (await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, blueprint))).doneTs;
        server.Clock.Turn(TimeSpan.FromSeconds(done - server.Clock.Seconds));
        Assert.Contains((await player.Ask(new FNetProtocol.BlueprintAssemblyComplete.Req(1))).obtains, static gain => gain is { giftType: part, giftValue: jacket });
        Assert.Equal(jacket, (await player.Ask(new FNetProtocol.PutOnClothes.Req([new SPutOn("j", jacket)]))).avatar.j);

        await player.Ask(new FNetProtocol.PartsDisassembly.Req([jacket]));
        Assert.Equal(0, (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar"]))).avatar.j);
        await player.Refused(new FNetProtocol.PutOnClothes.Req([new SPutOn("j", jacket)]));

        await player.Ask(new FNetProtocol.BuyParts.Req(rubyCode, 1, part7Days, [30600001]));
        await player.Ask(new FNetProtocol.PutOnClothes.Req([new SPutOn("r", 30600001)]));
        server.Clock.Turn(TimeSpan.FromDays(8));
        Assert.Empty((await player.Ask(new FNetProtocol.GetParts.Req())).rents);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar"]))).avatar.r);
    }
}
