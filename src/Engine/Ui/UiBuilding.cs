using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Adds parts below others, the later ones on top. A new part stands in the middle of its parent until it is placed:
/// <c>panel.AddLabel("Hello", 32).Along(Edge.Top, 80)</c>.
/// </summary>
public static class UiBuilding
{
    /// <summary>Adds a part of one's own: a screen, a popup, a row.</summary>
    public static T AddPart<T>(this IUi parent, T part, string name = "") where T : Component
    {
        var child = new SceneObject(name.Length > 0 ? name : typeof(T).Name, parent.Box.Object);
        child.Add<UiBox>();
        return child.Add(part);
    }

    public static UiBox AddBox(this IUi parent, string name = "") =>
        new SceneObject(name.Length > 0 ? name : "Box", parent.Box.Object).Add<UiBox>();

    /// <summary>A picture of the skin at its natural size.</summary>
    public static Image AddImage(this IUi parent, string picture) =>
        parent.AddImage(parent.Box.World.Single<Skin>().Picture(picture, parent), picture);

    public static Image AddImage(this IUi parent, Picture? picture, string name = "") =>
        parent.AddPart(new Image { Picture = picture }, name).NativeSize();

    /// <summary>An area in one colour.</summary>
    public static Image AddFill(this IUi parent, Vector4 colour) => parent.AddPart(new Image { Tint = colour, IsPlain = true }, "Fill");

    /// <summary>Adds a text that only its box limits; the pointer passes through it.</summary>
    public static Label AddLabel(this IUi parent, string text, TextStyle style, Anchor align = Anchor.Center)
    {
        var label = parent.AddPart(new Label { Style = style, Align = align, Text = text }, text);
        // By default the box is as large as the text.
        label.Box.Width = label.PreferredWidth;
        label.Box.Height = label.PreferredHeight;
        return label;
    }

    /// <summary>A pattern that repeats itself and may scroll.</summary>
    public static RawImage AddPattern(this IUi parent, string picture) =>
        parent.AddPart(new RawImage { Picture = parent.Box.World.Single<Skin>().Picture(picture) }, picture);

    public static StackLayout AddRow(this IUi parent, float spacing = 0, Anchor align = Anchor.Left) =>
        parent.AddPart(new StackLayout(false) { Spacing = spacing, Align = align }, "Row");

    public static StackLayout AddColumn(this IUi parent, float spacing = 0, Anchor align = Anchor.Top) =>
        parent.AddPart(new StackLayout(true) { Spacing = spacing, Align = align }, "Column");

    public static GridLayout AddGrid(this IUi parent, float cellWidth, float cellHeight, float spacing = 0) =>
        parent.AddPart(new GridLayout(new Vector2(cellWidth, cellHeight)) { Spacing = new Vector2(spacing) }, "Grid");

    /// <summary>Makes the part itself arrange its children one below the other.</summary>
    public static T AsColumn<T>(this T part, float spacing = 0, Anchor align = Anchor.TopLeft, Margins padding = default) where T : IUi
    {
        part.Box.Object.Add(new StackLayout(true) { Spacing = spacing, Align = align, Padding = padding });
        return part;
    }

    /// <summary>Makes the part itself arrange its children side by side.</summary>
    public static T AsRow<T>(this T part, float spacing = 0, Anchor align = Anchor.Left, Margins padding = default) where T : IUi
    {
        part.Box.Object.Add(new StackLayout(false) { Spacing = spacing, Align = align, Padding = padding });
        return part;
    }

    /// <summary>Keeps the box as large as its text, picture or layout needs.</summary>
    public static T Fit<T>(this T part, bool width = false, bool height = true, float maxWidth = float.PositiveInfinity) where T : IUi
    {
        var fitter = part.Box.Object.GetOrAdd<Fitter>();
        (fitter.FitsWidth, fitter.FitsHeight, fitter.MaxWidth) = (width, height, maxWidth);
        return part;
    }

    /// <summary>Takes a share of the room left over in its row or column.</summary>
    public static T Grow<T>(this T part, float share = 1) where T : IUi
    {
        part.Box.Grow = share;
        return part;
    }

    /// <summary>Covers the whole parent, so that no touch gets through to what lies below; dim unless told otherwise.</summary>
    public static Image AddBlocker(this IUi parent, float opacity = 0.72f)
    {
        var dark = parent.AddFill(new Vector4(0.04f, 0.016f, 0.125f, opacity)).Fill().Named("Blocker");
        if (opacity > 0) dark.Object.Add(new Veil { IsDense = opacity > 0.7f });
        return dark;
    }

    /// <summary>The group of a part, by which it is faded and switched off together with all that it holds.</summary>
    public static UiGroup Group(this IUi part) => part.Box.Object.GetOrAdd<UiGroup>();
}
