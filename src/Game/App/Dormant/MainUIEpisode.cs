/*
 * Plays an episode's title as one timed sequence: the background turns black, the title fades in
 * amid particles, holds, and everything fades back. StartEpisodeEffect puts the parts into their
 * starting state, then starts Play, which tells the caller through the callback when to go on.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.PlayScreen;

namespace GameLib.App;

/// <summary>The title of an episode on a darkened screen. The first episode begins while its title still shows.</summary>
public sealed class MainUIEpisode : UiPart
{
    private const float DarkenSeconds = 0.5f, BreathSeconds = 1, TitleSeconds = 1, HoldSeconds = 1.5f;

    private Image img_BackGround = null!;
    private Label txt_Episode = null!;
    private Particles episodeParticle = null!;

    /// <summary>Pictures and texts fade in from this colour and back to it.</summary>
    public Vector4 cloakingColor { get; init; }

    public void StartEpisodeEffect(Action? callback, int episode, string title)
    {
        txt_Episode.Text = title;
        (img_BackGround.Tint, txt_Episode.Tint) = (cloakingColor, cloakingColor);
        episodeParticle.Object.IsShown = false;
        Object.IsShown = true;
        Start(Play(callback, episode == 1));
    }

    protected override void Build()
    {
        img_BackGround = this.AddFill(cloakingColor).Fill();
        episodeParticle = this.AddSparks(HudSparks.Burst, true);
        txt_Episode = this.AddLabel("", Styles.Title with { Size = 56 }).Fill(new Margins(80, 0, 80, 0));
        txt_Episode.MinSize = 28;
    }

    private IEnumerator<Wait> Play(Action? callback, bool isFirst)
    {
        yield return Fade(img_BackGround, cloakingColor, Colour.Black, DarkenSeconds);
        yield return Wait.Seconds(BreathSeconds);
        episodeParticle.Object.IsShown = true;
        yield return Fade(txt_Episode, cloakingColor, Colour.White, TitleSeconds);
        // Episode 1 goes on after 0.5 + 1 + 1 = 2.5 seconds, under the standing title; any other
        // waits for the whole sequence, at least 5.5 seconds.
        if (isFirst) callback?.Invoke();
        yield return Wait.Seconds(HoldSeconds);
        yield return Fade(txt_Episode, Colour.White, cloakingColor, TitleSeconds);
        // Lets the burst run out, since hiding it earlier would cut it off.
        yield return Wait.Until(() => !episodeParticle.IsPlaying);
        episodeParticle.Object.IsShown = false;
        yield return Fade(img_BackGround, Colour.Black, cloakingColor, DarkenSeconds);
        // The callback has already run for the first episode, so leaving here keeps it from
        // running twice. The object stays shown, with its parts back in cloakingColor.
        if (isFirst) yield break;
        Object.IsShown = false;
        callback?.Invoke();
    }

    /// <summary>
    /// Blends all four channels, so a transparent cloakingColor fades the part as well as colouring
    /// it.
    /// </summary>
    private Wait Fade(Graphic part, Vector4 from, Vector4 to, float seconds) =>
        Wait.For(Object.Vary(0, 1, seconds, share => part.Tint = Vector4.Lerp(from, to, share)));
}
