/*
 * Builds the sounds of matches, combos and praise. Combo gives the combo steps one common shape,
 * so that mainly their pitch tells them apart, and All adds extra layers to the later ones. The
 * praise jingles are written out in full, as two or three quick chords or a run that ends in a
 * chord.
 */
using static GameLib.AssetBuilder.Sounds.Props;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The sounds of matches, which climb the scale with the combo, and little jingles for praise.</summary>
public static class Matches
{
    /// <summary>
    /// A run of n notes reaches its chord at n times the step: the six notes of
    /// "ingame_voice_wonderful" are 0.055 apart, so the horns and choir come in at 0.33. Scatter
    /// seeds its noise with the hits so far plus its count, 3 + 5 = 8 for "ingame_combo_5". A hit
    /// added before it therefore changes the random pattern, while one added after it doesn't.
    /// </summary>
    public static IEnumerable<Effect> All() =>
    [
        Combo("ingame_combo_1", "C5", "G5"),
        Combo("ingame_combo_2", "D5", "A5"),
        Combo("ingame_combo_3", "E5", "C6"),
        Combo("ingame_combo_4", "G5", "D6"),
        Combo("ingame_combo_5", "A5", "E6").Scatter(Spark, "A6 C7 E7", 5, 0.25f, 0.05f, -6),
        Combo("ingame_dancetime_combo", "C6", "G6").Hit(Horns, "C4 E4 G4 A4", decibels: -4).Hit(Drums.Clap, "C4", decibels: -4),

        new Effect("ingame_boom_match", Loud.Match).Hit(Pop, "C5").Hit(Light, "E5 G5 C6", 0.02f, 0.05f).Scatter(Spark, "C6 E6 G6", 6, 0.3f, 0.1f, -4),
        new Effect("ingame_mission_block", Loud.Match).Hit(Coin, "E6").Hit(Mallet, "E5"),
        new Effect("ingame_mission_block_clear", Loud.Reward).Hit(Coin, "E6 G6 C7", every: 0.07f).Hit(Mallet, "C5 E5 G5", 0.14f),
        new Effect("ingame_macaron", Loud.Match).Hit(Pop, "E5 A5", every: 0.05f).Hit(Click, "C4 C4", every: 0.05f).Hit(Puff, "C4", decibels: -4),
        new Effect("ingame_shuffle", Loud.Match).Hit(Swish, "C4 D4 E4 G4 A4", every: 0.08f).Hit(Mallet, "C5 E5 D5 G5 A5", every: 0.08f, decibels: -6),

        new Effect("ingame_voice_nice", Loud.Reward).Hit(Horns, "E4 G4 C5", held: 0.12f).Hit(Horns, "G4 C5 E5", 0.16f, held: 0.3f).Hit(Light, "G5 C6", 0.16f, 0.06f),
        new Effect("ingame_voice_amazing", Loud.Fanfare).Hit(Horns, "C4 E4 G4", held: 0.1f).Hit(Horns, "D4 G4 A4", 0.13f, held: 0.1f).Hit(Horns, "E4 A4 C5 E5", 0.26f, held: 0.4f)
            .Hit(Light, "A5 C6 E6", 0.26f, 0.06f).Hit(Drums.Clap, "C4", 0.26f, decibels: -6),
        new Effect("ingame_voice_wonderful", Loud.Fanfare).Hit(Mallet, "G4 A4 C5 D5 E5 G5", every: 0.055f).Hit(Horns, "C4 G4 C5 E5", 0.33f, held: 0.5f)
            .Hit(Choir, "C5 E5 G5", 0.33f, held: 0.5f).Scatter(Spark, "C7 E7 G7 A7", 10, 0.6f, 0.35f),
        new Effect("ingame_voice_unbelievable", Loud.Fanfare).Hit(Horns, "F4 A4 C5", held: 0.14f).Hit(Horns, "G4 B4 D5", 0.18f, held: 0.14f).Hit(Horns, "C4 G4 C5 E5 G5", 0.36f, held: 0.8f)
            .Hit(Choir, "C5 E5 G5 C6", 0.36f, held: 0.8f).Hit(Boom, "C2", 0.36f, decibels: -4).Scatter(Spark, "C7 D7 E7 G7 A7", 18, 1, 0.4f),
    ];

    /// <summary>
    /// Pop and mallet strike the same note at once, and a softer light answers 0.03 seconds later.
    /// The higher note is mostly seven semitones up, as from C5 to G5; E5 takes C6 instead, since
    /// B5 is outside C D E G A.
    /// </summary>
    private static Effect Combo(string name, string note, string above) =>
        new Effect(name, Loud.Match).Hit(Pop, note).Hit(Mallet, note).Hit(Light, above, 0.03f, decibels: -3);
}
