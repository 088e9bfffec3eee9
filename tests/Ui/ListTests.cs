/*
 * Checks that recycling lists serve thousands of entries with a handful of cells, and that scroll
 * views follow finger, wheel and bar. The tests build a view on the fixture's canvas, set a count
 * or a place, let frames pass where the view needs them, and read the result through Find,
 * Scrolled or Position. Position is 1 at the top and 0 at the bottom, while Scrolled.Y grows from
 * 0 downwards. At the fixture's screen size a canvas unit is one pixel, so drags can be compared
 * with offsets directly.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class ListTests : UiFixture
{
    [Fact]
    public void ThousandsOfRowsNeedAFewCells()
    {
        var made = 0;
        var list = Canvas.AddList(100, parent => { made++; return parent.AddLabel("", 20); }, (row, i) => row.Text = $"{i}").Size(300, 350);
        list.Count = 5000;
        Frame();
        Assert.Equal("3", list.Find(3)!.Text);
        // Rows are 100 high and the view 350, so row 3 is half in view, while row 4 would begin at
        // 400 and gets no cell.
        Assert.Null(list.Find(4));

        list.ScrollTo(2500, 0);
        Frame();
        Assert.Equal("2503", list.Find(2503)!.Text);
        Assert.InRange(MathF.Abs(PixelOf(list, 0, 1).Y - PixelOf(list.Find(2500)!, 0, 1).Y), 0, 25);
        // This counts both places together, so the cells of the first rows must have served again
        // for row 2500 and those after it.
        Assert.InRange(made, 4, 6);

        list.ScrollTo(4999, 0);
        Frame();
        // Row 4999 can't reach the upper edge, as nothing follows it, so the list stops at its
        // end.
        Assert.Equal(0, list.View.Position, 0.001f);
        list.Count = 2;
        Frame(60);
        Assert.Equal(("0", 1f), (list.Find(0)!.Text, list.View.Position));
        Assert.Equal(2, list.View.Content.Object.Children.Count(c => c.IsShown));
        list.Count = 0;
        Assert.DoesNotContain(list.View.Content.Object.Children, c => c.IsShown);
    }

    [Fact]
    public void RowsFadeOnlyWhereThereAreMore()
    {
        var list = Canvas.AddList(100, parent => parent.AddLabel("", 20), static (_, _) => { }).Size(300, 350);
        Assert.Equal((true, true), Seen(3));
        Assert.Equal((true, false), Seen(50));
        // Seen sets the same count again, which must not move the list.
        list.ScrollTo(25);
        Assert.Equal((false, false), Seen(50));
        list.ScrollTo(49, 1);
        Assert.Equal((false, true), Seen(50));

        (bool Top, bool Bottom) Seen(int rows)
        {
            list.Count = rows;
            Frame();
            var fades = list.View.Object.Get<ClipBox>()!.Fades;
            return (fades.Top == 0, fades.Bottom == 0);
        }
    }

    [Fact]
    public void AGridRecyclesWholeLines()
    {
        var list = Canvas.AddList(100, parent => parent.AddLabel("", 20), (cell, i) => cell.Text = $"{i}", columns: 3).Size(300, 250);
        list.Count = 100;
        for (var y = 0; y < 3300; y += 70)
        {
            list.View.JumpTo(new(0, y));
            Frame();
            var top = (int)(list.View.Scrolled.Y / 100) * 3;
            // The first line comes from the real offset, as 34 lines of 100 in a view of 250 end
            // at 3150, short of the last jumps. Cell 99 is alone in its line, hence the limit.
            for (var i = top; i < Math.Min(100, top + 9); i++) Assert.Equal($"{i}", list.Find(i)!.Text);
        }
        Assert.Equal(new Vector2(100, 100), list.Find(99)!.Box.Size);
    }

    [Fact]
    public void ASideListRecyclesItsCells()
    {
        var made = 0;
        var list = Canvas.AddSideList(100, parent => { made++; return parent.AddLabel("", 20); }, (cell, i) => cell.Text = $"{i}", 10, 20).Size(350, 240);
        list.Count = 50;
        list.ScrollTo(30, 0);
        Frame();
        Assert.Equal(35, PixelOf(list.Find(30)!, 0, 0).X - PixelOf(list, 0, 0).X, 0.1f);
        // The margins of 20 above and below leave 240 - 40 = 200 for the height.
        Assert.Equal(new Vector2(100, 200), list.Find(30)!.Box.Size);
        Assert.Equal("32", list.Find(32)!.Text);
        Assert.InRange(made, 4, 6);
        list.ScrollTo(49, 0);
        Assert.Equal(20, PixelOf(list, 1, 0).X - PixelOf(list.Find(49)!, 1, 0).X, 0.1f);
    }

    /// <summary>This also holds while a finger is dragging the list towards its first row.</summary>
    [Fact]
    public void WhatIsInViewStaysWhenMoreComesAboveIt()
    {
        var list = Canvas.AddList(100, parent => parent.AddLabel("", 20), static (row, i) => row.Text = $"{i}").Size(300, 350);
        list.Count = 50;
        list.ScrollTo(2, 0);
        Press(list.View);
        Drag(new(0, -100));
        var place = list.View.Scrolled.Y;
        list.InsertAbove(20);
        // No frame passes before this check: 20 rows of 100 must shift the offset by 2000 at once,
        // or what is in view would jump.
        Assert.Equal(place + 2000, list.View.Scrolled.Y, 0.1f);
        Drag(new(0, -40));
        Assert.Equal(place + 1960, list.View.Scrolled.Y, 0.1f);
    }

    [Fact]
    public void AViewFliesOnStretchesAndComesBack()
    {
        var view = Canvas.AddScrollView().Size(300, 400);
        view.Content.Height = 4000;
        var bar = view.AddScrollBar();
        Assert.Equal(1, view.Position);
        Press(view);
        Drag(new(0, 150));
        var released = view.Scrolled.Y;
        Release();
        Frame(10);
        Assert.True(view.Scrolled.Y > released + 50, "it keeps its speed");
        Frame(600);

        view.Position = 1;
        Press(view);
        Drag(new(0, -300));
        // Past its end the view follows with resistance: 300 pixels of finger stretch it by 200 at
        // most.
        Assert.InRange(view.Scrolled.Y, -200, -50);
        Release();
        Frame(120);
        Assert.Equal(0, view.Scrolled.Y);

        // The drag has left the pointer 300 pixels below the middle of a view only 400 high, so it
        // must return before the wheel turns.
        World.Input.ReportMove(PixelOf(view));
        World.Input.ReportWheel(-2);
        Frame(60);
        Assert.Equal(180, view.Scrolled.Y);

        Press(bar.Handle);
        Drag(new(0, -1000));
        Release();
        Assert.Equal(0, view.Position, 0.001f);
    }
}
