using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>The page of a help topic: pictures, texts and small films, one below the other.</summary>
public sealed class HelpPage : UiPart
{
    private const float Space = 24, Gap = 10, Padding = 10;

    /// <summary>The limits for the height of pictures.</summary>
    private const float Lowest = 130, Highest = 270;

    /// <summary>The width of pictures, as a multiple of their height.</summary>
    private const float Shape = 2.4f;

    private readonly List<Image> pictures = [];

    private ScrollView scroll = null!;
    private StackLayout blocks = null!;

    public void Clear()
    {
        blocks.Object.DestroyChildren();
        pictures.Clear();
    }

    public void Show(EHelpTabType _topic)
    {
        Clear();
        var (title, items) = HelpDataTable.GetDepend((int)_topic);
        foreach (var item in items)
        {
            if (item.Contains("img")) AddPicture().Picture = HelpDataTable.GetDependImage(title, item);
            else if (item.Contains("txt")) AddText(HelpDataTable.GetDependLanguage(title, item));
            else if (item.Contains("vod")) AddPicture().Object.Add(new HelpFilm(HelpDataTable.GetDependVideo(title, item)));
            else if (item.Contains("spc")) blocks.AddBox("Space").Size(Space, Space);
        }
        FitPictures();
        scroll.Position = 1;
    }

    protected override void Build()
    {
        scroll = this.AddScrollView().Fill();
        scroll.AddScrollBar();
        scroll.Content.AsColumn(Gap, Anchor.Top, new Margins(10, Padding, 24, Padding)).Fit();
        blocks = scroll.Content.Object.Get<StackLayout>()!;
    }

    private Image AddPicture()
    {
        var picture = blocks.AddImage(null, "Picture").Untouchable().Size(Lowest * Shape, Lowest);
        picture.KeepsShape = true;
        pictures.Add(picture);
        return picture;
    }

    private void AddText(string key) =>
        blocks.AddLabel("", Styles.Body with { Size = 27, LineSpacing = 1.15f }).Width(scroll.Box.Width - 70).Say(key).Fit();

    /// <summary>Gives the pictures the room that the texts leave, so that most pages are seen without scrolling.</summary>
    private void FitPictures()
    {
        scroll.Box.Relayout();
        if (pictures.Count == 0) return;
        var height = Math.Clamp(Lowest + (scroll.Box.Height - blocks.PreferredHeight) / pictures.Count, Lowest, Highest);
        foreach (var picture in pictures) picture.Size(height * Shape, height);
        scroll.Box.Relayout();
    }
}
