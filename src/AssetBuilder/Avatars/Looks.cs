/*
 * Lists everything that can be worn, grouped into looks, as recipes rather than finished meshes. A
 * method per look returns its entries, and All joins them. An entry holds a number, the name of
 * its look and a lambda that makes the pieces; the lambda runs only when somebody calls it, so
 * listing the entries sews nothing. Makers whose result holds more than the pieces are followed by
 * .Pieces. Socks are the exception: their lambda gives an empty list, and the Sock initialiser
 * holds the real recipe. Numbers must stay distinct over all looks; a second item of a kind counts
 * on, as 10300431 and 10300432 do.
 */
using GameLib.AssetBuilder.Pictures;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Parts that belong together. Each look has its own bundle, so that only what is worn gets loaded.</summary>
internal static class Looks
{
    /// <summary>
    /// Values for the Socket of an entry, kept here so that things of a kind share one spelling. Go
    /// by the use rather than the name: Back serves the hats, the headphones and the halo, Front
    /// the masks and goggles, Left the fan, wand and lollipop, Wing the wings, guitar, bear and
    /// balloons, and Feet the sparks. Clothes, shoes, hair, socks and the paws set no Socket at
    /// all, so a new entry of those kinds needs none either. The initialiser runs after the
    /// constructor, which is why the socket stands behind the closing bracket of an entry.
    /// </summary>
    private const string Back = "Acc_Back", Front = "Acc_Front", Left = "Acc_Hands_L", Wing = "Acc_Wing", Feet = "";

    /// <summary>
    /// The two bodies that clothes are cut for, read once when this class is initialised and then
    /// shared by the lambdas. Where an entry passes one of them, its number starts with 1 for boy
    /// and with 2 for girl, so body and number must be changed together: 10400411 and 20400411 are
    /// the same CourtShorts, sewn for boy and for girl, each with its own dyes. Shoes and hair
    /// follow the same numbering but are made without a body. Numbers that start with 3 belong to
    /// things that take no body either. Some cuts exist for one body only, like SwanTutu or
    /// Tailcoat.
    /// </summary>
    private static readonly Physique girl = Physique.Girl, boy = Physique.Boy;

    /// <summary>Hanbok for a stage by night.</summary>
    private static Wearable[] Moonlight(string look) =>
    [
        new(12000401, look, () => MoonHanbok.Sew(boy, Dyes.Of(0xE8ECFF, 0x3A4C9A, 0xFFD36A, 0xA9B8F0, 0.15f))),
        new(22000401, look, () => MoonHanbok.Sew(girl, Dyes.Of(0xF4E6FF, 0x6A3FB0, 0xFFD36A, 0xFF9CC8, 0.15f))),
        new(10500401, look, () => FlowerShoes.Make(Dyes.Of(0x2E3A78, 0x2E3A78, 0xFFD36A, 0xF4F2FF)).Pieces),
        new(20500401, look, () => FlowerShoes.Make(Dyes.Of(0xE8508C, 0xE8508C, 0xFFD36A, 0xFFF0F8)).Pieces),
        new(10200401, look, () => PlaitedHair.Topknot(HairColours.Of(0x1E1A30, 0x34304E, 0x5A5480, 0xE8566E))),
        new(20200401, look, () => PlaitedHair.Braid(HairColours.Of(0x241C38, 0x3E2F5E, 0x6C4E98, 0xE8345E))) { Turn = 150 },
        new(30600401, look, () => Hats.Gat(Dyes.Of(0x24203A, 0x4A4468, 0xFFB84A, 0xFF7A6A))) { Socket = Back },
        new(30900401, look, () => HandToys.Fan(Dyes.Of(0xD8E4FF, 0x5A3A4E, 0xFF7FA8, 0xFFF8F0))) { Socket = Left },
        new(31300401, look, () => Sparks.Around(Sparks.Petal, new(0xFFFF9CC0), new(0xFFFFD0E4))) { Socket = Feet },
    ];

