/*
 * Builds the sounds of obstacles that are hit, broken or set down, and of the items used on them.
 * A breaking sound is mostly a solid strike at time 0 and then a Scatter of fragments, often of
 * the same material. Sounds with an aiming phase put a swish first and give all layers of the blow
 * one later time or nearly so. That delay is part of the sound itself, so it has to follow the
 * game's own timing.
 */
using static GameLib.AssetBuilder.Sounds.Props;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>
/// The sounds of obstacles, by their material, and of the tools against them. A rival's obstacle, the hammer and the glove are heard from the
/// moment in which they aim, and strike when <c>ImpedimentAttack</c> and <c>PzlBoardManager.Items</c> let them.
/// </summary>
public static class Obstacles
{
    /// <summary>
    /// The blow comes at 0.41 seconds in "pvp_obstacles_set", 0.57 in "ingame_item_hammar" and 1.12
    /// in "ingame_item_glove"; the swish just before the hammer and the glove land has to move with
    /// it. Scatter crowds its fragments at the start and lowers them by up to 12 decibels. For
    /// "ingame_box", the third of five has a part of at least 2 / 5 = 0.4, so it falls no earlier
    /// than 0.03 + 0.2 * 0.16 = 0.062 seconds and is no louder than -4 - 4.8 = -8.8.
    /// </summary>
    public static IEnumerable<Effect> All() =>
    [
        new Effect("ingame_box", Loud.Obstacle).Hit(Wood, "G3 D4").Hit(Punch, "C3", decibels: -5).Hit(Crack, "C4", decibels: -4).Scatter(Wood, "C4 E4 G4 A4", 5, 0.2f, 0.03f, -4),
        new Effect("ingame_chain", Loud.Obstacle).Hit(Iron, "A4 E5").Hit(Crack, "C4").Scatter(Iron, "C5 E5 G5 A5", 6, 0.25f, 0.03f, -4),
        new Effect("ingame_ice_broken", Loud.Obstacle).Hit(Glass, "C6 G5").Hit(Crack, "C4").Scatter(Glass, "C6 E6 G6 A6 C7", 9, 0.35f, 0.02f, -4),
        new Effect("ingame_buttonbottle_broken1", Loud.Obstacle).Hit(Glass, "E5").Hit(Cup, "A4").Hit(Pop, "E5", 0.03f),
        new Effect("ingame_buttonbottle_broken2", Loud.Obstacle).Hit(Glass, "C5 G5").Hit(Crack, "C4").Scatter(Cup, "C5 D5 E5 G5 A5 C6", 10, 0.45f, 0.04f, -2),
        new Effect("ingame_hit_balloon", Loud.Obstacle).Hit(Punch, "C4").Hit(Crack, "C4", decibels: 3).Hit(Drop, "G5", 0.01f),
        new Effect("ingame_starblock_hit", Loud.Obstacle).Hit(Pop, "A5").Hit(Light, "A5 E6").Hit(Crack, "C4", decibels: -4),
        new Effect("ingame_starblock_moving", Loud.Match).Hit(Swish, "C4").Hit(Light, "E6 D6 C6 A5", every: 0.05f),
        new Effect("pvp_obstacles_set", Loud.Obstacle).Hit(Swish, "C4", decibels: -4)
            .Hit(Punch, "A2", 0.41f, decibels: -5).Hit(Click, "C4", 0.41f, decibels: 4).Hit(Wood, "C3 G3", 0.41f).Hit(Iron, "A3", 0.43f, decibels: -6),
        new Effect("pvp_obstacles_destroy", Loud.Obstacle).Hit(Punch, "C3").Hit(Crack, "C4").Scatter(Wood, "C4 E4 G4 A4 C5", 8, 0.3f, 0.01f),

        new Effect("ingame_coffee_charge", Loud.Match).Hit(Pop, "C5 D5 E5 G5", every: 0.07f).Hit(Cup, "G5", 0.28f),
        new Effect("ingame_coffee_machine_settledown", Loud.Obstacle).Hit(Punch, "C3").Hit(Iron, "C4", decibels: -4).Hit(Cup, "E5 G5", 0.08f, 0.07f),
        new Effect("ingame_coffee_machine_break", Loud.Bomb).Hit(Boom, "C2").Hit(Iron, "C4 G4").Hit(Blast, "C4", decibels: -3).Scatter(Cup, "C5 E5 G5 A5 C6", 9, 0.5f, 0.05f),
        new Effect("ingame_get_coffee", Loud.Reward).Hit(Cup, "G5 C6", every: 0.08f).Hit(Pop, "C5 E5", every: 0.08f).Hit(Piano, "C5 E5 G5", 0.16f, held: 0.3f),

        new Effect("ingame_item", Loud.Match).Hit(Pop, "C5").Hit(Light, "C5 G5 C6", every: 0.05f),
        new Effect("ingame_item_hammar", Loud.Bomb).Hit(Swish, "E4", decibels: -6).Hit(Swish, "C4", 0.42f)
            .Hit(Punch, "C3", 0.57f).Hit(Boom, "C2", 0.57f, decibels: -3).Hit(Iron, "E4 A4", 0.57f).Hit(Crack, "C4", 0.57f),
        new Effect("ingame_item_yoyo", Loud.Match).Hit(Lift, "G5", held: 0.15f).Hit(Drop, "G5", 0.3f).Hit(Wood, "C5", 0.3f),
        new Effect("ingame_item_glove", Loud.Match).Hit(Swish, "E4", decibels: -6).Hit(Swish, "C4", 1.04f)
            .Hit(Punch, "E3", 1.12f).Hit(Click, "C4", 1.12f, decibels: 2).Hit(Pop, "G5", 1.14f),
    ];
}
