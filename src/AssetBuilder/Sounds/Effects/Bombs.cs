using static GameLib.AssetBuilder.Sounds.Props;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>
/// The sounds of bombs. Each has weight, a burst and a tail of light. The shape tells them apart: lines rush, squares thud, stars ring,
/// doubles do it all twice.
/// </summary>
public static class Bombs
{
    public static IEnumerable<Effect> All() =>
    [
        Line("ingame_boom_horizontal", "C2", "G5 C6"),
        Line("ingame_boom_vertical", "D2", "A5 D6"),
        Line("ingame_boom_vertical_double", "C2", "G5 C6 E6").Hit(Whoosh, "E4", 0.08f).Hit(Boom, "G1", 0.12f),
        Square("ingame_boom_square", "C2"),
        Square("ingame_boom_square_explosion", "A1").Hit(Blast, "D4", 0.09f),
        Square("ingame_boom_square_double", "A1").Hit(Boom, "G1", 0.16f).Hit(Blast, "E4", 0.16f),
        Square("ingame_boom_square_vertical", "C2").Hit(Whoosh, "C4", 0.04f).Hit(Light, "G5 C6", 0.1f, 0.05f),
        Star("ingame_boom_5match", "C5 E5 G5 C6"),
        Star("ingame_boom_5match_double", "C5 E5 G5 C6 E6 G6").Hit(Boom, "G1", 0.18f).Hit(Blast, "E4", 0.18f),
        Star("ingame_boom_square_5match", "A4 C5 E5 A5").Hit(Boom, "A1", 0.1f),
        Star("ingame_boom_vertical_5match", "G4 D5 G5 A5").Hit(Whoosh, "C4"),
        // Rises until the bombs crash into each other. It isn't tuned, or it would run faster or slower; D and G are in nearly every key.
        new Effect("ingame_bomb_mix", Loud.Bomb).Hit(Lift, "D5 G5", held: 0.4f).Hit(Punch, "D3", 0.45f).Scatter(Spark, "D6 G6 D7", 9, 0.4f, 0.45f),

        new Effect("ingame_rainbow_1", Loud.Tap + 2).Hit(Light, "C5 G5", every: 0.04f).Hit(Crack, "C4"),
        new Effect("ingame_rainbow_2", Loud.Tap + 2).Hit(Light, "E5 A5", every: 0.04f).Hit(Crack, "C4"),
        new Effect("ingame_rainbow_double", Loud.Bomb).Hit(Lift, "C4 G4 C5", held: 0.9f).Hit(Light, "C5 D5 E5 G5 A5 C6 D6 E6 G6 A6 C7", every: 0.06f).Hit(Boom, "C2"),
        Star("ingame_rainbow_base", "C5 E5 G5 A5 C6").Hit(Choir, "C5 E5 G5", held: 0.4f),

        // A skill's bomb flies for 0.7 seconds before it lands. Tuned to the music, the sound would run faster or slower.
        new Effect("perfomance_get_bomb", Loud.Match).Hit(Whoosh, "C4").Hit(Light, "G5 D6 G6", 0.68f, 0.06f),
        new Effect("ingame_hit_lightning", Loud.Obstacle).Hit(Zap, "C5").Hit(Crack, "C4"),
        new Effect("ingame_lightning_on", Loud.Match).Hit(Crack, "C4").Hit(Light, "E5 A5 E6", every: 0.04f),
        new Effect("npc_attack", Loud.Bomb).Hit(Zap, "C4 G4").Hit(Punch, "C3", 0.12f).Hit(Blast, "C4", 0.12f, decibels: -3),
        new Effect("battleroyal_redzone", Loud.Reward).Hit(Reed, "A4 E4 A4 E4", every: 0.14f, held: 0.12f).Hit(Click, "C4 C4 C4 C4", every: 0.14f),
        new Effect("battleroyal_redzone_explosion", Loud.Bomb).Hit(Boom, "G1").Hit(Blast, "C4").Scatter(Wood, "C3 E3 G3 A3", 8, 0.45f, 0.05f),
        new Effect("contest_user_firework", Loud.Bomb).Hit(Whoosh, "C4").Hit(Boom, "D2", 0.3f).Hit(Blast, "C4", 0.3f).Scatter(Spark, "C6 E6 G6 A6 C7 E7", 24, 1.1f, 0.32f, 3),
    ];

    private static Effect Line(string name, string low, string light) => new Effect(name, Loud.Bomb)
        .Hit(Punch, low).Hit(Boom, low, decibels: -4).Hit(Swish, "C4").Hit(Whoosh, "C4", decibels: 2).Hit(Light, light, 0.05f, 0.05f);

    private static Effect Square(string name, string low) => new Effect(name, Loud.Bomb)
        .Hit(Boom, low).Hit(Blast, "C4").Hit(Punch, "C3").Scatter(Spark, "G5 C6 E6 G6", 6, 0.4f, 0.08f);

    private static Effect Star(string name, string light) => new Effect(name, Loud.Bomb)
        .Hit(Boom, "C2").Hit(Blast, "C4", decibels: -3).Hit(Light, light, 0.03f, 0.045f, decibels: 4).Scatter(Spark, "C7 E7 G7 A7", 12, 0.7f, 0.15f, -5);
}
