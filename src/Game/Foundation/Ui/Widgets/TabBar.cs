namespace GameLib;

/// <summary>
/// Tabs side by side, one of which is open. They share the bar's width; lay it on the upper edge of the panel that they
/// change: <c>panel.AddTabs(Open).Tab("menu_quest", "quest").Tab("menu_inbox", "mail")</c>.
/// </summary>
/// <param name="opened">Called with the index of the tab when the player opens one.</param>
public sealed class TabBar(Action<int> opened) : UiPart
{
    private readonly List<(UiBox Face, Image On, Image Off, Image News, Label? Text)> tabs = [];
    private StackLayout row = null!;

    /// <summary>The open tab. Setting it tells nobody.</summary>
    public int Selected
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Adds a tab with a name, a sign such as "hanger", or both.</summary>
    public TabBar Tab(string text, string sign = "")
    {
        const float icon = 40, margin = 16;
        var number = tabs.Count;
        var face = row.AddButton().Grow();
        face.IsSpringy = false;
        var (off, on) = (face.AddImage("tab_off").Fill().Untouchable(), face.AddImage("tab_on").Fill().Untouchable());
        var hasSign = sign.Length > 0;
        if (hasSign) face.AddImage("icon_" + sign).Untouchable().At(text.Length > 0 ? Anchor.Left : Anchor.Center, text.Length > 0 ? margin : 0, 0).Size(icon, icon);
        Label? label = null;
        if (text.Length > 0)
        {
            label = face.AddLabel("", Styles.Button with { Size = 26 }).Fill(new Margins(hasSign ? margin + icon : margin, 6, margin, 4)).Say(text);
            (label.Wraps, label.MinSize) = (false, 14);
        }
        var news = face.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 6, 8).Size(26, 26).Hidden();
        face.OnTap(() =>
        {
            if (Selected == number) return;
            Selected = number;
            opened(number);
        });
        tabs.Add((face.Box, on, off, news, label));
        Refresh();
        return this;
    }

    public void Rename(int tab, string text) => tabs[tab].Text?.Say(text);

    public void SetNews(int tab, bool hasNews) => tabs[tab].News.Shown(hasNews);

    public void SetShown(int tab, bool isShown) => tabs[tab].Face.Shown(isShown);

    protected override void Build()
    {
        this.Size(420, 64);
        row = this.AddRow(6).Fill();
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
