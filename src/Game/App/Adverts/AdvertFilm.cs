using System.Globalization;

namespace GameLib;

/// <summary>The game's own adverts: a few pictures of what else there is to do. Who closes them early gets nothing.</summary>
public sealed class AdvertFilm : UiPart
{
    private const int Pictures = 3;

    /// <summary>For each picture. They go by real time, since a play may stand still below.</summary>
    private const int Seconds = 3;

    private const float FadeSeconds = 0.4f;

    private static readonly string[] topics = ["wardrobe", "contest", "event_town", "star_square", "tailor_shop", "pvp", "battle_royal", "collection", "support_pack"];

    private Image picture = null!;
    private Label left = null!, title = null!, text = null!;
    private Action<bool>? ended;

    /// <param name="_ended">Gets whether it was watched to the end.</param>
    public void Play(Action<bool> _ended)
    {
        ended = _ended;
        Object.IsShown = true;
        Start(Run());
    }

    protected override void Build()
    {
        this.AddBlocker(0.96f);
        picture = this.AddImage(null, "Advert").Untouchable().Size(1056, 440);
        picture.KeepsShape = true;
        title = this.AddLabel("", Styles.Title).At(0, 270).Size(900, 70);
        text = this.AddLabel("", Styles.Heading).At(0, -270).Size(1000, 80);
        left = this.AddLabel("", Styles.Heading).At(Anchor.TopLeft, 30, -24).Size(260, 50);
        this.AddIconButton("cross").Named("Close").At(Anchor.TopRight, -24, -20).Size(66, 66).OnTap(() => End(false));
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, () => End(false));

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private IEnumerator<Wait> Run()
    {
        var first = World.LooksRandom.Next(topics.Length);
        for (var second = 0; second < Pictures * Seconds; second++)
        {
            left.Text = LanguageDataTable.GetUILanguage("advert_left").With((Pictures * Seconds - second).ToString(CultureInfo.InvariantCulture));
            if (second % Seconds == 0) Show(topics[(first + second / Seconds) % topics.Length]);
            yield return Wait.RealSeconds(1);
        }
        End(true);
    }

    private void Show(string topic)
    {
        title.Text = HelpDataTable.GetTitleLanguageForUIHelp(topic);
        text.Text = LanguageDataTable.GetUILanguage(HelpDataTable.GetDependLanguage(topic, "txt_01"));
        ResourcesLoaderAsync.LoadAsset<Picture>("img_help", $"img_help_depend_{topic}_01", true, BundlePriority.Timed, loaded =>
        {
            picture.Picture = loaded;
            picture.Opacity(0);
            picture.FadeTo(1, FadeSeconds).RealTime();
        });
    }

    private void End(bool isWatched)
    {
        var told = ended;
        ended = null;
        this.Hidden();
        told?.Invoke(isWatched);
    }
}
