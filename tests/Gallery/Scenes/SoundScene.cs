/*
 * Computes two clips from sine waves, so no sound files are needed, and drives the player and the
 * mixer with them: play, overlap, fade, pause, resume and end. The fade leaves MusicVolume at 0.2,
 * which lasts until the final step sets it to 1.
 */
namespace GameLib.Gallery.Scenes;

public sealed class SoundScene : TestScene
{
    private const int Rate = 22050;

    public override void Build()
    {
        var mixer = World.Current.Single<SoundMixer>();
        var music = new SceneObject("Music").Add<SoundPlayer>();
        // The pitch changes three times a second through 220, 330, 440 and 550 Hz: at 0.5 s, 1.5
        // is cut to 1, which gives 330.
        var melody = Tone("melody", 6, t => MathF.Sin(t * MathF.Tau * (220 + 110 * (int)(t * 3 % 4))) * 0.3f);
        var bell = Tone("bell", 0.6f, t => MathF.Sin(t * MathF.Tau * 880) * MathF.Exp(-t * 8) * 0.5f);
        Step("music plays", () => music.Play(melody, true), () => music.IsPlaying && music.Position > 0.9);
        Step("bells ring over it", () =>
        {
            for (var i = 0; i < 5; i++) music.Object.After(i * 0.1f, () => mixer.PlayOnce(bell, 0.6f));
        }, () => mixer.OneShotCount is > 0 and < 5);
        Step("the music fades", () => music.Object.Vary(1, 0.2f, 0.9f, volume => mixer.MusicVolume = volume));
        Step("it pauses", music.Pause, () => !music.IsPlaying);
        Step("and goes on", music.Resume, () => music.IsPlaying);
        Step("a short one ends by itself", () => music.Play(bell), () => !music.IsPlaying);
        Step("loud again", () => mixer.MusicVolume = 1);
    }

    private static SoundClip Tone(string name, float seconds, Func<float, float> wave)
    {
        var frames = (int)(seconds * Rate);
        var samples = new byte[frames * 2];
        // Two bytes per frame; the wave must stay within -1 and 1 to fit a short.
        for (var i = 0; i < frames; i++) BitConverter.TryWriteBytes(samples.AsSpan(i * 2), (short)(wave((float)i / Rate) * short.MaxValue));
        return new SoundClip(name, 1, Rate, frames, () => samples);
    }
}