    /// <summary>For the court and the rink.</summary>
    private static Wearable[] Court(string look) =>
    [
        new(10300411, look, () => Jersey.Sew(boy, Dyes.Of(0xE8453C, 0x2A2F6E, 0xFFFFFF, 0xFFD24A)).Pieces),
        new(20300411, look, () => Jersey.Sew(girl, Dyes.Of(0x6A5CE8, 0xFFC83C, 0xFFFFFF, 0xFFE88A)).Pieces),
        new(10400411, look, () => CourtShorts.Sew(boy, Dyes.Of(0xE8453C, 0x2A2F6E, 0xFFFFFF, 0xFFD24A)).Pieces),
        new(20400411, look, () => CourtShorts.Sew(girl, Dyes.Of(0x6A5CE8, 0xFFC83C, 0xFFFFFF, 0xFFE88A)).Pieces),
        new(10500411, look, () => RollerSkates.Make(Dyes.Of(0x2A2F6E, 0xF4F2FF, 0x4FE8F5, 0xFFFFFF, 0.6f)).Pieces),
        new(20500411, look, () => RollerSkates.Make(Dyes.Of(0xFFFFFF, 0xB79CFF, 0xFF6FB0, 0xFFE27A, 0.6f)).Pieces),
        new(10200411, look, () => PlaitedHair.Cords(HairColours.Of(0x2A1C24, 0x543240, 0xC8743E))),
        new(20200411, look, () => CroppedHair.Pixie(HairColours.Of(0x2E8C8A, 0x4FC8B8, 0xC8FFE0))),
        new(30600411, look, () => Hats.Headphones(Dyes.Of(0xF4F2FF, 0x3A2E6E, 0x4FE8F5, 0xFFFFFF, 0.8f))) { Socket = Back },
        new(30700411, look, () => Masks.Stars(Dyes.Of(0xFFC83C, 0xFF6FA8, 0xFF9C4A, 0xFFFFFF))) { Socket = Front },
    ];

    /// <summary>For a city that never sleeps.</summary>
    private static Wearable[] City(string look) =>
    [
        new(10300421, look, () => Windbreaker.Sew(boy, Dyes.Of(0x3C4460, 0x23263C, 0xC8FF4A, 0xFFFFFF, 0.7f)).Pieces),
        new(20300421, look, () => Windbreaker.Sew(girl, Dyes.Of(0xE6E2F4, 0x4A3E78, 0xFF5FA8, 0xFFFFFF, 0.7f)).Pieces),
        new(10400421, look, () => CargoTrousers.Sew(boy, Dyes.Of(0x4A5270, 0x23263C, 0xC8FF4A, 0x6C7698, 0.7f)).Pieces),
        new(20400421, look, () => CargoTrousers.Sew(girl, Dyes.Of(0x6A5C9A, 0x3A2E5E, 0xFF5FA8, 0x9A8CC8, 0.7f)).Pieces),
        new(10500421, look, () => TallBoots.Make(Dyes.Of(0x34384E, 0x20222F, 0xC8FF4A, 0xFFFFFF, 0.5f)).Pieces),
        new(20500421, look, () => TallBoots.Make(Dyes.Of(0x3A2E5E, 0x241C3E, 0xFF5FA8, 0xFFFFFF, 0.5f)).Pieces),
        new(10200421, look, () => CroppedHair.Undercut(HairColours.Of(0x4E5680, 0xB4BEE0, 0xF4F8FF))) { Turn = 62 },
        new(20200421, look, () => PlaitedHair.TwinBraids(HairColours.Of(0x1E2A5E, 0x3C6FD8, 0x6FF0E8, 0xC8FF4A))),
        new(30700421, look, () => Masks.Goggles(Dyes.Of(0x2A2C40, 0x4A4E6A, 0xFF7A3C, 0xFFD24A))) { Socket = Front },
        new(31100421, look, () => Baggage.Guitar(Dyes.Of(0xE8304C, 0x2A2033, 0xFFD65A, 0xF4F2FF, 0.2f))) { Socket = Wing },
    ];

