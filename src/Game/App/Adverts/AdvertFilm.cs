using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>
/// The game's own adverts: each advertises one of its songs with a dancer and three scenes. Closing it early forfeits the reward. It runs in real
/// time, since a play may be paused below.
/// </summary>
public sealed class AdvertFilm : UiPart, IAdvertFilm
{
    private const int Shots = 3, SecondsPerShot = 4;
    private const float FadeSeconds = 0.35f, Zoom = 1.14f, TimeoutSeconds = 2;

    /// <summary>The size of the pictures.</summary>
    private const float Width = 1280, Height = 747;

    /// <summary>How much larger than the window the pictures are shown, so that their borders can't be seen.</summary>
    private const float OverEdge = 1.12f;

    private static readonly string[] songs = ["MidnightSoda", "NeonFever", "SugarRush", "RooftopRadio"];
    private static readonly string[] places = ["img_loading_club", "img_loading_street", "img_loading_stage", "img_loading_beach"];

    private readonly Image[] sceneries = new Image[2];
    private AvatarWindow dancer = null!;
    private SoundPlayer music = null!;
    private UiBox words = null!, spotlight = null!;
    private Label left = null!, title = null!, text = null!;
    private Gauge progress = null!;
    private Action<bool>? ended;

    /// <param name="_ended">Gets whether it was watched to the end.</param>
    public void Play(Action<bool> _ended)
    {
        ended = _ended;
        music.Volume = SoundManager.FilmVolume;
        Object.IsShown = true;
        Start(Run(World.LooksRandom.Next(songs.Length)));
    }

    protected override void Build()
    {
        Object.Add<Film>();
        this.AddBlocker(1);
        for (var i = 0; i < sceneries.Length; i++) sceneries[i] = this.AddImage(null, "Scenery").Untouchable();
        this.AddImage("dim_spot").Untouchable().Fill().Opacity(0.3f);
        spotlight = this.AddBox("Spotlight").At(-330, 10);
        spotlight.AddImage("glow").Untouchable().Size(980, 980).Tint(Colour.Parse("#FF6FC4")).Opacity(0.6f);
        spotlight.AddImage("rays").Untouchable().Size(1150, 1150).Opacity(0.3f);
        dancer = this.AddPart(new AvatarWindow()).At(-330, -30).Size(520, 640);
        words = this.AddBox("Words").At(230, 20).Size(640, 300);
        title = words.AddLabel("", Styles.Title with { Size = 66, Outline = 5 }).Along(Edge.Top, 190);
        title.MinSize = 30;
        text = words.AddLabel("", Styles.Gold with { Size = 32 }).Along(Edge.Bottom, 90);
        progress = this.AddGauge("pink").Along(Edge.Bottom, 12);
        left = this.AddImage("panel_counter").Untouchable().At(Anchor.TopLeft, 24, -20).Size(190, 48).AddLabel("", Styles.Small with { Colour = Colour.White }).Fill(4);
        this.AddIconButton("cross").Named("Close").At(Anchor.TopRight, -24, -20).Size(66, 66).OnTap(() => End(false));
        music = Object.Add(new SoundPlayer());
    }

    /// <summary>Registers the back key above that of messages, since an advert covers even those.</summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, () => End(false), UiLayer.systemPopup);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private IEnumerator<Wait> Run(int film)
    {
        var song = songs[film];
        LetDance(song);
        Tell(0);
        foreach (var part in (ReadOnlySpan<UiBox>)[spotlight, words]) part.Hidden();
        // Hides the pictures of the last advert.
        foreach (var scenery in sceneries) scenery.Opacity(0);
        // Waits for the dancer, who should be there from the first picture on.
        var latest = World.Clock.RealTime + TimeoutSeconds;
        yield return Wait.Until(() => World.Single<Arrivals>().AreOver || World.Clock.RealTime > latest);
        foreach (var part in (ReadOnlySpan<UiBox>)[spotlight, words]) part.Shown(true);
        ResourcesLoaderAsync.LoadAsset<SoundClip>(song.ToLowerInvariant(), song, true, BundlePriority.Timed, clip =>
        {
            if (ended != null) music.Play(clip);
        });
        for (var second = 0; second < Shots * SecondsPerShot; second++)
        {
            if (second % SecondsPerShot == 0) ShowShot(song, film, second / SecondsPerShot);
            yield return Wait.RealSeconds(1);
            Tell(second + 1);
        }
        End(true);

        void Tell(int second)
        {
            left.Text = LanguageDataTable.GetUILanguage("advert_left").With((Shots * SecondsPerShot - second).ToString(CultureInfo.InvariantCulture));
            progress.Share = (float)second / (Shots * SecondsPerShot);
        }
    }

    private void LetDance(string song)
    {
        dancer.Frame.SetAsync<EventTowerController>(NPCDataTable.GetRandomNpcAvatarInfo(), "AVATAR");
        var dances = AvatarMotionDataTable.instance.tableAvatarMotion.FindAll(static row => row.parts != EEnumsAvatar.EMOTION);
        if (dances.Count > 0) dancer.Frame.avatarController_?.PlayAvatarMotion(dances[World.LooksRandom.Next(dances.Count)]);
        if (dancer.Frame.avatar_?.animator is not { } animator) return;
        animator.IsRealTime = true;
        // The game's own music is paused during an advert, so a dancer who followed it would stand still.
        var pace = BgmDataTable.GetBgmInfo(song).bpm / 60.0;
        animator.Beat = () => (music.Position > 0 ? music.Position : World.Clock.RealTime) * pace;
    }

    /// <summary>Fades in the next scene with its text.</summary>
    private void ShowShot(string song, int film, int shot)
    {
        var scenery = sceneries[shot % sceneries.Length];
        scenery.Object.SiblingIndex = sceneries.Max(static other => other.Object.SiblingIndex);
        var size = OverEdge * MathF.Max(Box.Width / Width, Box.Height / Height);
        scenery.Size(size * Width, size * Height).Opacity(0);
        ResourcesLoaderAsync.LoadAsset<Picture>("img_loading", places[(film + shot) % places.Length], true, BundlePriority.Timed, picture =>
        {
            scenery.Object.CancelTweens();
            scenery.Picture = picture;
            scenery.Scale(1).FadeTo(1, FadeSeconds).RealTime();
            scenery.Object.ScaleTo(Zoom, SecondsPerShot + FadeSeconds).RealTime();
        });

        title.Text = LanguageDataTable.GetUILanguage(shot == 1 ? "bgm_song_" + song.ToLowerInvariant() : $"advert_{song}_{shot + 1}");
        text.Text = LanguageDataTable.GetUILanguage(shot == 1 ? "bgm_singer" : shot == 2 ? "advert_listen" : "advert_new");
        words.Object.CancelTweens();
        words.Scale(0.6f).Object.ScaleTo(1, FadeSeconds).Ease(Ease.OutBack).RealTime();
        dancer.Object.CancelTweens();
        dancer.Scale(0.94f).Object.ScaleTo(1, FadeSeconds).Ease(Ease.OutBack).RealTime();
    }

    private void End(bool isWatched)
    {
        var told = ended;
        ended = null;
        music.Stop();
        this.Hidden();
        told?.Invoke(isWatched);
    }
}
