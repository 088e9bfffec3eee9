using System.Globalization;
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// The film of dance time: the counters make room, and the player's avatar dances its three chosen dances, each with its name below the
/// feet and in a light of its grade. The play decides how long dance time lasts and what it is worth.
/// </summary>
public sealed class PuzzleDanceTimeFx : UiPart, ILateUpdated
{
    private const int Slots = 3, BeatsPerBar = 4;

    /// <summary>The pace for which the films' clips are made.</summary>
    private const float BeatsPerSecond = 2;

    /// <summary>How long the player can read what the cards were worth before the score counts up.</summary>
    private const float ReadingSeconds = 0.8f;

    /// <summary>How quickly the score counts up. It slows down towards the end: each step takes a share of what is missing.</summary>
    private const float CountingSeconds = 0.1f;

    private const float CounterSeconds = 0.2f;

    private readonly UIItemPanel[] itemPanels = new UIItemPanel[Slots];
    private readonly Label[] txtMotionName = new Label[Slots];
    private readonly SceneObject[] cards = new SceneObject[Slots];
    private readonly SceneObject?[] gradeFx = new SceneObject?[Slots];
    private FilmSet set = null!;
    private Label txtAddScore = null!, txtScore = null!;
    private UiGroup counter = null!;
    private SceneObject danceCardMatch = null!, bonus = null!;
    private Image timeLeft = null!;
    private bool hasTail;
    private int shownScore;
    private float reading;

    public required PuzzleFxLoader fxLoader_ { get; init; }

    /// <summary>Hides the counters in front of the avatar, or shows them again.</summary>
    public required Action<bool> makeRoom { get; init; }

    public TimelinePlayer timeline => set.Film;

    public bool IsPlaying => set.Object.IsShown;

    /// <summary>Builds the set before it is needed.</summary>
    public void Prepare()
    {
        if (fxLoader_.GetTimeline(EPuzzleFxType.DanceTime) != null) set.Prepare();
    }

