using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Dances;

/// <summary>
/// Reads a dance from its table: a row names the beat on which a pose is reached, and for each part of the body a word
/// of <see cref="Words"/>, or a dot where it stays as it is. A word that ends with ! snaps, one with ~ flows.
/// </summary>
public sealed class DanceFile
{
    private readonly Dance dance;
    private readonly List<string> columns = [];

    private DanceFile(string name) => dance = new Dance { Name = name };

    /// <exception cref="SourceException">A line can't be understood.</exception>
    public static Dance Read(string path)
    {
        var lines = File.ReadAllLines(path);
        var file = new DanceFile(Path.GetFileNameWithoutExtension(path));
        for (var i = 0; i < lines.Length; i++)
        {
            try
            {
                file.Read(lines[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or ArgumentException)
            {
                throw new SourceException(path, i + 1, e.Message);
            }
        }
        var dance = file.dance;
        (string Name, bool IsThere)[] parts =
        [
            ("beats", dance.Beats > 0), ("groove", dance.Groove.Keys.Count > 0), ("feet", dance.Feet.Keys.Count > 0), ("hips", dance.Hips.Keys.Count > 0), ("chest", dance.Chest.Keys.Count > 0),
            ("head", dance.Head.Keys.Count > 0), ("left", dance.Left.Keys.Count > 0), ("right", dance.Right.Keys.Count > 0), ("face", dance.Face.Keys.Count > 0),
        ];
        if (parts.FirstOrDefault(static part => !part.IsThere).Name is { } missing) throw new SourceException(path, lines.Length, $"a dance needs {missing}");
        dance.Settle();
        return dance;
    }

    private void Read(string[] words)
    {
        switch (words)
        {
            case []: break;
            case ["beats", var beats]: dance.Beats = Words.Number(beats); break;
            case ["once"]: dance.IsLooping = false; break;
            case ["empty"]: dance.HasEmptyHands = true; break;
            case ["groove", var depth]: dance.Groove.Add(new Key<float>(0, Words.Number(depth), Pace.Groove)); break;
            case ["jump", var from, var to, var height]: dance.Jumps.Add(new Jump(Words.Number(from), Words.Number(to), Words.Number(height))); break;
            case ["seat", var height]: dance.Seat = Words.Number(height); break;
            case ["tell", var moment, var name]: dance.Events.Add((Words.Number(moment), name)); break;
            case ["again", var from, var to]: dance.Repeat(Words.Number(from), Words.Number(to), isMirrored: false); break;
            case ["mirror", var from, var to]: dance.Repeat(Words.Number(from), Words.Number(to), isMirrored: true); break;
            case ["beat", .. var names]:
                columns.Clear();
                columns.AddRange(names);
                break;
            default:
                if (words.Length != columns.Count + 1) throw new FormatException($"a row has {words.Length} cells, not {columns.Count + 1}");
                var beat = Words.Number(words[0]);
                for (var i = 0; i < columns.Count; i++)
                    if (words[i + 1] != ".") Add(beat, columns[i], words[i + 1]);
                break;
        }
    }

    private void Add(float beat, string column, string cell)
    {
        var word = cell.TrimEnd('!', '~');
        switch (column)
        {
            case "feet": dance.Feet.Add(Key(Words.Feet(word), Pace.Foot)); break;
            case "hips": dance.Hips.Add(Key(Words.Hips(word), Pace.Hips)); break;
            case "chest": dance.Chest.Add(Key(Words.Angles(word), Pace.Chest)); break;
            case "head": dance.Head.Add(Key(Words.Angles(word), Pace.Head)); break;
            case "left": dance.Left.Add(Key(Words.Arm(word), Pace.Arm)); break;
            case "right": dance.Right.Add(Key(Words.Arm(word), Pace.Arm)); break;
            case "face": dance.Face.Add(Key(Enum.Parse<Expression>(word), Pace.Face)); break;
            case "heart": dance.Heart.Add(Key(Words.Number(word), Pace.Pop)); break;
            case "turn": dance.Turn.Add(Key(Words.Number(word), Pace.Groove)); break;
            case "groove": dance.Groove.Add(Key(Words.Number(word), Pace.Groove)); break;
            default: throw new FormatException($"there is no column {column}");
        }

        Key<T> Key<T>(T value, Pace pace) => new(beat, value, cell[^1] == '!' ? pace.Sharp : cell[^1] == '~' ? pace.Flowing : pace);
    }
}
