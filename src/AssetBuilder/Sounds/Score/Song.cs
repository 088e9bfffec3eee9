/*
 * Turns a written song into sound. Notes walks through the sections and, for each line, has
 * Stroke.Read split the text into strokes, for which Pitches finds the tones in the chord or the
 * key. Render plays these notes through their instruments and adds the waves to a Mix, which
 * brings hall and echo before the loudness is set. Positions count in ticks, 48 to a bar, until a
 * Note carries them as seconds.
 */
using GameLib.Engine;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>A whole track as written down.</summary>
/// <param name="Key">The scale that melodies count in: "F" or "Dm".</param>
public sealed record Song(string Name, int Bpm, string Key, params Section[] Sections)
{
    private const float MusicLoudness = -16;
    /// <summary>
    /// Decibels added to strokes that don't fall on a quarter, so an o between beats is at -9.5.
    /// </summary>
    private const float OffBeat = -1.5f;

    /// <summary>How late every second sixteenth comes, as a share of a sixteenth.</summary>
    public float Swing { get; init; }

    /// <summary>Plays without end: what rings past the last bar is heard in the first. Otherwise the song ends and rings out.</summary>
    public bool Loops { get; init; }

    public float HallSeconds { get; init; } = 1.8f;

    /// <summary>
    /// Seconds per tick: a bar lasts 240 / Bpm seconds, so a tick is 1/24 at 120.
    /// </summary>
    private double Tick => 240.0 / Bpm / Stroke.TicksPerBar;

    public IEnumerable<Note> Notes()
    {
        var start = 0;
        for (var i = 0; i < Sections.Length; i++)
        {
            var section = Sections[i];
            // A leading note at the end of a section aims at the chord after it, so the next
            // harmony is needed too. The last section looks to the first.
            var (here, next) = (section.Harmony(), Sections[(i + 1) % Sections.Length].Harmony());
            var end = section.Bars * Stroke.TicksPerBar;
            Chord Harmony(int tick) => tick < end ? here(tick) : next(tick - end);
            foreach (var line in section.Lines)
            {
                foreach (var note in Notes(section, Harmony, line, start))
                    yield return note;
            }
            start += end;
        }
    }

    /// <summary>Interleaved stereo, ready to ship.</summary>
    public float[] Render()
    {
        var seconds = Sections.Sum(section => section.Bars) * Stroke.TicksPerBar * Tick;
        var mix = new Mix(seconds + (Loops ? 0 : SoundPlayer.RingOutSeconds), Loops);
        var notes = Notes().ToList();
        // All pushes come before the first Add, which reads them while it mixes.
        foreach (var note in notes.Where(note => note.Line.Instrument.Pushes))
            mix.Push(note.At, 60.0 / Bpm * 0.8);

        var played = new Dictionary<(Instrument, float, int), Wave>();
        foreach (var note in notes)
        {
            var instrument = note.Line.Instrument;
            // Loudness stays out of the key because Mix applies it, so soft and loud strokes share
            // one wave.
            var key = (instrument, note.Pitch, (int)(note.Seconds * 1000));
            if (!played.TryGetValue(key, out var wave))
                played[key] = wave = instrument.Play(note.Pitch, note.Seconds);
            mix.Add(wave, instrument, note.At, note.Decibels);
        }

        var samples = mix.Finish(HallSeconds, 45f / Bpm);
        Level.Bring(samples, 2, MusicLoudness, Level.OfPiece);
        return samples;
    }

    private IEnumerable<Note> Notes(Section section, Func<int, Chord> harmony, Line line, int start)
    {
        var strokes = Stroke.Read(line.Bars, out var bars);
        for (var round = 0; round < section.Bars; round += bars)
        {
            foreach (var stroke in strokes)
            {
                var tick = round * Stroke.TicksPerBar + stroke.Tick;
                if (tick >= section.Bars * Stroke.TicksPerBar)
                    break;
                // A sixteenth is 3 ticks, so the second ones start at 3, 9, 15 and so on.
                var swing = tick % 6 == 3 ? Swing * 3 : 0;
                var chord = harmony(tick);
                // However short a leading note is, it leads to the chord of the next beat.
                var next = harmony((tick + stroke.Ticks + 11) / 12 * 12);
                var seconds = (float)((stroke.Ticks - 0.3) * Tick);
                var decibels = stroke.Sign switch { 'X' => 2, 'o' => -8, _ => 0 } + (tick % 12 == 0 ? 0 : OffBeat);
                foreach (var pitch in Pitches(line.Role, stroke, chord, next))
                {
                    // Section.Harmony has already lifted the chords; only a melody, which counts
                    // in Key, needs Lift here.
                    yield return new Note(line, (start + tick + swing) * Tick, seconds,
                        pitch + stroke.Shift + 12 * line.Instrument.Octave + (line.Role == Role.Melody ? section.Lift : 0), decibels, chord);
                }
            }
        }
    }

    private int[] Pitches(Role role, Stroke stroke, Chord chord, Chord next)
    {
        var number = stroke.Sign - '0';
        switch (role)
        {
            case Role.Beat:
                return [60];
            case Role.Chords:
                return chord.Keys();
            case Role.Arpeggio:
                var keys = chord.Keys();
                // Steps past the last key go on an octave higher: with three keys, 4 is the first
                // plus 12.
                return [keys[(number - 1) % keys.Length] + 12 * ((number - 1) / keys.Length)];
            case Role.Bass:
                // 1, 8 and the leading signs follow the chord's bass, other steps its root: over
                // G/B, 1 is 35 but 5 is 31 + 7 = 38.
                return stroke.Sign switch
                {
                    '<' => [next.LowestTone() - 1],
                    '>' => [next.LowestTone() + 1],
                    '1' => [chord.LowestTone()],
                    '8' => [chord.LowestTone() + 12],
                    _ => [new Chord(chord.Root, chord.Root, chord.Tones).LowestTone() + chord.Step(number)],
                };
            default:
                return [Pitch.InKey(Key, number)];
        }
    }
}