    public void Set()
    {
        var player = PlayerInfo.Instance.avatar;
        if (fxLoader_.GetTimeline(EPuzzleFxType.DanceTime) is not { } film || fxLoader_.GetAvatar("AVATAR") is not { } avatar) return;
        for (var slot = 0; slot < Slots; slot++)
        {
            var chosen = player.GetDanceID(slot);
            var dance = chosen != 0 ? chosen : AvatarMotionDataTable.instance.defaultMotionIdx[slot];
            itemPanels[slot].Set(EPresentType.MOTION, dance, -1);
            txtMotionName[slot].Text = LanguageDataTable.GetObjectLanguage(dance.ToString());
            avatar.animator.Replace($"dance_slot_{slot + 1}", fxLoader_.GetMotion(chosen, slot));
            gradeFx[slot]?.Destroy();
            gradeFx[slot] = AvatarGlitter.OfDance(avatar.Object, AvatarMotionDataTable.GetAvatarMotion(chosen).dGrade);
        }
        // An avatar with nothing in its hands gets a streamer for the dance.
        hasTail = avatar.IsEquipped(EAVATAR_PARTS.ACC_HTAIL);
        if (!hasTail && AvatarDataTable.GetRandomPartsIsAllClass(EAVATAR_PARTS.ACC_HTAIL) is not 0 and var tail) avatar.WearAsync(tail, false, null);

        txtAddScore.Text = player.GetDanceAddScore() is > 0 and var won ? won.ToString("+#,##0", CultureInfo.InvariantCulture) : "";
        danceCardMatch.IsShown = PuzzleManager.instance.danceActuator_.CalcDanceTimeBonusScore() == DanceActuator.DANCESOUL_FULL_SPECIAL_SCORE;
        fxLoader_.SetAvatarPivotActive(true);
        set.Show(true);
        timeline.Timeline = OnBeat(film);
        fxLoader_.Cast(timeline);
        for (var slot = 0; slot < Slots; slot++) timeline.Bind($"Card_{slot + 1}", cards[slot]).Bind($"Grade_{slot + 1}", gradeFx[slot]);
        timeline.Bind("Bonus", bonus);
        Object.IsShown = true;
        reading = ReadingSeconds;
        ShowScore(shownScore);
        timeLeft.Object.CancelTweens();
        timeLeft.Object.Vary(1, 0, DanceActuator.Seconds, share => timeLeft.Share = share);
        makeRoom(true);
        counter.Object.CancelTweens();
        counter.Opacity = 0;
        // The usual score is still moving out of the way.
        counter.FadeTo(1, CounterSeconds).Delay(CounterSeconds);
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_block_dance);
        timeline.Play();
    }

    public void ForceStop()
    {
        if (IsPlaying) timeline.Stop();
    }

    public void Puase()
    {
        if (IsPlaying) timeline.Pause();
    }

    public void Resume()
    {
        if (IsPlaying) timeline.Resume();
    }

    public void LateUpdate()
    {
        reading -= World.Clock.Delta;
        var missing = PuzzleManager.instance.curScore.Value - shownScore;
        if (reading <= 0 && missing != 0) ShowScore(shownScore + (int)Math.Ceiling(missing * Math.Min(1.0, World.Clock.Delta / CountingSeconds)));
    }

    protected override void Build()
    {
        set = new SceneObject("DanceTimeSet", null, false).Add(new FilmSet { Model = "set_dance_time", CameraDepth = -1.5f, IsBesideBoard = true, Light = PlaceLight.DanceTime });
        timeline.OnStop(End);
        for (var slot = 0; slot < Slots; slot++)
        {
            var place = this.AddBox("Place").At(Anchor.Bottom, 60, 18).Size(256, 48);
            var card = place.AddImage("hud_title").Untouchable().Size(256, 48).Box;
            itemPanels[slot] = card.AddPart(new UIItemPanel { initSize_ = new Vector2(40) }).At(Anchor.Left, 6, 1).Size(40, 40);
            txtMotionName[slot] = card.AddLabel("", Styles.Heading with { Size = 22 }).Fill(new Margins(50, 0, 12, 4));
            txtMotionName[slot].MinSize = 13;
            cards[slot] = card.Object;
        }
        timeLeft = this.AddImage("gauge_track").Untouchable().At(Anchor.Bottom, 60, 6).Size(248, 12).AddImage("gauge_pink").Untouchable().Fill();
        var panel = this.AddImage("panel_counter").Untouchable().At(Anchor.TopLeft, 4, -6).Size(206, 48);
        counter = panel.Group();
        txtScore = panel.AddNumber(HudStyles.Number with { Size = 36 }, 180, 44).At(0, 1);
        // Beside the place where a turn is rated, and above the face.
        var stamp = this.AddBox("Place").At(Anchor.Top, 110, -64).Size(220, 60).AddBox("Bonus").Size(220, 60);
        txtAddScore = stamp.AddLabel("", HudStyles.Gain).Fill();
        danceCardMatch = stamp.AddImage("star_on").Untouchable().At(-100, 0).Size(40, 40).Box.Object;
        bonus = stamp.Object;
        Object.IsShown = false;
        // Keeps up with the score outside of dance time, so that each film counts on from there.
        PuzzleManager.instance.curScore.Subscribe(this, static (score, film) =>
        {
            if (!PuzzleManager.instance.danceActuator_.IsDanceTimeNow) film.shownScore = score;
        }).AddTo(this);
    }

    private void ShowScore(int score)
    {
        shownScore = score;
        txtScore.Text = score.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
    }

    /// <summary>Moves all cuts of a film to where a bar of the music begins, and the dances onto its beat.</summary>
    private Timeline OnBeat(Timeline film)
    {
        var beat = World.Single<MusicBeat>();
        float late = (float)(beat.Now % 1) / beat.PerSecond, bar = BeatsPerBar / beat.PerSecond, first = bar - (float)(beat.Now % BeatsPerBar) / beat.PerSecond;
        var cuts = film.Tracks.Where(static track => track.Name == "Eye").SelectMany(static track => track.Clips).Select(shot => OnBar(shot.Start)).ToHashSet();
        return film with
        {
            Length = film.Length,
            // The bonus keeps its time, since the play adds it after a fixed number of seconds, not on a beat.
            Tracks = [.. film.Tracks.Select(track => track.Name == "Bonus" ? track : new Track(track.Name, [.. track.Clips.Select(Moved)]))],
        };

        Clip Moved(Clip clip)
        {
            var (start, end) = (OnBar(clip.Start), OnBar(clip.End));
            return clip switch
            {
                PoseClip pose when start == 0 => pose with { Start = -late, Length = end + late, Speed = beat.PerSecond / BeatsPerSecond },
                PoseClip pose => pose with { Start = start, Length = end - start, Speed = beat.PerSecond / BeatsPerSecond, Fade = cuts.Contains(start) ? 0 : pose.Fade },
                ShowClip show => show with { Start = start, Length = end - start },
                _ => clip with { Start = start },
            };
        }

        float OnBar(float time) => time <= 0 || time >= film.Length ? time : first + MathF.Round((time - first) / bar) * bar;
    }

    private void End()
    {
        if (!hasTail) fxLoader_.playerAvatar_?.TakeOff(EAVATAR_PARTS.ACC_HTAIL, false);
        foreach (var light in gradeFx) light?.IsShown = false;
        set.Show(false);
        Object.IsShown = false;
        makeRoom(false);
        fxLoader_.InitAvatar();
    }
}
