using GameLib.Foundation;

namespace GameLib.App;

/// <summary>A sign above a building that tells what is going on there and for how long.</summary>
/// <param name="icon">The sign's picture.</param>
/// <param name="who">A key of the interface's texts for whoever is there; empty where the news say it all.</param>
public sealed class TownSign(string icon, string who) : UiPart
{
    private Label text = null!;
    private Func<string?>? news;

    /// <summary>Shows the answer of a function and updates it each second, until it is null.</summary>
    public void Follow(Func<string?> question)
    {
        news = question;
        this.Shown(false);
        this.Shown(question() != null);
    }

    protected override void Build()
    {
        this.Size(146, 33);
        this.AddImage("hud_title").Untouchable().Fill().Tint(Colour.Parse("#A07CFF"));
        this.AddImage("icon_" + icon).Untouchable().At(Anchor.Left, 7, 1).Size(22, 22).Tint(Colour.Parse("#FFE48A"));
        text = this.AddLabel("", Styles.Small with { Size = 18, Colour = Colour.White }).Fill(new Margins(30, 0, 8, 2));
        text.MinSize = 13;
    }

    protected override void OnShow() => Start(Tell());

    private IEnumerator<Wait> Tell()
    {
        while (news?.Invoke() is { } answer)
        {
            text.Text = who.Length == 0 ? answer : $"{LanguageDataTable.GetUILanguage(who)} {answer}";
            yield return Wait.Seconds(1);
        }
        this.Hidden();
    }
}
