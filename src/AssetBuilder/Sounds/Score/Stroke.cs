namespace GameLib.AssetBuilder.Sounds;

/// <summary>
/// One sign of a written line. A bar holds as many signs as it has equal steps, so "xxxx" is four quarters:
/// x strike, X accent, o soft; 1 to 9 a step of chord or scale, with ' or , an octave up or down and # or b a half-tone;
/// - holds, . rests, % repeats the bar before. Spaces only help the eye.
/// </summary>
public readonly record struct Stroke(int Tick, int Ticks, char Sign, int Shift)
{
    public const int TicksPerBar = 48;

    public static List<Stroke> Read(string line, out int bars)
    {
        var strokes = new List<Stroke>();
        var written = string.Concat(line.Where(sign => !char.IsWhiteSpace(sign))).Split('|');
        for (var bar = 1; bar < written.Length; bar++)
        {
            if (written[bar] == "%")
                written[bar] = written[bar - 1];
        }

        for (var bar = 0; bar < written.Length; bar++)
        {
            var steps = written[bar].Count(sign => !IsMark(sign));
            if (steps == 0 || TicksPerBar % steps != 0)
                throw new FormatException($"Bar {bar + 1} of \"{line}\" has {steps} steps, which don't divide a bar evenly.");
            var length = TicksPerBar / steps;
            var tick = bar * TicksPerBar;
            var sounding = strokes.Count > 0;
            foreach (var sign in written[bar])
            {
                if (IsMark(sign))
                {
                    strokes[^1] = strokes[^1] with { Shift = strokes[^1].Shift + Move(sign) };
                }
                else
                {
                    if (sign == '-' && sounding)
                    {
                        strokes[^1] = strokes[^1] with { Ticks = tick + length - strokes[^1].Tick };
                    }
                    else if (sign is '.' or '-')
                    {
                        sounding = false;
                    }
                    else
                    {
                        strokes.Add(new Stroke(tick, length, sign, 0));
                        sounding = true;
                    }
                    tick += length;
                }
            }
        }
        bars = written.Length;
        return strokes;
    }

    private static bool IsMark(char sign) => sign is '\'' or ',' or '#' or 'b';

    private static int Move(char mark) => mark switch { '\'' => 12, ',' => -12, '#' => 1, _ => -1 };
}
