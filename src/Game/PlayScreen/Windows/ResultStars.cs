using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary> The places of three stars. Those that are won fall in one after another, each with a burst of light and a higher note. </summary>
/// <param name="lit">The picture of a star that is won.</param>
/// <param name="empty">The picture of its place.</param>
/// <param name="size">The size of a star, in units of the canvas.</param>
/// <param name="rise">How much higher the middle one stands.</param>
public sealed class ResultStars(string lit, string empty, float size, float rise = 0) : UiPart
{
    public const int Count = 3;

    /// <summary>When the light of each star appears, in seconds.</summary>
    private static readonly float[] delays = [0.25f, 0.58f, 0.91f];

    /// <summary>The delay between the light and the star.</summary>
    private const float LightTime = 0.25f;

    /// <summary>How long it takes until the last star has landed.</summary>
    public const float WholeTime = 1.36f;

    private const float FallTime = 0.2f, FallFrom = 1.7f;

    private static readonly ESOUND_EFFECT[] notes = [ESOUND_EFFECT.ingame_combo_1, ESOUND_EFFECT.ingame_combo_3, ESOUND_EFFECT.ingame_combo_5];

    private readonly Image[] stars = new Image[Count];
    private readonly Particles[] lights = new Particles[Count], bursts = new Particles[Count];

    public void Clear()
    {
        StopRoutines();
        Object.CancelTweens();
        for (var i = 0; i < Count; i++)
        {
            stars[i].Object.CancelTweens();
            stars[i].Scale(1).Hidden();
            lights[i].Object.IsShown = false;
        }
    }

    public void ShowAtOnce(int star) => stars[star].Shown(true);

    /// <param name="star">The number of the star, from 0.</param>
    /// <param name="isLoud">Whether it is heard as well as seen.</param>
    public void Win(int star, bool isLoud) =>
        Start(TweenUtil.PlayFxObject(lights[star].Object, () => Object.After(LightTime, () => Land(star, isLoud)), null, delays[star], true));

    protected override void Build()
    {
        this.Size(size * 3.3f, size * 1.2f + rise);
        for (var i = 0; i < Count; i++)
        {
            var side = i - 1;
            var place = this.AddImage(empty).Untouchable().Size(size, size).At(side * size * 1.06f, side == 0 ? rise / 2 : -rise / 2);
            if (rise > 0) place.Turn(side * -10);
            lights[i] = place.AddSparks(HudSparks.Collect with { Speed = size * 1.4f, Size = size * 0.4f, Count = 14 });
            lights[i].Object.IsShown = false;
            stars[i] = place.AddImage(lit).Untouchable().Fill().Hidden();
            bursts[i] = place.AddSparks(HudSparks.Burst with { Speed = size * 4, Size = size * 0.28f, Gravity = size * 2 });
        }
    }

    private void Land(int star, bool isLoud)
    {
        var image = stars[star].Shown(true).Scale(FallFrom).Opacity(0);
        image.FadeTo(1, FallTime);
        image.Object.ScaleTo(Vector3.One, FallTime).Ease(Ease.InQuad).OnEnd(() =>
        {
            bursts[star].Play();
            image.Throb(1.25f);
            if (isLoud) SoundManager.PlayOneShot(notes[star]);
        });
    }
}
