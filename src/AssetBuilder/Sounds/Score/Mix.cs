namespace GameLib.AssetBuilder.Sounds;

/// <summary>The desk where played notes come together, with one hall and one echo for all.</summary>
public sealed class Mix
{
    private const double WarmUp = 6;

    /// <summary>Interleaved stereo.</summary>
    private readonly float[] samples;

    private readonly float[] toRoom;
    private readonly float[] toEcho;
    private readonly float[] pushed;
    private readonly bool loops;

    public Mix(double seconds, bool loops)
    {
        var frames = (int)Math.Round(seconds * SoundSource.SampleRate);
        (samples, toRoom, toEcho, pushed) = (new float[frames * 2], new float[frames], new float[frames], new float[frames]);
        this.loops = loops;
    }

    /// <summary>
    /// Turns the instruments down from this moment on, each as far as its <see cref="Instrument.Duck"/> says. After the given seconds they
    /// are back.
    /// </summary>
    public void Push(double at, double seconds)
    {
        const int fade = 200;
        var length = (int)(seconds * SoundSource.SampleRate);
        var start = (int)(at * SoundSource.SampleRate);
        for (var i = 0; i < length; i++)
        {
            if (!Place(start + i, out var frame))
                break;
            var rest = 1 - i / (float)length;
            pushed[frame] = Math.Max(pushed[frame], rest * rest * Math.Min(1, i / (float)fade));
        }
    }

    public void Add(Wave wave, Instrument instrument, double at, float decibels)
    {
        var start = (int)(at * SoundSource.SampleRate);
        var gain = Level.ToGain(instrument.Volume + decibels);
        var (toLeft, toRight) = (gain * Math.Min(1, 1 - instrument.Pan), gain * Math.Min(1, 1 + instrument.Pan));
        for (var i = 0; i < wave.Left.Length; i++)
        {
            if (!Place(start + i, out var frame))
                break;
            var open = 1 - instrument.Duck * pushed[frame];
            var (l, r) = (wave.Left[i] * toLeft * open, wave.Right[i] * toRight * open);
            samples[2 * frame] += l;
            samples[2 * frame + 1] += r;
            toRoom[frame] += (l + r) * instrument.Room;
            toEcho[frame] += (l + r) * instrument.Echo;
        }
    }

    /// <summary>Adds the hall and the echo. Returns the finished sound in interleaved stereo.</summary>
    public float[] Finish(float hall, float echoTime)
    {
        var room = new Room(hall);
        var echo = new Echo(echoTime);
        // Before a loop begins, its end is played into the hall and the echo, so that it begins as it sounds when it repeats.
        var warmUp = loops ? Math.Min(toRoom.Length, (int)(WarmUp * SoundSource.SampleRate)) : 0;
        for (var i = -warmUp; i < toRoom.Length; i++)
        {
            var frame = i < 0 ? toRoom.Length + i : i;
            var repeats = echo.Next(toEcho[frame] * 0.5f);
            var tail = room.Next(toRoom[frame] * 0.3f + (repeats.Left + repeats.Right) * 0.08f);
            if (i < 0)
                continue;
            samples[2 * i] += tail.Left + repeats.Left;
            samples[2 * i + 1] += tail.Right + repeats.Right;
        }

        if (!loops)
            FadeOut();
        return samples;
    }

    private void FadeOut()
    {
        var length = Math.Min(samples.Length, SoundSource.SampleRate);
        for (var i = 0; i < length; i++)
            samples[^(i + 1)] *= i / (float)length;
    }

    private bool Place(int index, out int frame)
    {
        frame = loops ? index % toRoom.Length : index;
        return frame < toRoom.Length;
    }
}
