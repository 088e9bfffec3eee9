/*
 * Checks by exact numbers how rows, columns, grids and panels place their children and how labels
 * fit their text, and that laying out a full screen allocates nothing. Positions run from the
 * parent's centre to the child's, with x to the right and y upwards. Changes to boxes are read
 * after the next Frame, or at once after Relayout; a label's Layout is read straight after a
 * change.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class LayoutTests : UiFixture
{
    [Fact]
    public void ARowSharesItsRoomAndFollowsItsChildren()
    {
        var row = Canvas.AddRow(10).Size(500, 100);
        row.Padding = 20;
        var (a, b, c) = (row.AddBox().Size(100, 40), row.AddBox().Size(7, 40).Grow(), row.AddBox().Size(50, 20));
        Frame();
        // Padding leaves 460 of 500, from -230 to 230. The first box ends at -130, so its centre
        // is -180. The growing box ignores its width of 7 and gets 460 - 100 - 50 - 2 * 10 = 290.
        Assert.Equal((-180, 40), (a.Object.LocalPosition.X, a.Height));
        Assert.Equal((25, 290), (b.Object.LocalPosition.X, b.Width));
        c.Object.IsShown = false;
        Frame();
        // A hidden child gives up its gap as well as its width: 460 - 100 - 10 = 350.
        Assert.Equal(350, b.Width);
        a.Object.SiblingIndex = 2;
        Frame();
        Assert.Equal((-55, 180), (b.Object.LocalPosition.X, a.Object.LocalPosition.X));

        var column = Canvas.AddColumn(5).Size(200, 300);
        var (d, e) = (column.AddBox().Size(100, 40), column.AddBox().Size(50, 60));
        column.IsStretched = true;
        Frame();
        // A column fills from the top: 150 - 20 = 130, then 150 - 40 - 5 - 30 = 75.
        Assert.Equal((130, 75, 200), (d.Object.LocalPosition.Y, e.Object.LocalPosition.Y, e.Width));
    }

    [Fact]
    public void AGridFillsItsRows()
    {
        var grid = Canvas.AddGrid(100, 50, 10).Size(350, 10).Fit();
        for (var i = 0; i < 7; i++) grid.AddBox();
        Frame();
        // Three cells and two gaps take 320 of 350, and a fourth wouldn't fit. Seven boxes make
        // three rows: 3 * 50 + 2 * 10 = 170.
        Assert.Equal(170, grid.Box.Height);
        Assert.Equal(new Vector3(-125, 60, 0), grid.Object.Children[0].LocalPosition);
        Assert.Equal(new Vector3(-125, -60, 0), grid.Object.Children[6].LocalPosition);
    }

    [Fact]
    public void APanelGrowsWithTheTextWithinItAtOnceOnRequest()
    {
        var panel = Canvas.AddColumn(10).Width(300).Fit().Hidden();
        (panel.Padding, panel.IsStretched) = (20, true);
        var text = panel.AddLabel("하나", 30).Fit();
        panel.AddBox().Height(50);
        // The panel is still hidden and no frame has passed, so the sizes below come from this
        // call alone.
        panel.Box.Relayout();
        var line = text.Box.Height;
        Assert.True(line > 20);
        // The 100 is twice the padding of 20, the gap of 10 and the box of 50.
        Assert.Equal((260, 100 + line), (text.Box.Width, panel.Box.Height));

        text.Text = string.Join(' ', Enumerable.Repeat("여러 줄의 글", 12));
        panel.Box.Relayout();
        Assert.True(text.Box.Height > 3 * line);
        Assert.Equal(100 + text.Box.Height, panel.Box.Height);

        panel.Shown(true);
        text.Text = "하나";
        Frame();
        Assert.Equal(100 + line, panel.Box.Height);
    }

    [Fact]
    public void ATextShrinksUntilItFits()
    {
        var label = Canvas.AddLabel("이 글은 작은 칸에 비해 너무 깁니다", 40).Size(150, 50);
        // Without a MinSize the text keeps its size even where it is too long; setting one allows
        // it to shrink.
        Assert.Equal(40, label.Layout.Size);
        label.MinSize = 10;
        Assert.InRange(label.Layout.Size, 10, 25);
        Assert.True(label.Layout.PreferredSize.Y <= 51);
        label.Text = "짧다";
        Assert.Equal(40, label.Layout.Size, 1f);
    }

    [Fact]
    public void ANameTooLongForItsPlaceStaysReadableAndEndsInAnEllipsis()
    {
        var label = Canvas.AddLabel("한여름밤의별빛댄서", 30).Size(90, 40).AsName();
        var (size, shown) = (label.Layout.PreferredSize, label.Layout.LetterCount);
        Assert.Equal(GameTexts.LeastName, label.Layout.Size);
        Assert.InRange(size.X, 60, 90);
        Assert.InRange(shown, 4, 8);
        label.Size(200, 40);
        // With enough room, all nine letters are back.
        Assert.Equal(9, label.Layout.LetterCount);
    }

    [Theory]
    [InlineData("Collections")]
    [InlineData("コレクション")]
    [InlineData("The collections")]
    public void ATextRatherShrinksThanBreakAWord(string text)
    {
        var label = Canvas.AddLabel(text, 40).Size(100, 300);
        Assert.True(label.Layout.HasBrokenWord);
        label.MinSize = 10;
        Assert.False(label.Layout.HasBrokenWord);
        // Strictly between the least size and the full one: it shrank because of the word, and no
        // further than to the limit.
        Assert.InRange(label.Layout.Size, 11, 39);
        label.MinSize = 0;
        Assert.Equal(40, label.Layout.Size);
        label.Size(200, 300);
        Assert.False(label.Layout.HasBrokenWord);
        // Even without a MinSize, a text shrinks a little if that keeps its words whole. At a
        // width of 100 that wasn't enough, so it stayed at 40 and broke.
        Assert.InRange(label.Layout.Size, 24, 39);
    }

    [Fact]
    public void NothingIsAllocatedWhileAnimatingAWholeScreen()
    {
        var list = Canvas.AddColumn(4).Fill();
        for (var i = 0; i < 100; i++)
        {
            var row = list.AddRow(4).Height(20);
            for (var j = 0; j < 4; j++) row.AddButton("button", "x").Size(20, 20).Grow(j);
        }
        World.Input.ReportMove(default);
        Frame(30);
        // Changes the size of the canvas in each frame, so that all of it is laid out anew.
        var display = World.Single<Display>();
        // These frames come before the measuring, so that what is allocated once at the start
        // doesn't count. 1300 lies outside the measured widths of 1280 to 1299, so the first
        // measured frame changes the size too.
        display.Size = new(1300, 720);
        Frame();
        var garbage = Garbage.OfEach(() =>
        {
            for (var i = 0; i < 20; i++)
            {
                display.Size = new(1280 + i, 720);
                World.Input.ReportMove(new(600 + i, 300));
                Frame();
                _ = World.Single<UiInput>().IsPointerOver;
            }
        });
        Assert.Equal(0, garbage);
    }
}
