using System.Numerics;

namespace GameLib.Foundation;

/// <summary>The text styles of the game. Vary one where a place needs it: <c>Styles.Body with { Size = 22 }</c>.</summary>
public static class Styles
{
    /// <summary>The background of an empty screen.</summary>
    public static readonly Vector4 Ground = Colour.Parse("#1B1238");

    public static readonly TextStyle Title = new(34) { Outline = 3, OutlineColour = Colour.Parse("#7A1459") };

    public static readonly TextStyle Heading = new(30) { Outline = 2.5f, OutlineColour = Colour.Parse("#2A1163") };

    public static readonly TextStyle Body = new(28) { LineSpacing = 1.15f };

    /// <summary>The style of minor explanations.</summary>
    public static readonly TextStyle Small = new(22) { Colour = Colour.Parse("#CDBBFF") };

    /// <summary>The style of winnings and highlights.</summary>
    public static readonly TextStyle Gold = Heading with { Colour = Colour.Parse("#FFD66B") };

    public static readonly TextStyle Button = new(30) { Outline = 2.5f, OutlineColour = Colour.Parse("#2D0B45D9") };

    /// <summary>The style for words that lie directly on a scenery, readable however bright it is there.</summary>
    public static TextStyle OnPlace(this TextStyle style) => style with { Colour = Colour.White, Outline = 2, OutlineColour = Colour.Parse("#1A0B45") };
}
