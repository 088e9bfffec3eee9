/*
 * Walks through the tailor's shop by pressing its buttons: the counter, the rooms where garments
 * are made, the table where they are taken apart, then the same with an empty bag and with no
 * fashion points. Fill prepares the bag and runs before the shop opens, and again after a step has
 * emptied it. Parts are looked up when a step runs, since the scene opens them as it goes.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The tailor's shop, with a garment finished, one in the making and a free room, and at last the rooms of a beginner.</summary>
public sealed class TailorScene : TestScene
{
    public override void Build()
    {
        Enter();
        Fill();
        World.Current.Scenes.Open("TailorShop");
        Step("the counter", static () => { }, static () => Part<TailorShopHome>().Object.IsVisible);
        Step("the rooms", static () => Press("btnAssembly"));
        Step("are at work", static () => { }, static () => Parts<TailorShopSimpleAssemblySlot>().Count == 4);
        // Found by its translated text; if no button bears it, the step throws.
        Step("one could be faster", static () => Parts<Button>().Find(static button => button.Text == LanguageDataTable.GetUILanguage("tailor_instant"))!.Click());
        Step("for a ticket", static () => EscapeManager.instance.EscapePop());
        Step("another is free", static () => Press("btnMaking_01"));
        Step("for these", static () => { }, static () => Part<TailorShopAssembly>().Object.IsVisible);
        Step("say this", static () => Press<ItemBpAssembly>(0));
        Step("is it", static () => Press("btnAssemblyPossible"));
        Step("worth the time", static () => CommonUIInstance.instance.popup.CloseWindow());
        Step("back", static () => EscapeManager.instance.EscapePop());
        Step("and to the scissors", static () => Press("btnDisassembly"));
        Step("with", static () => { }, static () => Part<TailorShopDisassembly>().Object.IsVisible);
        Step("four pieces", static () =>
        {
            for (var i = 0; i < 4; i++) Press<ItemPartsDisassembly>(i);
        });
        Step("one seen closely", static () => Parts<ItemPartsDisassembly>()[1].Preview(20300101));
        Step("and the question", static () => Press("btnDisassembly"));
        Step("is withdrawn", static () => CommonUIInstance.instance.popup.CloseWindow());
        Step("without clothes or plans", static () =>
        {
            PlayerInfo.Instance.inventory.parts = [];
            PlayerInfo.Instance.inventory.blueprint = [];
            // The lists were replaced behind the panel's back, so it is set anew.
            Part<TailorShopDisassembly>().Set();
        });
        Step("there is nothing to do", static () => Part<TailorShopMain>().GotoAssembly());
        Step("at all", static () => { });
        Step("back to the counter", static () =>
        {
            Fill();
            Part<TailorShopMain>().Set(true);
        });
        Step("who knows little of fashion", static () =>
        {
            // The points go to zero before the rooms are opened. The next condition still counts
            // four slots, so it tells that the cells are there, not how many are unlocked.
            PlayerInfo.Instance.avatar.SetFashionPoint(0);
            Press("btnAssembly");
        });
        Step("has one room", static () => { }, static () => Parts<TailorShopSimpleAssemblySlot>().Count == 4);
        Step("and learns", static () =>
        {
            PlayerInfo.Instance.avatar.SetFashionPoint(700);
            EscapeManager.instance.EscapePop();
        });
    }

    private static void Fill()
    {
        var bag = PlayerInfo.Instance.inventory;
        var now = ANetManager.Instance.unixTimeStamp;
        // Every second garment is owned, which leaves others whose blueprints are still of use.
        // The added id is the one previewed in a step above.
        bag.parts = [.. AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, false).Where(static (_, i) => i % 2 == 0), 20300101];
        foreach (var row in TailorShopDataTable.instance.tableBlueprintInfo.Where(static row => AvatarDataTable.GetAvatarParts(row.partsID).isFemale)) bag.ObtainBlueprint(row.bpID);
        bag.SetFabric(new SFabric(160, 57, 141), 3);
        bag.instantComplete = 1;
        // A blueprint's id is its garment's plus 50,000,000. The parts must be set before this
        // filter, and at least two rows must pass it.
        var open = bag.blueprint.FindAll(row => !bag.IsOwnParts(row.bpId - 50_000_000));
        // The first slot ends in 90 minutes, the second ended five seconds ago, and the third is
        // empty.
        bag.SetTailorShopSlot([new SSlot(1, open[0].bpId, 1, now + 5400), new SSlot(2, open[1].bpId, 2, now - 5), new SSlot(3, 0, 0, 0)]);
    }
}
