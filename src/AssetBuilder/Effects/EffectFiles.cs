using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Effects;

/// <summary>
/// The particle effects. A line at the margin names one effect or several; each indented line below it adds a layer:
/// the kind of particles, their picture, and the numbers that differ from the usual ones. A star in a name stands for
/// the six block colours. What follows a "# " is a note.
/// </summary>
public static class EffectFiles
{
    private const string Bundle = "img_fx";
    private const int Colours = 6;

    public static IEnumerable<TextSource> All(string folder) => [new(Bundle, "effects", () => Read(folder).ToJsonString())];

    private static JsonObject Read(string folder)
    {
        var effects = new JsonObject();
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        {
            List<(JsonObject Effect, int Colour)> open = [];
            var number = 0;
            foreach (var text in File.ReadLines(file))
            {
                var line = new EffectLine(file, ++number, text.Split("# ")[0]);
                if (line.Words.Length == 0) continue;
                if (!char.IsWhiteSpace(text[0])) open = [.. line.Words.SelectMany(name => Open(effects, name, line))];
                else if (open.Count == 0) throw line.Error("a layer without an effect's name above it");
                else foreach (var (effect, colour) in open) AddLayer(effects, effect, line, colour);
            }
        }
        return effects;
    }

    private static IEnumerable<(JsonObject Effect, int Colour)> Open(JsonObject effects, string name, EffectLine line)
    {
        for (var colour = 1; colour <= (name.Contains('*') ? Colours : 1); colour++)
        {
            var effect = new JsonObject { ["Layers"] = new JsonArray() };
            if (!effects.TryAdd(name.Replace("*", $"{colour}"), effect)) throw line.Error($"a second {name}");
            yield return (effect, name.Contains('*') ? colour : 0);
        }
    }

    private static void AddLayer(JsonObject effects, JsonObject effect, EffectLine line, int colour)
    {
        switch (line.Words)
        {
            case ["kept"]:
                effect["IsKept"] = true;
                break;
            case ["like", var name]:
                if (effects[name.Replace("*", $"{colour}")] is not { } model || model == effect) throw line.Error($"{name} is not described above");
                foreach (var layer in model["Layers"]!.AsArray()) effect["Layers"]!.AsArray().Add(layer!.DeepClone());
                break;
            case ["bolt" or "score" or "pair" or "pairupright", ..]:
                effect["Figure"] = line.Words[0];
                if (line.Words.Length > 1) effect["FigureLook"] = line.ReadRecipe("Burst", colour);
                break;
            default:
                effect["Layers"]!.AsArray().Add((JsonNode)line.ReadRecipe(line.Words[0], colour));
                break;
        }
    }
}
