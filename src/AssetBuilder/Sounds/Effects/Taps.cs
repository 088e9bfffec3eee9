using static GameLib.AssetBuilder.Sounds.Props;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The sounds of taps on the screen, and of steps. They are heard thousands of times, so they are short and soft.</summary>
public static class Taps
{
    public static IEnumerable<Effect> All() =>
    [
        new Effect("button_Over", Loud.Tap).Hit(Pop, "G5").Hit(Mallet, "C6", decibels: -6),
        new Effect("button_Press", Loud.Tap).Hit(Pop, "C5").Hit(Mallet, "G4", 0.03f, decibels: -6).Hit(Click, "C4", decibels: 1),
        new Effect("button_choice", Loud.Tap + 2).Hit(Mallet, "E5 A5", every: 0.06f).Hit(Spark, "E6", 0.06f),

        new Effect("InGame_move", Loud.Tap).Hit(Swish, "C4").Hit(Pop, "D5", decibels: -5),
        new Effect("shop_clothes", Loud.Tap + 2).Hit(Swish, "C4").Hit(Swish, "E4", 0.09f, decibels: -2).Hit(Spark, "C6 E6", 0.1f, 0.05f),
        new Effect("avatar_walking_L", Loud.Step).Hit(Puff, "C4").Hit(Wood, "G3", decibels: -9),
        new Effect("avatar_walking_R", Loud.Step).Hit(Puff, "D4").Hit(Wood, "A3", decibels: -9),
        new Effect("battleroyal_room_count", Loud.Tap + 2).Hit(Wood, "C5").Hit(Mallet, "C5"),
        new Effect("contest_user_choice", Loud.Reward).Hit(Mallet, "C5 G5 C6", every: 0.07f).Hit(Light, "E6", 0.14f),
        new Effect("contest_user_mark", Loud.Tap + 2).Hit(Punch, "C3", decibels: -6).Hit(Mallet, "A5"),
        VendorsWheel(),
        new Effect("star_square_vendor_click", Loud.Tap - 2).Hit(Wood, "C5"),
        new Effect("streetboss_rank_arrow", Loud.Tap + 2).Hit(Mallet, "C5 D5 E5 G5 A5 C6", every: 0.06f).Hit(Swish, "C4"),
    ];

    /// <summary>Clicks for each blueprint that passes while the wheel slows down. Afterwards, each clicks by itself.</summary>
    private static Effect VendorsWheel()
    {
        // In blueprints and seconds, as StarSquareVendorRoulette turns the wheel. The first blueprint only has to go half as far.
        const float speed = 4000 / 210f, deceleration = 1200 / 210f, fastWay = speed * 0.5f - 0.5f;
        var effect = new Effect("star_square_vendor_Roulette", Loud.Reward);
        for (var way = 0; way < 40; way++)
        {
            var slowWay = MathF.Max(0, way - fastWay);
            effect.Hit(Wood, "C5", (way - slowWay) / speed + (speed - MathF.Sqrt(speed * speed - 2 * deceleration * slowWay)) / deceleration);
        }
        return effect;
    }
}
