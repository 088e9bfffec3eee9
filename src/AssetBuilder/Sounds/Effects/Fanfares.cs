/*
 * Holds the longer musical cues for results, dances, alarms and skill ratings, written as notes
 * and times. All makes new Effect objects on each call, and no samples are computed until Render
 * is called on one. Victory and Defeat lay down a shared phrase; Hit and Scatter add to that same
 * effect and return it, so an entry can stack more layers on top. Times count in seconds from the
 * start of the effect, not from the hit before, so moving a chord means moving every layer that
 * shares its time.
 */
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Props;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The sounds of beginnings, victories and defeats. A defeat ends on a soft chord: one more try.</summary>
public static class Fanfares
{
    /// <summary>
    /// Plain numbers after the notes are read as at, every, held, decibels: Hit(Clap, "C4 C4",
    /// 0.24f, 0.24f) claps at 0.24 and 0.48 seconds. Runs lead into chords: the six mallet notes of
    /// "character_levelup" fall at 0 to 0.30, and the horns enter on the next step, 0.36.
    /// "ingame_mission_fail" repeats the 0.51 start, the held times and the choir's -5 of Defeat's
    /// chord, so change them together. Render levels the whole mix to the Loud value, so decibels
    /// only shift the balance between layers.
    /// </summary>
    public static IEnumerable<Effect> All() =>
    [
        Victory("ingame_clear"),
        Victory("battleroyal_1st").Hit(Tom, "C4 C4 C4", 0.12f, 0.12f).Hit(Choir, "E5 G5 C6 E6", 0.96f, held: 1),
        Victory("streetboss_win").Hit(Boom, "C2", 0.96f),
        new Effect("ingame_missionclear", Loud.Fanfare).Hit(Horns, "C4 E4 G4", held: 0.1f).Hit(Horns, "C4 E4 G4", 0.15f, held: 0.1f).Hit(Horns, "E4 G4 C5 E5", 0.3f, held: 0.6f)
            .Hit(Light, "G5 C6 E6 G6", 0.3f, 0.07f).Hit(Clap, "C4 C4 C4", every: 0.15f, decibels: -6),
        new Effect("character_levelup", Loud.Fanfare).Hit(Mallet, "C5 D5 E5 G5 A5 C6", every: 0.06f).Hit(Horns, "F4 A4 C5", 0.36f,
            held: 0.16f).Hit(Horns, "G4 C5 E5", 0.56f, held: 0.6f).Scatter(Spark, "C7 E7 G7", 12, 0.8f, 0.56f),
        new Effect("contest_user_result", Loud.Fanfare).Hit(Snare, "C4 C4 C4 C4 C4 C4 C4 C4", every: 0.06f, decibels: -8).Hit(Horns,
            "C4 E4 G4 C5", 0.52f, held: 0.6f).Hit(Light, "C6 E6 G6", 0.52f, 0.06f),

        Defeat("ingame_fail", "E5 D5 C5", "A3 C4 E4"),
        // Always heard right after "ingame_fail", whose last chord it joins.
        new Effect("ingame_mission_fail", Loud.Match).Hit(Whoosh, "C4", decibels: -6).Hit(Piano, "F3 G4", 0.51f, held: 0.9f).Hit(Choir, "F3 G4", 0.51f, held: 0.6f, decibels: -5),
        Defeat("battleroyal_gameover", "E5 C5 A4", "A3 C4 E4").Hit(Boom, "A1", 0.5f),
        Defeat("streetboss_lose", "C5 A4 G4", "D4 F4 A4").Hit(Boom, "D2", 0.5f),

        new Effect("ingame_mission_UI", Loud.Reward).Hit(Whoosh, "C4").Hit(Piano, "C5 E5 G5", 0.14f, held: 0.2f).Hit(Piano, "D5 G5 A5", 0.34f, held: 0.4f).Hit(Light, "G5 C6", 0.34f, 0.07f),
        new Effect("ingame_mission_continue", Loud.Reward).Hit(Mallet, "G4 C5 E5 G5", every: 0.09f).Hit(Horns, "C4 E4 G4", 0.36f, held: 0.35f),
        new Effect("ingame_1vs1_dance_1st", Loud.Reward).Hit(Kick, "C4 C4 C4", every: 0.24f).Hit(Clap, "C4 C4", 0.24f, 0.24f)
            .Hit(Mallet, "G4 C5 D5 G5", every: 0.12f).Hit(Horns, "D4 G4 D5", 0.48f, held: 0.3f),
        new Effect("ingame_1vs1_dance_2nd", Loud.Reward).Hit(Reed, "A4 G4 E4 D4", every: 0.12f, held: 0.1f).Hit(Drop, "D5", 0.48f),
        new Effect("ingame_bgm", Loud.Reward).Hit(Kick, "C4 C4 C4 C4", every: 0.25f).Hit(Clap, "C4 C4", 0.25f, 0.5f).Hit(Piano, "A3 C4 E4 G4", held: 0.3f).Hit(Piano, "G3 C4 E4", 0.625f, held: 0.5f),
        new Effect("ingame_block_dance", Loud.Fanfare).Hit(Kick, "C4 C4 C4", every: 0.24f).Hit(Clap, "C4 C4", 0.24f, 0.24f).Hit(Horns,
            "A3 C4 E4", held: 0.08f).Hit(Horns, "C4 E4 G4", 0.18f, held: 0.08f).Hit(Horns, "D4 G4 A4 D5", 0.48f, held: 0.4f),
        new Effect("pvp_matching", Loud.Reward).Hit(Punch, "C3").Hit(Horns, "C4 G4", held: 0.1f).Hit(Horns, "D4 A4", 0.15f, held: 0.1f).Hit(Horns, "G4 D5", 0.3f, held: 0.4f)
            .Hit(Light, "G5 D6", 0.3f, 0.07f, decibels: 6),
        new Effect("battleroyal_curtain_open", Loud.Reward).Hit(Whoosh, "C4", held: 0.5f).Hit(Choir, "C4 G4 C5 E5", 0.1f, held: 0.7f).Hit(Light, "C5 E5 G5 C6", 0.2f, 0.1f),
        new Effect("battleroyal_curtain_close", Loud.Reward).Hit(Whoosh, "C4", held: 0.4f).Hit(Choir, "A3 E4 A4", 0.05f, held: 0.4f).Hit(Punch, "C3", 0.55f).Hit(Boom, "A1", 0.55f),
        new Effect("ingame_battleroyal_provoke", Loud.Reward).Hit(Reed, "G4 E4", every: 0.12f, held: 0.1f).Hit(Reed, "G4 E4", 0.3f,
            0.12f, 0.1f).Hit(Click, "C4 C4", every: 0.12f).Hit(Click, "C4 C4", 0.3f, 0.12f).Hit(Pop, "C6", 0.56f),
        new Effect("ingame_lastmission_alarm", Loud.Reward).Hit(Mallet, "A5 E5 A5 E5 A5", every: 0.1f).Hit(Reed, "A4 A4 A4", every: 0.2f, decibels: -6),

        new Effect("ingame_performance_skill_perfect", Loud.Reward).Hit(Light, "C5 E5 G5 C6 E6", every: 0.05f).Hit(Horns, "C4 E4 G4 C5", 0.05f, held: 0.3f).Scatter(Spark, "C7 E7 G7", 8, 0.4f, 0.2f),
        new Effect("ingame_performance_skill_great", Loud.Reward).Hit(Light, "C5 E5 G5", every: 0.06f).Hit(Horns, "C4 E4 G4", held: 0.2f),
        new Effect("ingame_performance_skill_cool", Loud.Match).Hit(Mallet, "C5 G5", every: 0.07f).Hit(Light, "G5", 0.07f),
        new Effect("ingame_performance_skill_bad", Loud.Match).Hit(Reed, "E4 C4", every: 0.1f, held: 0.08f),
        new Effect("ingame_performance_skill_miss", Loud.Match).Hit(Drop, "G4 D4", every: 0.12f).Hit(Puff, "C4"),
    ];

