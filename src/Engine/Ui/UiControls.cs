using System.Numerics;

namespace GameLib.Engine;

/// <summary>Adds whole controls, put together from the pictures of the skin.</summary>
public static class UiControls
{
    /// <summary>A button with a picture for its face, and a text that shrinks where it has to.</summary>
    public static Button AddButton(this IUi parent, string picture, string text = "", TextStyle? style = null)
    {
        var image = parent.AddImage(picture);
        var button = new Button { Image = image };
        if (text.Length > 0) button.Label = image.AddFace(text, style ?? image.Skin().Button);
        return image.Box.Object.Add(button);
    }

    /// <summary>An invisible button around whatever is put into it.</summary>
    public static Button AddButton(this IUi parent) => parent.AddTouchArea().Box.Object.Add(new Button());

    /// <summary>Lets a button also answer beside its face, for things there that belong to it.</summary>
    /// <param name="button">The button.</param>
    /// <param name="margins">How far from the button's edges the area ends. Negative margins reach outwards.</param>
    public static T Reach<T>(this T button, Margins margins) where T : Button
    {
        button.AddImage(null, "Reach").Fill(margins);
        return button;
    }

    /// <summary>
    /// A switch or tab with the pictures name_on and name_off, and perhaps a text on its face.
    /// </summary>
    public static Toggle AddToggle(this IUi parent, string picture = "toggle", string text = "", TextStyle? style = null)
    {
        var area = parent.AddTouchArea().Named(picture);
        var off = area.AddImage(picture + "_off");
        area.Box.Size = off.Box.Size;
        var toggle = new Toggle { OffMark = off.Fill().Box.Object, OnMark = area.AddImage(picture + "_on").Fill().Box.Object };
        if (text.Length > 0) toggle.Label = area.AddFace(text, style ?? area.Skin().Button);
        return area.Box.Object.Add(toggle);
    }

    /// <summary>A box to tick, with its text beside it; both can be touched.</summary>
    public static Toggle AddCheckbox(this IUi parent, string text, TextStyle? style = null)
    {
        const float gap = 12;
        var area = parent.AddTouchArea().Named(text);
        var off = area.AddImage("checkbox_off").At(Anchor.Left);
        var label = area.AddLabel(text, style ?? area.Skin().Text, Anchor.Left);
        area.Size(off.Box.Width + gap + label.Box.Width, MathF.Max(off.Box.Height, label.Box.Height));
        label.Fill(new Margins(off.Box.Width + gap, 0, 0, 0));
        return area.Box.Object.Add(new Toggle
        {
            Label = label,
            OffMark = off.Box.Object,
            OnMark = area.AddImage("checkbox_on").At(Anchor.Left).Box.Object,
        });
    }

    /// <summary>A track with a knob, to be dragged from <paramref name="min"/> to <paramref name="max"/>.</summary>
    public static Slider AddSlider(this IUi parent, float value = 0, float min = 0, float max = 1)
    {
        var track = parent.AddImage("slider_track").Size(320, 20);
        var bar = track.AddImage("slider_fill").Fill().Box;
        var knob = track.AddImage("slider_knob");
        return track.Box.Object.Add(new Slider { Min = min, Max = max, Value = value, Bar = bar, Handle = knob.Box });
    }

    public static TextField AddTextField(this IUi parent, string hint = "", TextStyle? style = null)
    {
        const float margin = 18, caret = 2;
        var frame = parent.AddImage("field").Size(360, 56);
        var used = style ?? frame.Skin().Text;
        var focus = frame.AddImage("field_focus").Fill().Untouchable();
        var view = frame.AddPart(new ClipBox(), "View").Fill(Margins.Of(margin, 4));
        var line = view.AddBox("Line").Along(Edge.Left, 0).Hold(0, 0.5f);
        var height = used.Size * 1.25f;
        var selection = line.AddMark(frame.Skin().Selection, height, 0);
        var label = line.AddLabel("", used, Anchor.Left).Fill();
        label.Wraps = false;
        var empty = view.AddLabel(hint, used with { Colour = used.Colour with { W = 0.45f } }, Anchor.Left).Fill(new Margins(2 * caret, 0, 0, 0));
        (empty.Wraps, empty.MinSize) = (false, 12);
        return frame.Box.Object.Add(new TextField
        {
            FocusMark = focus.Box.Object,
            Line = line,
            Label = label,
            Hint = empty,
            Selection = selection,
            Underline = line.AddMark(used.Colour, 2, -height / 2),
            Caret = line.AddMark(used.Colour, height, 0).Width(caret),
        });
    }

