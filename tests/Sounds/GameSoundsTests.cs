/*
 * Checks the generated sounds by computing them and measuring the samples, without playing
 * anything. Effects come from GameSounds through the helper at the end, while songs are rendered
 * or read as notes from the Setlist or from small pieces written here.
 */
using GameLib.AssetBuilder.Sounds;

namespace GameLib.Tests;

public class GameSoundsTests
{
    /// <summary>
    /// Both sides are sorted, so a missing clip, a surplus one and a duplicate all make the lists
    /// differ.
    /// </summary>
    [Fact]
    public void EveryEffectHasOneClip() =>
        Assert.Equal(Enum.GetNames<ESOUND_EFFECT>().Order(StringComparer.Ordinal), Effects().Select(sound => sound.Name).Order(StringComparer.Ordinal));

    [Fact]
    public void EffectsAreHeardAtOnceAndNeverClip()
    {
        // Taps and matches answer the player's hand and must be heard within 5 ms, while others
        // have 20.
        var quick = Taps.All().Concat(Matches.All()).Select(effect => effect.Name).ToHashSet();
        var wrong = Effects().AsParallel().SelectMany(sound =>
        {
            var wave = sound.Make();
            var peak = wave.Max(MathF.Abs);
            // A sound begins at its first sample above a hundredth of its own peak, so quiet
            // effects are judged like loud ones.
            var start = Array.FindIndex(wave, sample => MathF.Abs(sample) > peak / 100) * 1000f / SoundSource.SampleRate;
            return new[]
            {
                peak is > 0.05f and < 0.89f ? "" : $"{sound.Name} peaks at {peak}",
                start < (quick.Contains(sound.Name) ? 5 : 20) ? "" : $"{sound.Name} begins after {start} ms",
                Math.Abs(wave[^1]) < 0.001f ? "" : $"{sound.Name} ends with a click",
            };
        }).Where(fault => fault != "");
        Assert.Empty(wrong);
    }

    [Fact]
    public void LoopsCloseWithoutAClick()
    {
        var bar = new Section(1, "Am9", Band.Pad.Chords("x"), Band.FunkBass.Bass("1.8. ..1. 1.8. ..1-"));
        var loop = new Song("Loop", 120, "Am", bar) { Loops = true }.Render();
        // One bar of four beats at 120 beats a minute lasts 2 seconds, with two channels.
        Assert.Equal(SoundSource.SampleRate * 2 * 2, loop.Length);
        // Channels alternate, so the next sample of the same channel is two places on. The last
        // two steps lead from the end back to the start and may not be larger than the largest
        // step within.
        var steps = Enumerable.Range(0, loop.Length).Select(i => MathF.Abs(loop[(i + 2) % loop.Length] - loop[i])).ToArray();
        Assert.True(steps[^2..].Max() <= steps[..^2].Max());
    }

    [Fact]
    public void SongsAreLongEnoughAndTheirTunesRestOnTheChords()
    {
        foreach (var song in Setlist.Songs())
        {
            // A bar has four beats of 60 / Bpm seconds, hence 240.
            Assert.InRange(song.Sections.Sum(section => section.Bars) * 240.0 / song.Bpm, 30, 130);
            var beat = 60.0 / song.Bpm;
            // Only tune notes longer than half a beat that begin on every second beat must belong
            // to the chord. The remainder is close to 0 on either side of such a beat, so rounding
            // does no harm.
            var leaning = song.Notes().Where(note => note.Line.Role == Role.Melody && note.Seconds > beat / 2
                && Math.Abs(Math.IEEERemainder(note.At, 2 * beat)) < 0.001 && !note.Harmony.Contains(note.Pitch));
            Assert.Empty(leaning.Select(note => $"{song.Name}: {note.Pitch} at {note.At:0.0} s"));
        }
    }

    [Fact]
    public void TheBassLeadsIntoTheNextChordHoweverShortItsNotes()
    {
        var bass = Band.FunkBass.Bass("1.<. 1.<.");
        var song = new Song("Lead", 120, "C", new Section(1, "C F", bass), new Section(1, "G", bass)) { Loops = true };
        // Roots are 36, 41, 31 and 31. The note before each is a semitone below it, and the final
        // 35 leads back to the 36 at the start of the loop.
        Assert.Equal([36, 40, 41, 30, 31, 30, 31, 35], song.Notes().Select(static note => note.Pitch));
    }

    private static IEnumerable<SoundSource> Effects() => GameSounds.All().Where(sound => sound.Bundle == GameSounds.EffectBundle);
}
