namespace GameLib;

/// <summary>The parts that the game's windows are built from, besides <see cref="GameButtons"/>.</summary>
public static class GameWidgets
{
    /// <summary>A panel with a title, which is a key of the interface's texts or a text as it stands.</summary>
    public static WindowFrame AddWindow(this IUi parent, string title, float width, float height) =>
        parent.AddPart(new WindowFrame(title)).Size(width, height);

    public static Counter AddCounter(this IUi parent, EPresentType kind) => parent.AddCounter(EnumHelper.GetPresentSprite(kind));

    public static Counter AddCounter(this IUi parent, Picture? icon) => parent.AddPart(new Counter(icon));

    /// <param name="parent">The parent in the interface.</param>
    /// <param name="colour">pink, cyan, amber or green.</param>
    public static Gauge AddGauge(this IUi parent, string colour = "pink") => parent.AddPart(new Gauge(colour));

    /// <param name="parent">The parent in the interface.</param>
    /// <param name="opened">Called with the index of the tab when the player opens one.</param>
    public static TabBar AddTabs(this IUi parent, Action<int> opened) => parent.AddPart(new TabBar(opened));

    /// <summary>A sunken area for lists and pictures.</summary>
    public static Image AddWell(this IUi parent) => parent.AddImage("panel_well");

    /// <summary>The notice in a list without entries: a large faint sign and a text, in the middle of its place.</summary>
    /// <param name="parent">The parent in the interface.</param>
    /// <param name="sign">The name of an icon, such as "trophy".</param>
    /// <param name="text">A key of the interface's texts.</param>
    public static UiBox AddNothingHere(this IUi parent, string sign, string text)
    {
        var box = parent.AddBox("Nothing here");
        box.AddImage("icon_" + sign).Untouchable().At(0, 54).Size(120, 120).Opacity(0.35f);
        box.AddLabel("", Styles.Body with { Size = 24 }).At(0, -50).Size(560, 80).Say(text).MinSize = 14;
        return box;
    }
}
