/*
 * Tests how text files that describe effects become recipes, and how their mistakes are reported.
 * Make writes a text to a.txt in a temporary folder and runs it through EffectFiles, which gives
 * JSON. One test reads that JSON back, and the other spoils one spot of the same text and expects
 * an error with file, line and reason.
 */
using System.Text.Json;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Effects;

namespace GameLib.Tests;

public sealed class EffectFilesTests : IDisposable
{
    private const string Effects = """
        # A note
        Pop_*                      # in all colours
          burst star  count 3 colour block.dark/50 additive
        Bang
          kept
          like Pop_1
          ring  soft  size 0.5
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("effects").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void LinesBecomeLayers()
    {
        var effects = JsonSerializer.Deserialize<Dictionary<string, FxRecipe>>(Make(Effects), new JsonSerializerOptions { PropertyNameCaseInsensitive = true })!;
        // One name with a star becomes six effects, in the order of the text.
        Assert.Equal(["Pop_1", "Pop_2", "Pop_3", "Pop_4", "Pop_5", "Pop_6", "Bang"], effects.Keys);
        Assert.NotEqual(effects["Pop_1"].Layers[0].Colour, effects["Pop_2"].Layers[0].Colour);
        var bang = effects["Bang"];
        Assert.True(bang.IsKept);
        // The layers taken over by "like" come first, so the ring that follows them is the second
        // layer.
        Assert.Equal(effects["Pop_1"].Layers[0], bang.Layers[0]);
        Assert.Equal((ParticleKind.Ring, "soft", 0.5f), (bang.Layers[1].Kind, bang.Layers[1].Texture, bang.Layers[1].Size));
    }

    [Theory]
    [InlineData("burst star", "boom star", 3, "ParticleKind")]
    [InlineData("count 3", "amount 3", 3, "amount")]
    [InlineData("count 3", "count many", 3, "many is no number")]
    [InlineData("size 0.5", "size 0,5", 7, "0,5 is no number")]
    [InlineData("block.dark/50", "teal", 3, "teal is no colour")]
    [InlineData("size 0.5", "colour block", 7, "block is no colour here")]
    [InlineData("size 0.5", "size", 7, "size has no value")]
    [InlineData("like Pop_1", "like Pop_7", 6, "Pop_7 is not described")]
    [InlineData("Bang", "Pop_3", 4, "a second Pop_3")]
    public void AMistakeIsReportedWhereItIs(string right, string wrong, int line, string reason)
    {
        // A replacement that no longer finds its words leaves the text correct; nothing is thrown
        // then, and the test fails. The last case collides with the Pop_3 that Pop_* has already
        // made.
        var mistake = Assert.Throws<SourceException>(() => Make(Effects.Replace(right, wrong, StringComparison.Ordinal))).Message;
        Assert.Contains($"a.txt({line}): error", mistake);
        Assert.Contains(reason, mistake);
    }

    private string Make(string text)
    {
        File.WriteAllText(Path.Combine(folder, "a.txt"), text);
        return EffectFiles.All(folder).First().Make();
    }
}
