using GameLib.Foundation;

namespace GameLib.App;

/// <summary>A sign above a building that tells what is going on there and for how long.</summary>
/// <param name="icon">The sign's picture.</param>
/// <param name="who">The key of the text that names who is there; empty if the news say it all.</param>
/// <param name="news">What it says now; null for nothing.</param>
public sealed class TownSign(string icon, string who, Func<string?> news) : UiPart
{
    private Label text = null!;

    public void Tell()
    {
        var answer = news();
        this.Shown(answer != null);
        text.Text = who.Length == 0 ? answer ?? "" : $"{LanguageDataTable.GetUILanguage(who)} {answer}";
    }

    protected override void Build()
    {
        this.Size(154, 33);
        this.AddImage("hud_title").Untouchable().Fill().Tint(Colour.Parse("#A07CFF"));
        this.AddImage("icon_" + icon).Untouchable().At(Anchor.Left, 7, 1).Size(22, 22).Tint(Colour.Parse("#FFE48A"));
        text = this.AddLabel("", Styles.Small with { Size = 17, Colour = Colour.White }).Fill(new Margins(30, 0, 6, 2));
        text.MinSize = 13;
    }
}
