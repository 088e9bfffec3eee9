using System.Numerics;

namespace GameLib.Foundation;

/// <summary>A word in large, glossy letters. Whenever it is shown it strikes the screen, with a flash and sparks in its own colour.</summary>
/// <param name="picture">The name of the word's picture, such as "word_nice".</param>
/// <param name="size">The size, as a share of the picture's own.</param>
/// <param name="sparks">The picture of a spark.</param>
public sealed class BigWord(string picture, float size = 1, string sparks = "star") : UiPart
{
    private const float From = 1.4f, Seconds = 0.18f;

    private static readonly Timeline arrival = new()
    {
        Tracks =
        [
            new("Letters", new MoveClip { Scale = new(new(0, From), new(Seconds, 1, Ease.InQuad)), Opacity = new(new(0, 0), new(Seconds / 2, 1)) }),
            new("Flash", new MoveClip { Start = Seconds, Scale = new(new(0, 0.7f), new(0.28f, 1.25f, Ease.OutQuad)), Opacity = new(new(0, 0), new(0.01f, 0.95f), new(0.28f, 0)) }),
        ],
    };

    /// <summary>The colours of the words that aren't golden.</summary>
    private static readonly Dictionary<string, Vector4> colours = new()
    {
        ["word_nice"] = Colour.Parse("#A4F25A"),
        ["word_amazing"] = Colour.Parse("#7CF0FF"),
        ["word_ready"] = Colour.Parse("#7CF0FF"),
        ["word_wonderful"] = Colour.Parse("#FF7CC0"),
        ["word_great"] = Colour.Parse("#7CF0FF"),
        ["word_lose"] = Colour.Parse("#CF94FF"),
        ["word_dance_time"] = Colour.Parse("#CF94FF"),
        ["word_ko"] = Colour.Parse("#FF7A3C"),
        ["word_vs"] = Colour.Parse("#FF7A3C"),
        ["word_hurry_up"] = Colour.Parse("#FF7A3C"),
        ["word_time_up"] = Colour.Parse("#FF7A3C"),
        ["word_game_over"] = Colour.Parse("#FF7A3C"),
    };

    private static readonly Vector4 gold = Colour.Parse("#FFD84A");

    protected override void Build()
    {
        var colour = colours.GetValueOrDefault(picture, gold);
        var flash = this.AddImage("glow").Untouchable().Named("Flash").Tint(Vector4.Lerp(colour, Vector4.One, 0.55f)).Opacity(0);
        this.AddSparks(new ParticleRecipe
        {
            Texture = sparks,
            Count = 26,
            Delay = Seconds,
            Life = 0.9f,
            Variety = 0.3f,
            Speed = 560 * size,
            Drag = 0.94f,
            Gravity = 260,
            Radius = 120 * size,
            Size = 34,
            EndSize = 6,
            Turn = 260,
            Colour = colour,
            EndColour = colour with { W = 0 },
        }, true);
        var letters = this.AddImage(picture).Untouchable();
        var room = letters.Box.Size * size;
        letters.Size(room.X, room.Y);
        flash.Size(room.X * 1.3f, room.Y * 1.7f);
        this.Size(room.X, room.Y);
        Object.Add(new TimelinePlayer { Timeline = arrival, PlaysOnShow = true }).Bind("Letters", letters.Box.Object);
    }
}
