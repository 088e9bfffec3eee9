using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>Some screens of the menu that belong together: they have the same background, and their panels have one colour.</summary>
/// <param name="Place">The name of the background's picture, and of its bundle.</param>
/// <param name="Colour">The panels' colour; empty for the game's own violet.</param>
/// <param name="Ground">The background's colour until the picture is loaded.</param>
public sealed record MenuSection(string Place, string Colour, Vector4 Ground)
{
    private const string Wine = "wine", Teal = "teal", Plum = "plum", Blue = "blue";

    public static readonly MenuSection Quests = new("section_quests", "", Styles.Ground);
    public static readonly MenuSection Ranking = new("section_ranking", Wine, Engine.Colour.Parse("#2A0E2C"));
    public static readonly MenuSection Contest = new("section_contest", Wine, Engine.Colour.Parse("#3A0E38"));
    public static readonly MenuSection Friends = new("section_friends", Teal, Engine.Colour.Parse("#122C48"));
    public static readonly MenuSection Tailor = new("section_tailor", Plum, Engine.Colour.Parse("#321238"));
    public static readonly MenuSection Shop = new("section_shop", Blue, Engine.Colour.Parse("#10264E"));
}
