/*
 * Runs one timing target, from lighting up to the verdict on the strike. Activate starts the
 * Activity routine, which shrinks the ring and listens; a touch that IsTouched accepts goes
 * through OnTouched and Rate to CymbalHit. If none comes in time, Activity calls CymbalHit itself
 * with a miss, and inputListen settles which of the two reports. The verdict is sent on the object
 * of CymbalManager, so that component must exist before a hit.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>A target whose ring shrinks: the smaller it is when the player strikes, the better.</summary>
public sealed class Cymbal : Component
{
    /// <summary>
    /// The values are indexes into ratingSfxs and ratingColours, so both arrays must keep this
    /// order and have an entry for each rating. ShowRating also displays the names themselves, in
    /// capitals.
    /// </summary>
    public enum HitRating
    {
        Miss,
        Cool,
        Great,
        Perfect,
    }

    private const float MissShare = 0.5f, CoolShare = 0.76f;

    /// <summary>How long before the ring is smallest a strike is already perfect.</summary>
    private const float EarlySeconds = 0.1f;

    /// <summary>How long after the ring is smallest a strike is still perfect.</summary>
    private const float LateSeconds = 0.2f;

    private const float RestSeconds = 0.6f;

    private static readonly ESOUND_EFFECT[] ratingSfxs =
    [
        ESOUND_EFFECT.ingame_performance_skill_miss, ESOUND_EFFECT.ingame_performance_skill_cool,
        ESOUND_EFFECT.ingame_performance_skill_great, ESOUND_EFFECT.ingame_performance_skill_perfect,
    ];

    private static readonly string[] ratingColours = ["#9AA3C7", "#49E6FF", "#FF8FD0", "#FFD66B"];

    /// <summary>
    /// The glow and the ring hang below root, but the touch sparks and the rating text hang on the
    /// object itself, so they can still be seen after a hit has hidden root.
    /// </summary>
    private SceneObject root = null!, mark = null!;
    private WorldText ratingText = null!;
    private Particles touchFx = null!;
    private Routine? crt;
    private bool inputListen;
    private double activation_start_time;

    public int id_ { get; set; }

    /// <summary>The distance within which a touch counts, in units.</summary>
    public float radius { get; init; } = 0.9f;

    /// <summary>The time in which the ring shrinks, in seconds.</summary>
    public float scaling_time { get; set; } = 1.5f;

    /// <summary>
    /// Stays true after a strike too, until Activity has sat out its waits or Inactivate is called.
    /// </summary>
    public bool IsActivating() => crt != null;

    public bool IsListening() => inputListen;

    public bool IsTouched(Vector3 _touched_pos) => IsActivating() && inputListen && Vector3.Distance(Object.Position, _touched_pos) < radius;

    public void Activate()
    {
        Object.IsShown = true;
        crt?.Stop();
        crt = Start(Activity());
    }

    public void Inactivate()
    {
        crt = null;
        Object.IsShown = false;
    }

    public void OnTouched(Vector3 _touch_pos)
    {
        touchFx.Play();
        CymbalHit(Rate((float)(World.Clock.RealTime - activation_start_time)), true);
    }

    public void CymbalHit(HitRating _rating, bool _hit_by_user)
    {
        // Comes first so that Activity, when its wait is over, finds the flag off and doesn't
        // report a miss on top of this verdict.
        inputListen = false;
        root.IsShown = false;
        ShowRating(_rating);
        SoundManager.PlayOneShot(ratingSfxs[(int)_rating]);
        CymbalManager.instance.Object.Send(new CymbalHitInfo(id_, _rating, _hit_by_user));
    }

    protected override void OnWake()
    {
        root = new SceneObject("Target", Object, false);
        root.Add(new Sprite { Picture = FxArt.Picture("glow"), Size = new Vector2(1.6f), Tint = Colour.Parse("#FFD66B") });
        mark = new SceneObject("Mark", root);
        mark.Add(new Sprite { Picture = FxArt.Picture("ring"), Size = new Vector2(3), Order = 1 });
        touchFx = new SceneObject("Touch", Object).Add(new Particles(touch, FxArt.Picture(touch.Texture)));
        ratingText = new SceneObject("Rating", Object, false).Add<WorldText>();
        (ratingText.Layout.Size, ratingText.Layout.Outline) = (0.55f * Sprite.PixelsPerUnit, 0.07f * Sprite.PixelsPerUnit);
    }

    private static readonly ParticleRecipe touch = new()
    {
        Texture = "star",
        Count = 16,
        Life = 0.6f,
        Speed = 5,
        Drag = 0.9f,
        Size = 0.4f,
        EndSize = 0.05f,
        Turn = 300,
        Colour = Colour.Parse("#FFF3B0"),
        EndColour = Colour.Parse("#FF9A3C00"),
    };

    /// <summary>
    /// With a scaling_time of 1.5, a strike is a miss up to 0.75 s, cool up to 1.14, great up to
    /// 1.4, perfect up to 1.7, and a miss again after that. The limits are tested from early to
    /// late, so their order matters.
    /// </summary>
    private HitRating Rate(float seconds) =>
        seconds <= MissShare * scaling_time ? HitRating.Miss
        : seconds <= CoolShare * scaling_time ? HitRating.Cool
        : seconds <= scaling_time - EarlySeconds ? HitRating.Great
        : seconds <= scaling_time + LateSeconds ? HitRating.Perfect
        : HitRating.Miss;

    private IEnumerator<Wait> Activity()
    {
        activation_start_time = World.Clock.RealTime;
        inputListen = root.IsShown = true;
        mark.CancelTweens();
        mark.LocalScale = Vector3.One;
        mark.ScaleTo(0.5f, scaling_time);
        // Ends at the last moment for which Rate still gives a perfect, so the automatic miss
        // doesn't cut that span short.
        yield return Wait.Seconds(scaling_time + LateSeconds);
        if (inputListen) CymbalHit(HitRating.Miss, false);
        root.IsShown = false;
        yield return Wait.Seconds(RestSeconds);
        crt = null;
    }

    private void ShowRating(HitRating rating)
    {
        var text = ratingText.Object;
        text.CancelTweens();
        ratingText.Layout.Text = $"{rating}".ToUpperInvariant();
        (ratingText.Layout.Colour, ratingText.Tint) = (Colour.Parse(ratingColours[(int)rating]), Vector4.One);
        text.IsShown = true;
        text.LocalPosition = Vector3.Zero;
        text.LocalScale = new Vector3(0.4f);
        text.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        text.MoveLocal(new Vector3(0, 0.7f, 0), RestSeconds).Ease(Ease.OutCubic);
        // Starts halfway through the rise and ends with it: 0.3 s of delay and 0.3 s of fading
        // make up RestSeconds.
        ratingText.FadeTo(0, RestSeconds / 2).Delay(RestSeconds / 2);
    }
}
