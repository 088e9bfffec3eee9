/*
 * Sets two scrolling lists side by side: 5000 rows in one column, and 90 cells in four. Each list
 * takes one callback that makes an item and another that fills it for an index, so making and
 * filling stay apart. The steps swipe both lists and turn the wheel, and their conditions read
 * Scrolled.Y to tell whether the list has moved as it should.
 */
namespace GameLib.Gallery.Scenes;

public sealed class ListsScene : UiScene
{
    protected override void Compose()
    {
        var friends = Canvas.AddImage("panel_window").Size(560, 640).At(-310, 0);
        friends.AddLabel("친구 5,000명", Title).Along(Edge.Top, 90);
        var well = friends.AddImage("panel_well").Fill(new Margins(30, 90, 30, 30));
        var list = well.AddList(92, parent => parent.AddPart(new FriendRow()), (row, i) => row.Show(i), spacing: 8, padding: 14).Fill(4);
        list.Count = 5000;
        list.View.AddScrollBar();

        var bag = Canvas.AddImage("panel_window").Size(560, 640).At(310, 0);
        bag.AddLabel("가방", Title).Along(Edge.Top, 90);
        var cells = bag.AddList(110, parent => parent.AddButton("panel_card", "0"), (cell, i) => cell.Text = $"{i + 1}", columns: 4, spacing: 10, padding: 6)
            .Fill(new Margins(36, 96, 36, 36));
        // Four columns make 23 rows of this: 22 full ones with 88 cells, and a last one with two.
        cells.Count = 90;

        Step("a swipe throws the list", () => Swipe(list, new(0, 300)), () => list.View.Scrolled.Y > 250);
        // The cells are still at the top and are pulled further that way, so they have to come to
        // rest at 0 again.
        Step("the end stretches", () => Swipe(cells, new(0, -200)), () => cells.View.Scrolled.Y == 0);
        Step("the wheel", () => World.Current.Input.ReportWheel(-3), () => cells.View.Scrolled.Y > 200);
    }

    private sealed class FriendRow : UiPart
    {
        /// <summary>
        /// Assigned in Build, so Show must not be called before it has run.
        /// </summary>
        private Label name = null!, level = null!;

        /// <summary>
        /// The level runs from 1 to 60 and starts over: index 59 shows 60, index 60 shows 1.
        /// </summary>
        public void Show(int index) => (name.Text, level.Text) = ($"무대의 별 {index}", $"레벨 {index % 60 + 1}");

        protected override void Build()
        {
            var card = this.AddImage("panel_card").Fill();
            card.AddImage("icon_user").Size(56, 56).At(Anchor.Left, 20, 0);
            name = card.AddLabel("", Body, Anchor.Left).Fill(new Margins(92, 8, 150, 40));
            level = card.AddLabel("", Small, Anchor.Left).Fill(new Margins(92, 48, 150, 8));
            card.AddButton("button_green", "선물").Size(120, 56).At(Anchor.Right, -16, 0);
        }
    }
}