    /// <summary>For snow outside and cocoa within.</summary>
    private static Wearable[] Cosy(string look) =>
    [
        new(10300431, look, () => CableSweater.Sew(boy, Dyes.Of(0x3E7A68, 0x2C5A4E, 0xF4E8D0, 0xE8FFF0)).Pieces),
        new(20300431, look, () => CableSweater.Sew(girl, Dyes.Of(0xFFF0DC, 0xE8B898, 0xE8606E, 0xFFFFFF)).Pieces),
        new(10300432, look, () => TeddyCoat.Sew(boy, Dyes.Of(0x9A6A48, 0xF0DCC0, 0x3A2A20, 0xFFE8C8)).Pieces),
        new(20300432, look, () => TeddyCoat.Sew(girl, Dyes.Of(0xFFB8CE, 0xFFF4F8, 0xE8508C, 0xFFFFFF)).Pieces),
        new(20400431, look, () => TartanSkirt.Sew(girl, Dyes.Of(0xC8404E, 0x5E2438, 0xFFD88A, 0xFFF4E8)).Pieces),
        new(10500431, look, () => Slippers.Make(Dyes.Of(0xA8714C, 0xF7DDB8, 0xE8A088, 0xFFFFFF), hasLongEars: false).Pieces),
        new(20500431, look, () => Slippers.Make(Dyes.Of(0xFFF4FA, 0xFFFFFF, 0xFF9CC4, 0xFFFFFF), hasLongEars: true).Pieces),
        new(10200431, look, () => CroppedHair.Mushroom(HairColours.Of(0x7A4A2E, 0xB87A48, 0xE8B878))),
        new(12000431, look, () => TrenchCoat.Sew(boy, Dyes.Of(0xD8B88A, 0xA8845A, 0x5A3E2E, 0xF4E8D8))),
        new(22000431, look, () => TrenchCoat.Sew(girl, Dyes.Of(0xE8746A, 0xB84A50, 0xFFE2A8, 0xFFF0E4))),
        new(30600431, look, () => Hats.Beret(Dyes.Of(0xC8344E, 0x7A2036, 0xFFD36A, 0xFFFFFF))) { Socket = Back },
        new(30800431, look, () => HandToys.Paws(Dyes.Of(0xFFF4E8, 0xE8C8A8, 0xFF9CA8, 0xFFFFFF))),
        new(31000431, look, () => []) { Sock = static () => Socks.Cats(new(0xFF3A3048), new(0xFFFF9CB8)) },
        new(31100431, look, () => Baggage.Bear(Dyes.Of(0xB87A4E, 0xF7E0C0, 0xF58C9A, 0xFFFFFF))) { Socket = Wing },
        new(31300431, look, () => Sparks.Around(Sparks.Snowflake, new(0xFF8FE0FF), new(0xFFD8F4FF))) { Socket = Feet },
    ];

    /// <summary>A masked ball at midnight.</summary>
    private static Wearable[] Ball(string look) =>
    [
        new(10300441, look, () => Waistcoat.Sew(boy, Dyes.Of(0x5A2A4E, 0x341A34, 0xD8A84A, 0xFFF8F0)).Pieces),
        new(20300441, look, () => PuffBlouse.Sew(girl, Dyes.Of(0xFFF6F0, 0x4A2440, 0xD8A84A, 0xFFFFFF)).Pieces),
        new(10400441, look, () => StageKilt.Sew(boy, Dyes.Of(0x7A2A44, 0x2E2038, 0xFFD36A, 0xF4E0E8)).Pieces),
        new(20400441, look, () => TulipSkirt.Sew(girl, Dyes.Of(0x8A2E54, 0x4A1C3A, 0xFFC86A, 0xE87FA0)).Pieces),
        new(20200441, look, () => PlaitedHair.Ringlets(HairColours.Of(0xD89A3C, 0xFFD070, 0xFFF0B8, 0x4A2440))),
        new(12000441, look, () => Tailcoat.Sew(boy, Dyes.Of(0x2A2450, 0x6A3FA8, 0xFFD36A, 0xFFF8FF, 0.15f))),
        new(22000441, look, () => BallGown.Sew(girl, Dyes.Of(0x6A9CF0, 0xB8A0F8, 0xFFE6A0, 0xF0F4FF, 0.15f))),
        new(22000442, look, () => SwanTutu.Sew(girl, Dyes.Of(0xF4F0FF, 0xA9C8F4, 0xFFE6A0, 0xFFFFFF, 0.1f))),
        new(30600441, look, () => Hats.TopHat(Dyes.Of(0x34203E, 0xD83C5E, 0xFFD36A, 0xF4E8FF))) { Socket = Back },
        new(30700441, look, () => Masks.Masquerade(Dyes.Of(0xE8345E, 0xB01E5A, 0xFFD36A, 0x8FF4FF, 0.15f))) { Socket = Front },
        new(30900441, look, () => HandToys.Wand(Dyes.Of(0xFFFFFF, 0xFFD94A, 0xFF8FC8, 0xFFFFFF, 0.3f))) { Socket = Left },
        new(31100441, look, () => Wings.Bat(new(0xFF4A2058), new(0xFFA83C78), new(0xFF1E1028))) { Socket = Wing },
    ];

