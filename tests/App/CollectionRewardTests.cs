/*
 * Plays through the completion of a collection of parts: the claim to the server, then the window
 * that celebrates it, then the window with the reward. The first test goes from the inventory to
 * the windows with a fake server in between. The second gives two collections straight to the
 * celebration window.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class CollectionRewardTests : GameFixture
{
    private const int Top = 20300301, Trousers = 20400301, Boots = 20500301, Stage = 4;

    private static readonly int[] moonlight = [22000401, 20500401, 20200401, 30900401, 31300401];

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    [Fact]
    public void ThePartThatCompletesACollectionBringsItsBenefitAndReward()
    {
        var (player, ruby) = (PlayerInfo.Instance, (int)EPresentType.RUBY);
        player.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });
        player.inventory.parts = [Top, Boots];
        // Half a move is there beforehand and the answer brings another half, so the total of 1
        // below shows that benefits add up.
        player.collection.buff = [new((int)ECollectionBenefitType.AddMove, 0.5f)];
        var server = new FakeServer().On((CollectionReward.Req _) =>
            new CollectionReward.Ack { colIds = [Stage], buffs = [new((int)ECollectionBenefitType.AddMove, 0.5f)], obtains = [new(ruby, 10, 0)] });

        // Two parts of three, so nothing may be sent yet.
        player.collection.IsCollectionComplete();
        Assert.Empty(server.Calls);
        Possessions.Receive([new(EPresentType.PARTS, Trousers)]);
        Ui.obtainWindow.OnExit();
        Until(() => Ui.collectionPop.Text.Contains("무대 위의 스타") && Ui.collectionPop.Text.Contains("+1회 (또는 +5초)"), "the collection is celebrated");
        Ui.collectionPop.PanelExit();
        Until(() => Ui.obtainWindow.Object.IsShown, "its reward is shown");
        Ui.obtainWindow.OnExit();
        Assert.Equal((10, 1f), (player.monetary.aToken, player.collection.GetBenefit(ECollectionBenefitType.AddMove)));

        player.collection.IsCollectionComplete();
        Assert.Single(server.Calls);

        // The benefit stays when one of the garments is taken apart, and the next complete collection still counts.
        player.inventory.DisassemblyParts(Top);
        player.collection.IsCollectionComplete();
        Assert.Equal((1, 1f), (server.Calls.Count, player.collection.GetBenefit(ECollectionBenefitType.AddMove)));
        // The fake server gives the same answer as before, so only the second call counts here.
        player.inventory.parts.AddRange(moonlight);
        player.collection.IsCollectionComplete();
        Assert.Equal(2, server.Calls.Count);
    }

    [Fact]
    public void EachIsCelebratedByItselfBeforeTheRewardOfAll()
    {
        Ui.collectionPop.Set([Stage, 1], [new(EPresentType.RUBY, 10)]);
        var told = new HashSet<string>();
        Until(() =>
        {
            // Adding to the set succeeds only for a text not yet seen, so a window that stays
            // visible for more frames is closed once.
            if (Ui.collectionPop.Object.IsVisible && told.Add(Ui.collectionPop.Text)) Ui.collectionPop.PanelExit();
            return Ui.obtainWindow.Object.IsShown;
        }, "their reward is shown");
        Assert.Equal(2, told.Count);
    }
}