    public static Dropdown AddDropdown(this IUi parent, params IReadOnlyList<string> choices)
    {
        const float margin = 18, arrow = 28;
        var frame = parent.AddImage("field").Size(260, 52);
        frame.AddImage("icon_arrow_down").Size(arrow, arrow).At(Anchor.Right, -margin / 2, 0);
        var label = frame.AddLabel("", frame.Skin().Text, Anchor.Left).Fill(new Margins(margin, 2, margin + arrow, 2));
        label.MinSize = label.Style.Size / 2;
        var face = frame.Box.Object.Add(new Button { Image = frame, Label = label });
        return frame.Box.Object.Add(new Dropdown { Face = face, Choices = choices });
    }

    /// <summary>A view onto contents larger than itself, which belong below its Content. It scrolls up and down unless told otherwise.</summary>
    public static ScrollView AddScrollView(this IUi parent, bool isVertical = true, bool isHorizontal = false) =>
        parent.AddPart(new ScrollView(isVertical, isHorizontal));

    /// <summary>A bar at the right edge of a scroll view, within its parent.</summary>
    public static ScrollBar AddScrollBar(this ScrollView view)
    {
        var track = view.AddImage("scroll_track").Along(Edge.Right, 10, 2);
        var thumb = track.AddImage("scroll_thumb").Along(Edge.Bottom, 40);
        thumb.Hold(0.5f, 0);
        return track.Box.Object.Add(new ScrollBar(view) { Handle = thumb.Box });
    }

    /// <summary>A list of any length, of which only the rows in view exist. Set its Count.</summary>
    /// <param name="parent">The parent in the interface.</param>
    /// <param name="height">The height of a row.</param>
    /// <param name="make">Builds an empty cell.</param>
    /// <param name="fill">Shows an entry in a cell.</param>
    /// <param name="columns">More than one for a grid.</param>
    /// <param name="spacing">Between rows, and between columns.</param>
    /// <param name="padding">Around all rows.</param>
    public static ListView<TCell> AddList<TCell>(
        this IUi parent, float height, Func<IUi, TCell> make, Action<TCell, int> fill,
        int columns = 1, float spacing = 0, Margins padding = default)
        where TCell : Component, IUi
    {
        var list = new ListView<TCell>(make, fill)
        {
            Cell = new Vector2(0, height),
            Columns = columns,
            Spacing = new Vector2(spacing),
            Padding = padding,
        };
        return parent.AddPart(list, "List");
    }

    /// <summary>A list of any length that scrolls from left to right, with cells as high as itself. Set its Count.</summary>
    public static ListView<TCell> AddSideList<TCell>(
        this IUi parent, float width, Func<IUi, TCell> make, Action<TCell, int> fill, float spacing = 0, Margins padding = default)
        where TCell : Component, IUi =>
        parent.AddPart(new ListView<TCell>(make, fill) { IsSideways = true, Cell = new Vector2(width, 0), Spacing = new Vector2(spacing), Padding = padding }, "List");

    /// <summary>An invisible area that passes on its touches.</summary>
    public static TouchArea AddTouchArea(this IUi parent) => parent.AddPart(new TouchArea());

    private static Skin Skin(this IUi part) => part.Box.World.Single<Skin>();

    private static Label AddFace(this IUi part, string text, TextStyle style)
    {
        // The lower lip of a button's picture is not part of its face.
        var label = part.AddLabel(text, style).Fill(new Margins(14, 4, 14, 10));
        (label.Wraps, label.MinSize) = (false, style.Size / 2);
        return label;
    }

    private static UiBox AddMark(this UiBox line, Vector4 colour, float height, float y)
    {
        var mark = line.AddFill(colour).Untouchable().Size(0, height).Hold(0, 0.5f).Box;
        mark.AnchorMin = mark.AnchorMax = new Vector2(0, 0.5f);
        mark.Offset = new Vector2(0, y);
        return mark;
    }
}
