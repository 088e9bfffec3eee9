/*
 * Plays a fixed timeline on its own scene objects and calls back when it stops. The tracks find
 * their objects by name, so Box, Lid, Light and Burst must be called the same in the timeline and
 * in Build. Play stores the callback, shows the part and starts the timeline. A tap and Escape
 * only stop the timeline; the stop handler End does the hiding and the telling, so skipping needs
 * no path of its own.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.Shops;

/// <summary>The film of a random box: it drops in, trembles and bursts open. A tap skips it.</summary>
public sealed class RandomBoxFilm : UiPart
{
    /// <summary>
    /// In seconds. The box is squashed flattest at 1.5 - 0.04 = 1.46, just before the lid flies
    /// off. Keys of a clip with a Start count from there: the last key of the light, 0.9, falls on
    /// 1.5 + 0.9 = 2.4, the end of the film.
    /// </summary>
    private const float Length = 2.4f, Opens = 1.5f;

    /// <summary>The height of the closed lid above the ground.</summary>
    private const float LidHeight = 164;

    private static readonly Timeline film = new()
    {
        Length = Length,
        Tracks =
        [
            new("Box", new MoveClip
            {
                Y = new(new(0, 560), new(0.4f, 0, Ease.InQuad), new(0.52f, 40, Ease.OutQuad), new(0.64f, 0, Ease.InQuad)),
                Angle = new(new(0.8f, 0), new(0.88f, 5), new(0.96f, -6), new(1.04f, 7), new(1.12f, -8), new(1.2f, 9), new(1.28f, -9), new(1.36f, 8), new(1.44f, 0)),
                ScaleY = new(new(0.4f, 1), new(0.47f, 0.8f), new(0.6f, 1), new(1.36f, 1), new(Opens - 0.04f, 0.78f), new(Opens + 0.1f, 1.12f), new(Opens + 0.25f, 1)),
            }),
            new("Lid", new MoveClip
            {
                Start = Opens,
                Y = new(new(0, LidHeight), new(0.35f, 420, Ease.OutQuad)),
                Angle = new(new(0, 0), new(0.4f, 60, Ease.OutQuad)),
                Opacity = new(new(0, 1), new(0.25f, 1), new(0.45f, 0)),
            }),
            new("Light", new MoveClip { Start = Opens, Scale = new(new(0, 0.2f), new(0.6f, 1.8f, Ease.OutQuad)), Opacity = new(new(0, 0), new(0.15f, 1), new(0.9f, 0.4f)) }),
            new("Burst", new PlayCue { Start = Opens }),
            new(Track.Audio, new SoundCue(nameof(ESOUND_EFFECT.ingame_mission_block)) { Start = 0.4f }, new SoundCue(nameof(ESOUND_EFFECT.secret_box_card_open_1)) { Start = Opens }),
        ],
    };

    private TimelinePlayer timeline = null!;
    private Action? ended;

    public void Play(Action _ended)
    {
        ended = _ended;
        // Leads to OnShow, which registers Escape, so the film can be skipped from its beginning.
        Object.IsShown = true;
        timeline.Play();
    }

    protected override void Build()
    {
        Object.Add<Film>();
        this.AddBlocker(0.85f);
        this.AddBox("Light").At(0, 40).AddImage("rays").Untouchable().Size(900, 900).Opacity(0.7f);
        // Ground fixes where the box lands, since the clip moves Box down to 0 within it. The
        // scale of 1.7 sits on the inner Chest, out of reach of the ScaleY that the clip sets on
        // Box.
        var box = this.AddBox("Ground").At(0, -180).AddBox("Box").AddBox("Chest").Scale(1.7f);
        box.AddImage("box_normal_body").Untouchable().At(0, 65);
        // The same height as the first key of the lid's clip, so the lid doesn't jump when that
        // clip begins.
        box.AddImage("box_normal_lid").Untouchable().Named("Lid").At(0, LidHeight);
        var burst = this.AddSparks(HudSparks.Burst with { Count = 70, Life = 1.4f, Speed = 900, Radius = 60, Size = 44 }).Object;
        (burst.Name, burst.LocalPosition) = ("Burst", new System.Numerics.Vector3(0, 30, 0));
        this.AddButton().Fill().OnClick(() => timeline.Stop()).Surprise = UiInput.LongSurprise;
        timeline = Object.Add(new TimelinePlayer { Timeline = film }).OnStop(End);
        Object.Add<TimelineAudioBinding>();
    }

    /// <summary>
    /// Pushed under the same id that OnHide removes, so Escape belongs to the film only while it is
    /// shown.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, () => timeline.Stop());

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void End()
    {
        Object.IsShown = false;
        // The field is cleared before the call. A callback that calls Play again keeps its new
        // callback, and another stop finds null and tells nobody.
        var told = ended;
        ended = null;
        told?.Invoke();
    }
}
