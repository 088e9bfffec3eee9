namespace GameLib.Foundation;

/// <summary>The beat of the music that plays, for everything that dances to it. Without music it keeps a steady tempo.</summary>
public sealed class MusicBeat
{
    private const int SilentPace = 110, BeatsPerBar = 4, Octave = 12;

    /// <summary>How long a sound may be delayed to fall on the beat. After a longer wait it would no longer seem to answer the player's input.</summary>
    private const double LongestWaitSeconds = 0.06;

    private string track = "";
    private int pace = SilentPace;

    /// <summary>Beats since the music began.</summary>
    public double Now
    {
        get
        {
            var position = SoundManager.instance.Heard.Position;
            return (position > 0 ? position : World.Current.Clock.Time) * PerSecond;
        }
    }

    public float PerSecond
    {
        get
        {
            var music = SoundManager.instance.Heard.Clip?.Name ?? "";
            if (music != track)
            {
                track = music;
                pace = BgmDataTable.GetBgmInfo(track).bpm is > 0 and var bpm ? bpm : SilentPace;
            }
            return pace / 60f;
        }
    }

    /// <summary>
    /// The brightness of lights that follow the beat: 1 on the beat, then falling to 0 until the next. It skips beats of very fast music,
    /// to spare the eyes.
    /// </summary>
    public float Hit
    {
        get
        {
            var beats = MathF.Ceiling(PerSecond / EyeCare.MostBeats);
            var left = 1 - (float)(Now / beats % 1);
            return left * left;
        }
    }

    /// <summary>How a sound that starts now fits the music: in its key, and on the next sixteenth unless that would delay it too long.</summary>
    public SoundFit Fit
    {
        get
        {
            var position = SoundManager.instance.Heard.Position;
            if (position <= 0) return default;
            var sixteenth = 1 / (4 * PerSecond);
            var heard = position + World.Current.Single<SoundMixer>().LatencySeconds;
            var wait = sixteenth - heard % sixteenth;
            return new SoundFit(KeyAt((int)(heard * PerSecond / BeatsPerBar)), wait <= LongestWaitSeconds ? (float)wait : 0);
        }
    }

    /// <summary>How to play a sound that is a number of half-tones away from its own note, within the key of the music.</summary>
    public SoundFit FitOf(int lift)
    {
        var fit = Fit;
        return fit with { Shift = Nearest(fit.Shift + lift) };
    }

    /// <summary>The smallest shift that leads to a note, in any octave, so that a sound keeps its colour.</summary>
    private static int Nearest(int shift) => shift > Octave / 2 ? shift - Octave : shift < -Octave / 2 ? shift + Octave : shift;

    private int KeyAt(int bar)
    {
        if (!SoundSupporter.instance.keys.TryGetValue(track, out var key)) return 0;
        var shift = key[0];
        for (var i = 1; i + 1 < key.Length && key[i] <= bar; i += 2) shift = key[0] + key[i + 1];
        return Nearest(shift);
    }
}
