using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace GameLib.Engine;

/// <summary>
/// Named numbers in a text that a designer edits: "name = value" lines under "[section]" heads, with "#" before remarks. They fill an
/// object's properties by name. Every name needs its property, and every property its value.
/// </summary>
public sealed class TuningText
{
    private readonly Dictionary<string, string> values = [];

    public TuningText(string text)
    {
        var section = "";
        foreach (var raw in text.Split('\n'))
        {
            var line = raw.Split('#')[0].Trim();
            if (line.Length == 0) continue;
            if (line[0] == '[')
            {
                section = line.Trim('[', ']') + ".";
                continue;
            }
            var parts = line.Split('=', 2, StringSplitOptions.TrimEntries);
            if (parts.Length != 2 || !values.TryAdd(section + parts[0], parts[1]))
                throw new FormatException($"Tuning line \"{line}\" has no value or comes twice.");
        }
    }

    /// <summary>A text that comes with a program or library.</summary>
    public static TuningText Shipped(string name, Assembly owner)
    {
        using var stream = owner.GetManifestResourceStream($"tuning/{name}")
            ?? throw new ArgumentException($"There is no tuning text \"{name}\".");
        using var reader = new StreamReader(stream);
        return new TuningText(reader.ReadToEnd());
    }

    public void Fill(object target)
    {
        Fill(target, "");
        if (values.Count > 0) throw new FormatException($"Nothing is called \"{values.Keys.First()}\".");
    }

    private void Fill(object target, string path)
    {
        foreach (var property in target.GetType().GetProperties())
        {
            if (property.GetMethod!.IsStatic) continue;
            var name = path + property.Name;
            if (!property.CanWrite) Fill(property.GetValue(target)!, name + ".");
            else if (values.Remove(name, out var text)) property.SetValue(target, Read(property.PropertyType, text));
            else throw new FormatException($"\"{name}\" has no value.");
        }
    }

    private static object Read(Type type, string text)
    {
        if (type == typeof(bool)) return text == "yes" || (text == "no" ? false : throw new FormatException($"\"{text}\" is neither yes nor no."));
        if (type == typeof(int)) return int.Parse(text, CultureInfo.InvariantCulture);
        if (type == typeof(float)) return Number(text);
        if (type != typeof(Vector3)) throw new NotSupportedException($"A text can't hold a {type.Name}.");
        var axes = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return new Vector3(Number(axes[0]), Number(axes[1]), Number(axes[2]));

        // Other styles would skip a decimal comma, and this one refuses it.
        static float Number(string number) => float.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);
    }
}
