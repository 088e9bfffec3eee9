using GameLib.Wire;

namespace GameLib.Foundation;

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
    /// <param name="isFree">Whether no panel touches them from below.</param>
    public static TabBar AddTabs(this IUi parent, Action<int> opened, bool isFree = false) => parent.AddPart(new TabBar(opened, isFree));

    /// <summary>A sunken area for lists and pictures.</summary>
    public static Image AddWell(this IUi parent) => parent.AddImage("panel_well");

    /// <summary>
    /// The notice in a list without entries: a dancer beside a lit sign, a text, and the way to get some. It takes 360 × 290 units, and 80 more in
    /// height with a way.
    /// </summary>
    /// <param name="parent">The parent in the interface.</param>
    /// <param name="sign">The name of an icon, such as "trophy".</param>
    /// <param name="text">A key of the interface's texts.</param>
    /// <param name="way">The key of a button's text, and where it leads.</param>
    public static UiBox AddNothingHere(this IUi parent, string sign, string text, (string Text, Action Go)? way = null)
    {
        const float wayHeight = 80;
        var box = parent.AddBox("Nothing here");
        var up = way == null ? 0 : wayHeight / 2;
        box.AddImage("picture_waiting").Untouchable().At(0, up + 36).Size(360, 220).AddImage("icon_" + sign).Untouchable().At(66, 15).Size(76, 76);
        box.AddLabel("", Styles.Body with { Size = 25 }).At(0, up - 108).Size(560, 64).Say(text).MinSize = 14;
        if (way is { } offered) box.AddPrimary(offered.Text).At(0, -wayHeight / 2 - 104).Size(260, 70).OnTap(offered.Go, rest: 30);
        return box;
    }
}
