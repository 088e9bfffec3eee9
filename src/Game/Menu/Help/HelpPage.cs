namespace GameLib;

/// <summary>The page of a help topic: pictures, texts and small films, one below the other.</summary>
public sealed class HelpPage : UiPart
{
    private const float PictureWidth = 470, PictureHeight = 196, Space = 24;

    private ScrollView scroll = null!;
    private StackLayout blocks = null!;

    public void Clear() => blocks.Object.DestroyChildren();

    public void Show(EHelpTabType _topic)
    {
        Clear();
        var (title, items) = HelpDataTable.GetDepend((int)_topic);
        foreach (var item in items)
        {
            if (item.Contains("img")) AddPicture().Picture = HelpDataTable.GetDependImage(title, item);
            else if (item.Contains("txt")) AddText(HelpDataTable.GetDependLanguage(title, item));
            else if (item.Contains("vod")) AddPicture().Object.Add(new HelpFilm(HelpDataTable.GetDependVideo(title, item)));
            else if (item.Contains("spc")) blocks.AddBox("Space").Size(PictureWidth, Space);
        }
        scroll.Box.Relayout();
        scroll.Position = 1;
    }

    protected override void Build()
    {
        scroll = this.AddScrollView().Fill();
        scroll.AddScrollBar();
        scroll.Content.AsColumn(10, Anchor.Top, new Margins(10, 12, 24, 12)).Fit();
        blocks = scroll.Content.Object.Get<StackLayout>()!;
    }

    private Image AddPicture()
    {
        var picture = blocks.AddImage(null, "Picture").Untouchable().Size(PictureWidth, PictureHeight);
        picture.KeepsShape = true;
        return picture;
    }

    private void AddText(string key) =>
        blocks.AddLabel("", Styles.Body with { Size = 29, LineSpacing = 1.2f }).Width(scroll.Box.Width - 70).Say(key).Fit();
}