    /// <summary>
    /// Three short chords 0.12 seconds apart lead through chords at 0.36 and 0.66 to the last one
    /// at 0.96. The kicks run below at 0, 0.32, 0.64 and 0.96, so the fourth meets the crash and
    /// the last chord. All hangs its extra choir and boom on the same 0.96, so that number must
    /// change in both places.
    /// </summary>
    private static Effect Victory(string name) => new Effect(name, Loud.Fanfare)
        .Hit(Horns, "C4 E4 G4", held: 0.1f).Hit(Horns, "C4 E4 G4", 0.12f, held: 0.1f).Hit(Horns, "C4 E4 G4", 0.24f, held: 0.1f)
        .Hit(Horns, "F4 A4 C5", 0.36f, held: 0.26f).Hit(Horns, "G4 B4 D5", 0.66f, held: 0.26f).Hit(Horns, "G4 C5 E5 G5", 0.96f, held: 0.9f)
        .Hit(Kick, "C4 C4 C4 C4", 0, 0.32f).Hit(Crash, "C4", 0.96f).Hit(Light, "C6 E6 G6 C7", 0.96f, 0.07f).Scatter(Spark, "C7 E7 G7 A7", 16, 1.1f, 1);

    /// <summary>
    /// Expects three falling notes: at 0, 0.17 and 0.34 seconds they leave the next step, 0.51, to
    /// the chord. A fourth note would sound on top of it. Mallet and piano play the fall together,
    /// then piano and choir share the chord.
    /// </summary>
    private static Effect Defeat(string name, string falling, string chord) => new Effect(name, Loud.Reward)
        .Hit(Mallet, falling, every: 0.17f).Hit(Piano, falling, every: 0.17f, held: 0.15f).Hit(Piano, chord, 0.51f, held: 0.9f).Hit(Choir, chord, 0.51f, held: 0.6f, decibels: -5);
}
