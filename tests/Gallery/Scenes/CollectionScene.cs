/*
 * Shows the collection screen with a bag that leaves many collections incomplete. The first steps
 * open a slot and follow a missing piece to where it is sold, and two steps back lead to the
 * screen again. After that the goals and sets are shown, and the last step returns to the slots.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The collections of a girl who has half of everything.</summary>
public sealed class CollectionScene : TestScene
{
    public override void Build()
    {
        // Keeps the parts at even places, so five parts would leave the first, third and fifth. It
        // has to be done before the scene opens.
        Enter().parts = [.. AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, false).Where(static (_, i) => i % 2 == 0)];
        World.Current.Scenes.Open("Collection");
        Step("the slots", static () => { }, static () => Parts<CollectionCollectUnit>().Count == 12);
        Step("one of them", static () => Press<CollectionCollectUnit>(2));
        Step("in full", static () => { }, static () => Parts<ItemCollectPop>().Count > 3);
        // Looks for a button that can be pressed and sits directly below a collected item, which
        // is how a missing piece is told from an owned one.
        Step("what is missing", static () => Parts<Button>().Find(static button => button.IsInteractable && button.Object.Parent?.Get<ItemCollectPop>() != null)!.Click());
        Step("is sold", static () => EscapeManager.instance.EscapePop());
        Step("somewhere", static () => EscapeManager.instance.EscapePop());
        Step("the goals", static () => Part<CollectionMain>().Set(ECollectionType.Combo));
        Step("one by one", static () => Press<CollectionAvatarUnit>(1));
        Step("and the sets", static () => Part<CollectionAvatarPanel>().Object.GetBelow<TabBar>()!.Object.GetBelow<StackLayout>()!.Object.Children[1].GetBelow<Button>()!.Click());
        Step("are worn", static () => { });
        Step("the slots again", static () => Part<CollectionMain>().Set(ECollectionType.Collect));
    }
}
