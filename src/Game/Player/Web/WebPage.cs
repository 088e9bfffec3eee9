using System.Text;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Player;

/// <summary>
/// A page of the portal over the whole screen, with a bar to leave it by. Pages are texts: a line that begins with # is a
/// title, with ## a heading, with - a point of a list, and ![bundle/picture] shows one of the game's own pictures.
/// </summary>
public sealed class WebPage : SharedWindow
{
    private const int LargestPage = 1 << 16, MostLines = 300;
    private const float BarHeight = 76, ColumnWidth = 980, CardPadding = 28, BulletWidth = 40;

    /// <summary>The most letters before a colon that count as the name of a point in a list.</summary>
    private const int LongestName = 24;

    /// <summary>Bundles from which pages may show pictures.</summary>
    private static readonly string[] albums = ["img_help", "img_loading", "img_iap_icon"];

    private static readonly TextStyle title = Styles.Title with { Size = 44 };
    private static readonly TextStyle heading = Styles.Gold with { Size = 29 };
    private static readonly TextStyle name = Styles.Heading with { Size = 25 };
    private static readonly TextStyle text = Styles.Body with { Size = 24, LineSpacing = 1.25f };

    private ScrollView view = null!;
    private UiBox column = null!, block = null!;
    private Spinner spinner = null!;
    private UiBox trouble = null!;
    private Action? hideCallback_;
    private string address = "";
    private bool isAsked;

    public static string Decode(byte[] page) => Encoding.UTF8.GetString(page);

    /// <param name="_address">The page's address.</param>
    /// <param name="onHide">Runs when the player has left the page. It replaces the callback of a page that was open before.</param>
    /// <param name="_isAsked">Whether the player has asked for the page. If not, it closes by itself when it can't be loaded.</param>
    public void Show(string _address, Action? onHide, bool _isAsked = true)
    {
        (address, hideCallback_, isAsked) = (_address, onHide, _isAsked);
        Object.IsShown = true;
        Load();
    }

    public void Close()
    {
        Object.IsShown = false;
        var told = hideCallback_;
        hideCallback_ = null;
        told?.Invoke();
    }

    /// <summary>Closes the page without running the callback.</summary>
    public override void ForceExit()
    {
        hideCallback_ = null;
        base.ForceExit();
    }

    protected override void Build()
    {
        this.AddBlocker(1);
        this.AddFill(Colour.Parse("#241352")).Fill();
        this.AddImage("glow").Untouchable().At(0, 100).Size(1700, 1100).Tint(Colour.Parse("#8A4DFF")).Opacity(0.3f);
        view = this.AddScrollView().Fill(new Margins(0, BarHeight, 0, 0));
        view.Content.AsColumn(align: Anchor.Top, padding: new Margins(0, 30, 0, 60)).Fit();
        column = view.Content.AddBox("Page").Width(ColumnWidth).AsColumn(18, Anchor.Top).Fit();
        view.AddScrollBar();
        spinner = this.AddPart(new Spinner());
        trouble = this.AddNothingHere("globe", "web_trouble", ("launcher_retry", Load));

        var bar = this.AddFill(Colour.Parse("#150A38")).Along(Edge.Top, BarHeight);
        bar.AddImage("icon_globe").Untouchable().At(Anchor.Left, 24, 0).Size(44, 44);
        bar.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).Fill(new Margins(84, 0, 100, 2)).Say("web_portal");
        bar.AddIconButton("cross").Named("Close").At(Anchor.Right, -20, 0).Size(58, 58).OnTap(Close, ESOUND_EFFECT.button_Press);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Close, UiLayer.webPage);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Load()
    {
        StopRoutines();
        Start(Fetch());
    }

    private IEnumerator<Wait> Fetch()
    {
        column.Object.DestroyChildren();
        ShowState(isLoading: true, isLost: false);
        using var download = new Download(address, LargestPage);
        yield return Wait.Until(() => download.IsDone);
        ShowState(isLoading: false, isLost: download.Error != null);
        if (download.Error == null) Write(Decode(download.Data));
        else if (!isAsked) Close();
    }

    private void ShowState(bool isLoading, bool isLost)
    {
        spinner.Shown(isLoading);
        trouble.Shown(isLost);
    }

    private void Write(string page)
    {
        block = column;
        foreach (var line in page.ReplaceLineEndings("\n").Split('\n').Take(MostLines)) Write(line, line.IndexOf(' ') + 1);
        view.Box.Relayout();
        view.Position = 1;
    }

    private void Write(string line, int mark)
    {
        switch (line)
        {
            case ['#', ' ', ..]: AddText(column, line[mark..], title, ColumnWidth).Align = Anchor.Center; break;
            case ['#', '#', ' ', ..]:
                block = column.AddImage("panel_card").Untouchable().Width(ColumnWidth).AsColumn(12, Anchor.TopLeft, new Margins(CardPadding, 18, CardPadding, 26)).Fit().Box;
                AddText(block, line[mark..], heading, ColumnWidth - 2 * CardPadding);
                break;
            case ['-', ' ', ..]: AddPoint(line[mark..]); break;
            case ['!', '[', .. var picture, ']']: AddPicture(picture.Split('/')); break;
            // An empty line ends a card.
            case "": block = column; break;
            default: AddText(block, line, text, ColumnWidth - 2 * CardPadding).Align = block == column ? Anchor.Center : Anchor.TopLeft; break;
        }
    }

    private static Label AddText(UiBox parent, string line, TextStyle style, float width) => parent.AddLabel(line, style, Anchor.TopLeft).Width(width).Fit();

    /// <summary>A point of a list. What stands before a colon is its name, on a line of its own.</summary>
    private void AddPoint(string line)
    {
        const float width = ColumnWidth - 2 * CardPadding - BulletWidth;
        var row = block.AddBox("Point").Width(width + BulletWidth).AsColumn(2, Anchor.TopLeft, new Margins(BulletWidth, 0, 0, 0)).Fit();
        var colon = line.IndexOf(": ", StringComparison.Ordinal);
        if (colon is > 0 and <= LongestName)
        {
            AddText(row, line[..colon], name, width);
            line = line[(colon + 2)..];
        }
        AddText(row, line, text, width);
        var bullet = row.AddImage("icon_star").Untouchable().At(Anchor.TopLeft, 4, -5).Size(24, 24).Tint(Colour.Parse("#FF8FC7"));
        bullet.Box.IsFree = true;
    }

    private void AddPicture(string[] name)
    {
        if (name is not [var album, var picture] || !albums.Contains(album)) return;
        var image = column.AddImage(null, picture).Untouchable().Size(ColumnWidth, 300);
        image.KeepsShape = true;
        ResourcesLoaderAsync.LoadAsset<Picture>(album, picture, true, BundlePriority.Timed, loaded =>
        {
            if (image.IsAlive) image.Picture = loaded;
        });
    }
}
