/*
 * Plays the dance film over a set of its own while the puzzle world is hidden. Build creates the
 * set and hooks End to the timeline's stop; Set fills the cards, dresses the avatar, shifts the
 * film onto the beat, binds the cast and cards, and starts it. End undoes what Set changed, so
 * every way of stopping should go through the timeline. The fxLoader_ supplies the film, the
 * avatar and the motions.
 */
using System.Numerics;

namespace GameLib;

/// <summary>
/// The film of dance time: beside the board the player's avatar dances the three dances that it has chosen, each with a
/// card that names it. How long dance time lasts, and what it is worth, the play decides.
/// </summary>
public sealed class PuzzleDanceTimeFx : UiPart
{
    private const int Slots = 3;

    /// <summary>Films have clips at this pace.</summary>
    private const float BeatsPerSecond = 2;

    private readonly UIItemPanel[] itemPanels = new UIItemPanel[Slots];
    private readonly Label[] txtMotionName = new Label[Slots];
    private readonly SceneObject[] cards = new SceneObject[Slots];
    private FilmSet set = null!;
    private Label txtAddScore = null!;
    private SceneObject danceCardMatch = null!, bonus = null!;
    /// <summary>
    /// Whether the avatar came with its own ACC_HTAIL part; End takes the part off only if it did
    /// not.
    /// </summary>
    private bool hasTail;

    public required PuzzleFxLoader fxLoader_ { get; init; }

    public TimelinePlayer timeline => set.Film;

    /// <summary>
    /// Stays true while the film is paused, as only End hides the set; that lets Resume work.
    /// </summary>
    public bool IsPlaying => set.Object.IsShown;

    /// <summary>Starts the film.</summary>
    public void Set()
    {
        var player = PlayerInfo.Instance.avatar;
        // Without a film or an avatar it leaves before anything is changed, so IsPlaying stays as
        // it was.
        if (fxLoader_.GetTimeline(EPuzzleFxType.DanceTime) is not { } film || fxLoader_.GetAvatar("AVATAR") is not { } avatar) return;
        for (var slot = 0; slot < Slots; slot++)
        {
            // A choice of 0 means none: card and name then use the slot's default dance, while
            // GetMotion gets the raw 0 together with the slot.
            var chosen = player.GetDanceID(slot);
            var dance = chosen != 0 ? chosen : AvatarMotionDataTable.instance.defaultMotionIdx[slot];
            itemPanels[slot].Set(EPresentType.MOTION, dance, -1);
            txtMotionName[slot].Text = LanguageDataTable.GetObjectLanguage(dance.ToString());
            // The animator's names count from 1, so slot 0 fills dance_slot_1.
            avatar.animator.Replace($"dance_slot_{slot + 1}", fxLoader_.GetMotion(chosen, slot));
        }
        // Whoever holds nothing gets a streamer for the dance.
        hasTail = avatar.IsEquipped(EAVATAR_PARTS.ACC_HTAIL);
        // A random part of 0 means that there is none to wear, and the avatar dances without.
        if (!hasTail && AvatarDataTable.GetRandomPartsIsAllClass(EAVATAR_PARTS.ACC_HTAIL) is not 0 and var tail) avatar.WearAsync(tail, false, null);

        // This format groups thousands and turns 0 into an empty text.
        txtAddScore.Text = player.GetDanceAddScore().ToString("#,###");
        danceCardMatch.IsShown = PuzzleManager.instance.danceActuator_.CalcDanceTimeBonusScore() == DanceActuator.DANCESOUL_FULL_SPECIAL_SCORE;
        fxLoader_.SetAvatarPivotActive(true);
        set.Object.IsShown = true;
        timeline.Timeline = OnBeat(film);
        fxLoader_.Cast(timeline);
        // The names must match the film's tracks, which count cards from 1.
        for (var slot = 0; slot < Slots; slot++) timeline.Bind($"Card_{slot + 1}", cards[slot]);
        timeline.Bind("Bonus", bonus);
        Object.IsShown = true;
        PuzzleWorld.instance.IsSeen = false;
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_block_dance);
        timeline.Play();
    }

    /// <summary>Ends a film that plays.</summary>
    public void ForceStop()
    {
        // Stopping runs End through the hook set in Build, which also restores the world and the
        // avatar.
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

    protected override void Build()
    {
        // The set starts hidden, and IsPlaying is read from that.
        set = new SceneObject("DanceTimeSet", null, false).Add(new FilmSet { Model = "set_dance_time", CameraDepth = -1.5f, IsBesideBoard = true });
        // The timeline belongs to the set, so this hook can only follow the set's creation.
        timeline.OnStop(End);
        for (var slot = 0; slot < Slots; slot++)
        {
            // All three places share one spot.
            var place = this.AddBox("Place").At(Anchor.BottomLeft, 40, 108).Size(352, 92);
            var card = place.AddImage("hud_title").Untouchable().Size(352, 84).Box;
            itemPanels[slot] = card.AddPart(new UIItemPanel { initSize_ = new Vector2(74) }).At(Anchor.Left, 10, 0).Size(74, 74);
            txtMotionName[slot] = card.AddLabel("", Styles.Heading with { Size = 26 }).Fill(new Margins(92, 0, 14, 5));
            cards[slot] = card.Object;
        }
        var stamp = this.AddBox("Bonus").At(Anchor.TopLeft, 216, -230).Size(320, 90);
        txtAddScore = stamp.AddLabel("", Styles.Heading with { Size = 44 }).Fill();
        danceCardMatch = stamp.AddImage("star_on").Untouchable().At(-120, 30).Size(56, 56).Box.Object;
        bonus = stamp.Object;
        Object.IsShown = false;
    }

    /// <summary>Moves the dances of a film so that they fall on the beat of the music.</summary>
    private Timeline OnBeat(Timeline film)
    {
        var beat = World.Single<MusicBeat>();
        // Seconds since the last beat: with Now at 12.25 and 2.5 beats a second, 0.25 / 2.5 = 0.1.
        var late = (float)(beat.Now % 1) / beat.PerSecond;
        // Works on a copy, leaving the loader's film as it is. Pose clips start earlier and grow
        // by the same time, so their ends stay put: with late at 0.1, a clip from 4 to 6 runs from
        // 3.9 to 6. At 2.5 beats a second its speed is 2.5 / 2 = 1.25. Other clips keep their
        // times.
        return film with
        {
            Tracks = [.. film.Tracks.Select(track => new Track(track.Name, [.. track.Clips.Select(clip =>
                clip is PoseClip pose ? pose with { Start = pose.Start - late, Length = pose.Length + late, Speed = beat.PerSecond / BeatsPerSecond } : clip)]))],
        };
    }

    private void End()
    {
        // Takes off the streamer lent by Set; the avatar may be gone by now, hence the null check.
        if (!hasTail) fxLoader_.playerAvatar_?.TakeOff(EAVATAR_PARTS.ACC_HTAIL, false);
        set.Object.IsShown = false;
        Object.IsShown = false;
        PuzzleWorld.instance.IsSeen = true;
        fxLoader_.InitAvatar();
    }
}
