namespace GameLib.Foundation;

/// <summary>
/// Tabs side by side, one of which is open. They share the bar's width; lay it on the upper edge of the panel that they
/// change: <c>panel.AddTabs(Open).Tab("menu_quest", "quest").Tab("menu_inbox", "mail")</c>.
/// </summary>
/// <param name="opened">Called with the index of the tab when the player opens one.</param>
/// <param name="isFree">Whether no panel touches them from below.</param>
public sealed class TabBar(Action<int> opened, bool isFree = false) : UiPart, IResized
{
    private const float Icon = 40, Margin = 16, Gap = 6, TextSize = 26;

    private readonly List<(UiBox Face, Image On, Image Off, Image News, Label? Text, float Indent)> tabs = [];
    private StackLayout row = null!;

    /// <summary>The open tab. Setting it doesn't call the callback.</summary>
    public int Selected
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Whether a tap on the open tab calls the callback, too, as a way back to the beginning of its page.</summary>
    public bool LeadsBack { get; set; }

    /// <summary>Adds a tab with a name, a sign such as "hanger", or both.</summary>
    public TabBar Tab(string text, string sign = "")
    {
        var number = tabs.Count;
        var face = row.AddButton().Grow();
        face.IsSpringy = false;
        var look = isFree ? "choice" : "tab";
        var (off, on) = (face.AddImage(look + "_off").Fill().Untouchable(), face.AddImage(look + "_on").Fill().Untouchable());
        var hasSign = sign.Length > 0;
        if (hasSign) face.AddImage("icon_" + sign).Untouchable().At(text.Length > 0 ? Anchor.Left : Anchor.Center, text.Length > 0 ? Margin : 0, 0).Size(Icon, Icon);
        var indent = hasSign ? Margin + Icon + Gap : Margin;
        Label? label = null;
        if (text.Length > 0)
        {
            label = face.AddLabel("", Styles.Button with { Size = TextSize }).Fill(new Margins(indent, 6, Margin, 4)).Say(text);
            (label.Wraps, label.MinSize) = (false, 14);
        }
        var news = face.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 6, 8).Size(26, 26).Hidden();
        face.OnTap(() =>
        {
            if (Selected != number || LeadsBack) Open(number);
        });
        tabs.Add((face.Box, on, off, news, label, indent));
        Refresh();
        Resized();
        return this;
    }

    /// <summary>Opens a tab and calls the callback, as when the player taps it.</summary>
    public void Open(int tab)
    {
        Selected = tab;
        opened(tab);
    }

    public UiBox FaceOf(int tab) => tabs[tab].Face;

    public void Rename(int tab, string text)
    {
        tabs[tab].Text?.Say(text);
        Resized();
    }

    public void SetNews(int tab, bool hasNews) => tabs[tab].News.Shown(hasNews);

    public void SetShown(int tab, bool isShown)
    {
        tabs[tab].Face.Shown(isShown);
        Resized();
    }

    /// <summary>Gives the names of all tabs the same size: the largest at which even the longest one fits.</summary>
    public void Resized()
    {
        var shown = tabs.Count(static tab => tab.Face.Object.IsShown);
        if (shown == 0) return;
        var width = (Box.Width - (shown - 1) * Gap) / shown;
        var size = TextSize;
        foreach (var (face, _, _, _, text, indent) in tabs)
        {
            if (text == null || !face.Object.IsShown) continue;
            text.Style = text.Style with { Size = TextSize };
            var room = width - indent - Margin;
            if (text.PreferredWidth > room) size = MathF.Min(size, MathF.Floor(TextSize * room / text.PreferredWidth));
        }
        foreach (var tab in tabs) tab.Text?.Style = tab.Text.Style with { Size = MathF.Max(1, size) };
    }

    protected override void Build()
    {
        this.Size(420, 64);
        row = this.AddRow(Gap).Fill();
        row.IsStretched = true;
    }

    private void Refresh()
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].On.Shown(i == Selected);
            tabs[i].Off.Shown(i != Selected);
        }
    }
}
