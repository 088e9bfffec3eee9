/*
 * Splits a line at white space and turns it into the JSON of a particle recipe: the picture comes
 * second, then switches and pairs of name and value. EffectFiles creates one for each line and
 * calls ReadRecipe once per open effect, with that effect's block colour. Mistakes are thrown
 * through Error, which adds the file and line number.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Effects;

/// <summary>One line of an effect: its words, and the recipe that they give.</summary>
internal sealed class EffectLine(string file, int number, string text)
{
    /// <summary>
    /// Refusing unknown members turns a misspelt name into an error. Case has to be ignored because
    /// the names are written in lower case, such as endcolour.
    /// </summary>
    private static readonly JsonSerializerOptions strict = new()
    {
        PropertyNameCaseInsensitive = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    private static readonly Dictionary<string, Tint> tints = new()
    {
        ["white"] = Palette.White,
        ["silver"] = Palette.Silver,
        ["steel"] = Palette.Steel,
        ["gold"] = Palette.Gold,
        ["pink"] = Palette.Pink,
        ["mint"] = Palette.Mint,
        ["cream"] = Palette.Cream,
        ["cocoa"] = Palette.Cocoa,
        ["red"] = Palette.Red,
        ["green"] = Palette.Green,
        ["blue"] = Palette.Blue,
        ["purple"] = Palette.Purple,
        ["orange"] = Palette.Orange,
    };

    /// <summary>
    /// A null separator splits at any white space; a blank line gives an empty array, which
    /// EffectFiles skips.
    /// </summary>
    public string[] Words { get; } = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public SourceException Error(string reason) => new(file, number, reason);

    /// <param name="colour">The block colour that "block" stands for; 0 for none.</param>
    public JsonNode ReadRecipe(string kind, int colour)
    {
        // The kind is passed in, not read from Words[0], because the look of a figure such as bolt
        // is read as a Burst.
        var recipe = new JsonObject { ["kind"] = kind, ["texture"] = Words.ElementAtOrDefault(1) };
        for (var i = 2; i < Words.Length; i++)
        {
            var word = Words[i];
            if (word is "additive" or "looping") recipe["is" + word] = true;
            else if (i + 1 == Words.Length) throw Error($"{word} has no value");
            else recipe[word] = word.EndsWith("colour", StringComparison.Ordinal) ? ReadColour(Words[++i], colour) : ReadNumber(Words[++i]);
        }
        // A particle without an end colour fades away in its own.
        if (recipe["endcolour"] == null) recipe["endcolour"] = (recipe["colour"]?.GetValue<string>() ?? "#FFFFFF")[..7] + "00";
        try
        {
            // The result is dropped: this only checks names and types, and the JSON itself is
            // returned.
            recipe.Deserialize<ParticleRecipe>(strict);
            return recipe;
        }
        catch (JsonException e)
        {
            throw Error(e.Message);
        }
    }

    private JsonNode ReadNumber(string word) =>
        int.TryParse(word, out var whole) ? whole : float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Error($"{word} is no number");

    /// <summary>"#RRGGBB" with or without opacity, or a tint of the palette such as gold, gold.light, block.dark or white/40 percent.</summary>
    private string ReadColour(string word, int colour)
    {
        if (word[0] == '#') return word;
        var parts = word.Split('/');
        var shade = parts[0].Split('.');
        Tint tint;
        // Block colours count from 1, the array from 0. With 0, block falls through to the tints,
        // which lack it, and is reported.
        if (shade[0] == "block" && colour > 0) tint = Palette.Blocks[colour - 1];
        else if (!tints.TryGetValue(shade[0], out tint)) throw Error($"{word} is no colour here");
        var found = shade.ElementAtOrDefault(1) switch
        {
            null => tint.Base,
            "light" => tint.Light,
            "dark" => tint.Dark,
            _ => throw Error($"{word} is neither light nor dark"),
        };
        var opacity = parts.Length == 1 ? 100 : int.TryParse(parts[1], out var percent) ? percent : throw Error($"{word} has no opacity in percent");
        // Whole-number division rounds down: 40 percent gives 102, written as 66, and 100 gives
        // FF.
        return $"#{found.Red:X2}{found.Green:X2}{found.Blue:X2}{opacity * 255 / 100:X2}";
    }
}
