/*
 * Builds the sounds of things given to the player: hearts, stamps, cards, packs and stage changes.
 * Stamp and Stir supply a common base, and All adds layers to the stamps or passes in the values
 * that make one stir differ from the next. Rarer or later things get more notes, longer chords and
 * more sparks, and often a higher Loud value. Within an effect, a low knock or a swish usually
 * comes first and the melody follows a little later.
 */
using static GameLib.AssetBuilder.Sounds.Props;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The sounds of things that the player is given, from a stamp to a rare card.</summary>
public static class Rewards
{
    /// <summary>
    /// Steps in a series should keep their order of richness: "secret_box_card_open_0" has two
    /// mallet notes, 1 has three and a light, and 2 adds horns, choir and sparks at Loud.Fanfare.
    /// Long runs end where the chord begins: the six lights of "stars_street_heart_gauge" fall at 0
    /// to 0.30, and the choir enters at 0.3. Both "pack_card" sounds land at 0.2 seconds after a
    /// whoosh, so all layers of the landing must move together. In "pack_gold" the punches come at
    /// 0.08, 0.58 and 1.08, under a choir held for 1.2.
    /// </summary>
    public static IEnumerable<Effect> All() =>
    [
        new Effect("reward_popup", Loud.Reward).Hit(Mallet, "C5 E5 G5 C6", every: 0.06f).Hit(Coin, "E6 G6", 0.2f, 0.08f).Hit(Piano,
            "C5 E5 G5", 0.24f, held: 0.4f).Scatter(Spark, "C7 E7 G7", 8, 0.5f, 0.28f),
        new Effect("ingame_get_trophy", Loud.Reward).Hit(Coin, "C6 G6", every: 0.07f).Hit(Horns, "C4 E4 G4", 0.07f, held: 0.25f),
        new Effect("ingame_continue_heart", Loud.Reward).Hit(Punch, "C3 C3", every: 0.16f).Hit(Light, "E5 G5 C6", 0.3f, 0.07f).Hit(Choir, "C5 E5 G5", 0.3f, held: 0.4f),
        new Effect("stars_street_heart", Loud.Match).Hit(Pop, "E5 G5", every: 0.07f).Hit(Light, "C6", 0.08f),
        new Effect("stars_street_heart_get", Loud.Match).Hit(Pop, "G5").Hit(Light, "G5 C6 E6", every: 0.06f),
        new Effect("stars_street_heart_gauge", Loud.Reward).Hit(Light, "C5 E5 G5 C6 E6 G6", every: 0.06f).Hit(Choir, "C5 E5 G5", 0.3f, held: 0.5f),

        Stamp("attendance_stamp").Hit(Mallet, "C5 G5", 0.08f, 0.07f),
        Stamp("sfx_Fx_ClearStamp").Hit(Horns, "C4 E4 G4", 0.1f, held: 0.3f).Hit(Light, "G5 C6", 0.12f, 0.06f),
        Stamp("sfx_Fx_PerfectStamp").Hit(Horns, "C4 G4 C5 E5", 0.1f, held: 0.5f).Hit(Light, "G5 C6 E6 G6", 0.12f, 0.06f).Scatter(Spark, "C7 E7 G7 A7", 14, 0.8f, 0.15f),
        Stamp("ingame_battleroyal_kofilm_stamp").Hit(Boom, "C2").Hit(Iron, "A3", decibels: -4),
        new Effect("ingame_battleroyal_kofilm_moving", Loud.Match).Hit(Wood, "C5 C5 C5 C5 C5 C5 C5 C5", every: 0.05f).Hit(Whoosh, "C4"),

        new Effect("secret_box_card_open_0", Loud.Reward).Hit(Swish, "C4").Hit(Mallet, "C5 E5", 0.05f, 0.07f),
        new Effect("secret_box_card_open_1", Loud.Reward).Hit(Swish, "C4").Hit(Mallet, "C5 E5 G5", 0.05f, 0.07f).Hit(Light, "C6 E6", 0.2f, 0.07f),
        new Effect("secret_box_card_open_2", Loud.Fanfare).Hit(Swish, "C4").Hit(Light, "C5 E5 G5 C6 E6 G6", 0.05f, 0.05f).Hit(Horns, "C4 G4 C5 E5", 0.32f, held: 0.6f)
            .Hit(Choir, "C5 E5 G5 C6", 0.32f, held: 0.6f).Scatter(Spark, "C7 E7 G7 A7", 16, 1, 0.35f),

        // A pack is opened: each beat promises more than the one before.
        new Effect("pack_light", Loud.Match).Hit(Punch, "C3").Hit(Iron, "A4", decibels: -8),
        new Effect("pack_land", Loud.Bomb).Hit(Boom, "C2").Hit(Punch, "C3").Hit(Puff, "C4", 0.02f).Hit(Pop, "G4", 0.16f, decibels: -6),
        Stir("pack_stir_1", "C4", "C5 E5", 1),
        Stir("pack_stir_2", "D4", "D5 G5 A5", 2),
        Stir("pack_stir_3", "G4", "E5 G5 A5 D6", 3),
        new Effect("pack_gold", Loud.Reward).Hit(Boom, "C2").Hit(Choir, "C4 G4 C5 E5", 0.02f, held: 1.2f).Scatter(Spark, "C7 E7 G7 A7", 26, 1.3f, 0.05f, -3).Hit(Punch, "C3 C3 C3", 0.08f, 0.5f),
        new Effect("pack_breath", Loud.Match).Hit(Swish, "C5").Hit(Lift, "G4 C5", held: 0.34f),
        new Effect("pack_burst", Loud.Fanfare).Hit(Boom, "C2").Hit(Blast, "C4", decibels: -3).Hit(Horns, "C4 E4 G4 C5", 0.02f, held: 0.5f).Hit(Light,
            "C5 E5 G5 C6 E6 G6", 0.03f, 0.045f).Scatter(Spark, "C7 E7 G7 A7", 16, 1, 0.1f),
        new Effect("pack_burst_gold", Loud.Fanfare).Hit(Boom, "C2 C2", every: 0.12f).Hit(Blast, "C4", decibels: -3).Hit(Horns, "C4 G4 C5 E5 G5",
            0.02f, held: 0.9f).Hit(Choir, "C5 E5 G5 C6", 0.05f, held: 1.1f)
            .Hit(Light, "C5 E5 G5 C6 E6 G6 C7", 0.05f, 0.06f).Hit(Horns, "D4 A4 D5 G5", 0.55f, held: 0.2f).Hit(Horns, "E4 G4 C5 E5 G5", 0.8f, held: 0.9f).Scatter(Spark, "C7 E7 G7 A7", 34, 1.8f, 0.1f),
        new Effect("pack_card", Loud.Match).Hit(Whoosh, "C5", decibels: -4).Hit(Punch, "C3", 0.2f).Hit(Wood, "C4", 0.2f, decibels: -4),
        new Effect("pack_card_gold", Loud.Reward).Hit(Whoosh, "C4", decibels: -4).Hit(Boom, "C2", 0.2f).Hit(Punch, "C3", 0.2f).Hit(Lift,
            "C4 G4", 0.3f, held: 0.6f).Scatter(Spark, "C7 E7 G7", 12, 0.7f, 0.25f, -5),

        new Effect("making_clothes", Loud.Reward).Hit(Wood, "E5 E5 E5 E5 E5 E5", every: 0.07f, decibels: -5).Hit(Swish, "C4", 0.45f).Hit(Light, "C5 E5 G5 C6", 0.5f, 0.06f),
        new Effect("contest_user_in", Loud.Match).Hit(Whoosh, "C4").Hit(Mallet, "G5 C6", 0.12f, 0.07f),
        new Effect("upgrade_stage_moving", Loud.Bomb).Hit(Boom, "C2").Hit(Blast, "C4", decibels: -4).Hit(Lift, "C4 G4", 0.3f, held: 0.8f),
        new Effect("fx_NextStage", Loud.Reward).Hit(Lift, "C5", held: 0.3f).Hit(Light, "C5 E5 A5 C6 E6 A6", 0.05f, 0.06f).Hit(Pop, "C6", 0.42f),
        new Effect("star_square_vendor_Result", Loud.Fanfare).Hit(Coin, "C6 E6 G6 C7", every: 0.08f).Hit(Horns, "C4 E4 A4", 0.1f,
            held: 0.12f).Hit(Horns, "C4 G4 C5 E5", 0.32f, held: 0.4f).Scatter(Coin, "C6 E6 G6 A6", 8, 0.6f, 0.4f, -6),
    ];

    /// <summary>
    /// The wood plays one note more than knocks says: 3 gives "G4 G4 G4 G4" at 0.05, 0.105, 0.16
    /// and 0.215 seconds. The notes are joined with single spaces because Hit splits on them. With
    /// knocks at 0 there is still one wood note. The chime has its own step of 0.05 and starts at
    /// 0.03, so its length doesn't depend on knocks.
    /// </summary>
    private static Effect Stir(string name, string drum, string chime, int knocks) => new Effect(name, Loud.Reward)
        .Hit(Punch, drum).Hit(Puff, drum).Hit(Wood, string.Join(' ', Enumerable.Repeat(drum, knocks + 1)), 0.05f, 0.055f, decibels: -7).Hit(Light, chime, 0.03f, 0.05f);

    /// <summary>
    /// All three layers strike at time 0 as one thud. The melodies that All adds begin at 0.08
    /// seconds or later, so that the stamp is heard first; the boom and iron of
    /// "ingame_battleroyal_kofilm_stamp" join the thud itself and make it heavier.
    /// </summary>
    private static Effect Stamp(string name) => new Effect(name, Loud.Reward).Hit(Punch, "C3").Hit(Puff, "C4").Hit(Wood, "G3");
}
