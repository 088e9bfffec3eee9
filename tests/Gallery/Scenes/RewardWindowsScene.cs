/*
 * Hands ever different lists of rewards to Possessions.Receive and waits for the shared obtain
 * window to show them, then walks through the collection popup and the VIP window. The garments
 * are taken from the avatar table by position, so the scene needs at least six rows there.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The reward windows, from a single coin to a whole wardrobe, and those of collections and VIP passes.</summary>
public sealed class RewardWindowsScene : TestScene
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public override void Build()
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f" });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var parts = AvatarDataTable.instance.tableAvatar.ConvertAll(static row => new SObtain(92, row.partsID));
        Show("one thing", new(1, 100, 0), new(1, 50, 0));
        Show("six kinds", new(1, 1500, 0), new(2, 5, 0), new(3, 2, 0), new(5, 1, 0), new(20, 1, 0), new(7, 30, 713));
        Show("items, and vouchers for some", parts[0], new(11, TailorShopDataTable.instance.tableBlueprintInfo[9].bpID, 0), new(9, 3, 0),
            new(9, 2, parts[2].giftValue), new(80, 86400, 0), new(91, parts[5].giftValue, 0),
            new(16, AvatarMotionDataTable.instance.tableAvatarMotion[^1].partsID, 0));
        Show("a garment that is there already", new SObtain(9, 6, parts[^1].giftValue));
        // The table is joined to itself so that 50 rows are enough to reach 99.
        Show("ninety-nine", [.. parts.Concat(parts).Take(99)]);
        Show("nothing worth a row", new SObtain(1, 0));
        Step("collections", static () =>
        {
            Ui.obtainWindow.OnExit();
            Ui.collectionPop.Set([1, 4], [new SObtain(2, 10)]);
        });
        // Two collections, 1 and 4, were set, hence two exits before the obtain window is awaited.
        Step("one after the other", static () => Ui.collectionPop.PanelExit());
        Step("what they brought", static () => Ui.collectionPop.PanelExit());
        Step("is shown", static () => { }, static () => Ui.obtainWindow.Object.IsShown);
        Step("VIPs", static () =>
        {
            Ui.obtainWindow.OnExit();
            Ui.vipBenefit.OnEnter();
        });
    }

    private void Show(string name, params List<SObtain> rewards) => Step(name, () =>
    {
        // The window of the step before is left first: the condition below asks merely whether it
        // is shown, and couldn't tell old rewards from new.
        Ui.obtainWindow.OnExit();
        Possessions.Receive(rewards);
    }, static () => Ui.obtainWindow.Object.IsShown);
}