    /// <summary>Sun, sea and nothing to do.</summary>
    private static Wearable[] Holiday(string look) =>
    [
        new(10300451, look, () => HolidayShirt.Sew(boy, Dyes.Of(0x2E9CC8, 0x1E5E86, 0xFF8A5C, 0xFFF4E0)).Pieces),
        new(20300451, look, () => HolidayShirt.Sew(girl, Dyes.Of(0xFF9C7A, 0xE85C6A, 0xFFE27A, 0xFFFFFF)).Pieces),
        new(10400451, look, () => Flares.Sew(boy, Dyes.Of(0xF4EEDC, 0x8A5A3C, 0xFF8A3C, 0x2E9CC8)).Pieces),
        new(20400451, look, () => Flares.Sew(girl, Dyes.Of(0x6FB0F0, 0x3C78C8, 0xFFE27A, 0xFF9CC4)).Pieces),
        new(12000451, look, () => Overalls.Sew(boy, Dyes.Of(0x4A78B8, 0x34588C, 0xF06A3C, 0xFFF8EC))),
        new(22000451, look, () => Overalls.Sew(girl, Dyes.Of(0xF4C23C, 0xC8922E, 0xFF6F8A, 0xFFFFFF))),
        new(30600451, look, () => Hats.Straw(Dyes.Of(0xF0CE84, 0xC89A54, 0xE8506A, 0xFFFFFF))) { Socket = Back },
        new(30600452, look, () => Hats.Wreath(Dyes.Of(0xFF8FB4, 0x5EA86A, 0xFFD65A, 0xFFF4F8))) { Socket = Back },
        new(30900451, look, () => HandToys.Lollipop(Dyes.Of(0xFF5F9C, 0xFFF4E0, 0xFFFFFF, 0xFFFFFF))) { Socket = Left },
        new(31000451, look, () => []) { Sock = static () => Socks.Argyle(new(0xFFFFF4E4), new(0xFFE8746A), new(0xFF3C78C8)) },
        new(31100451, look, () => Baggage.Balloons(Dyes.Of(0xFF6F8A, 0x5CC8F0, 0xFFD24A, 0xFFFFFF))) { Socket = Wing },
        new(31300451, look, () => Sparks.Around(static (x, y, size) => Shapes.Ring(x, y, size, size * 0.8f), new(0xFF8FE8FF), new(0xFFFFB8E8), new(0xFFC8FFD0))) { Socket = Feet },
    ];

    /// <summary>A show among the stars.</summary>
    private static Wearable[] Orbit(string look) =>
    [
        new(12000461, look, () => SpaceSuit.Sew(boy, Dyes.Of(0xF4F6FF, 0x5C6C9A, 0xFF8A3C, 0xFFFFFF, 0.3f))),
        new(22000461, look, () => SpaceSuit.Sew(girl, Dyes.Of(0xFFF4FA, 0x9A7CC8, 0xFF6FB0, 0xFFFFFF, 0.3f))),
        new(30600461, look, () => Hats.Halo(Dyes.Of(0xFFE07A, 0xFFE07A, 0xFFE07A, 0xFFFFFF))) { Socket = Back },
        new(31100461, look, () => Wings.Crystal(new(0xFFC8FFF6), new(0xFF5CA8FF), new(0xFF7A4FE0))) { Socket = Wing },
    ];

    /// <summary>
    /// The only way into the looks from outside, so a new look needs its own method and also a line
    /// here, or nothing will ever reach it. The name given here is passed on to each entry of that
    /// look; two looks with the same name would no longer be apart. The entries come in the order
    /// written, from 12000401 to 31100461. This is a property without a store: each read runs all
    /// the methods again and makes new entries and new lambdas, so a caller that goes through them
    /// repeatedly should keep the result.
    /// </summary>
    public static IEnumerable<Wearable> All =>
    [
        .. Moonlight("avatar_moonlight"), .. Court("avatar_court"), .. City("avatar_city"), .. Cosy("avatar_cosy"),
        .. Ball("avatar_ball"), .. Holiday("avatar_holiday"), .. Orbit("avatar_orbit"),
    ];
}
