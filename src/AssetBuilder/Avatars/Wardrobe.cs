namespace GameLib.AssetBuilder.Avatars;

/// <summary>Everything that can be worn.</summary>
internal static class Wardrobe
{
    private const string basic = "avatar_basic";

    private static readonly Physique girl = Physique.Girl, boy = Physique.Boy;

    public static IReadOnlyList<Wearable> All { get; } =
    [
        new(10100059, basic, () => Faces.Make(boy, Faces.Azure)),
        new(20100060, basic, () => Faces.Make(girl, Faces.Violet)),
        new(10200060, basic, () => BoysHair.Tousled(HairColours.Of(0xC9C6F2, 0xECEBFF, 0xFFFFFF))),
        new(20200275, basic, () => GirlsHair.Ponytail(HairColours.Of(0xF0457F, 0xFF6D9C, 0xFFC15E))),
        new(10200201, basic, () => BoysHair.Waves(HairColours.Of(0x5A3426, 0x8A5636, 0xC98E58))),
        new(10200202, basic, () => BoysHair.Comma(HairColours.Of(0x201C38, 0x383258, 0x5D5590))),
        new(10200203, basic, () => BoysHair.Curls(HairColours.Of(0xC9822E, 0xF0B24C, 0xFFE2A0))),
        new(10200204, basic, () => BoysHair.Spikes(HairColours.Of(0xA82E3C, 0xE8503E, 0xFFB45C))),
        new(10200301, basic, () => BoysHair.Wolf(HairColours.Of(0x20265E, 0x3A5FD0, 0x6FF0F2, 0xFFD65A))),
        new(20200201, basic, () => GirlsHair.Waves(HairColours.Of(0x6A3B2A, 0xA0623E, 0xE8A868, 0xFF5F8F))),
        new(20200202, basic, () => GirlsHair.TwinTails(HairColours.Of(0x3552B8, 0x5B86F0, 0x9CF0F4, 0xFF5FA8))),
        new(20200203, basic, () => GirlsHair.Bob(HairColours.Of(0x2B2545, 0x43396B, 0x7460B0))),
        new(20200204, basic, () => GirlsHair.Buns(HairColours.Of(0xE39A2C, 0xFFC850, 0xFFE9A0, 0xFF5F8F))),
        new(20200301, basic, () => GirlsHair.HalfUp(HairColours.Of(0x8E6BE8, 0xC99BFA, 0xFFB8E4, 0xFFE066))),
        new(10300040, basic, () => TrackJacket.Sew(boy, Dyes.Of(0x343A74, 0x23264F, 0x3FE3F4, 0xFFFFFF, 0.7f)).Pieces),
        new(20310040, basic, () => Hoodie.Sew(girl, Dyes.Of(0xFFF6EE, 0xF5467E, 0xFFC845, 0xFFFFFF)).Pieces),
        new(10300031, basic, () => Tee.Sew(boy, Dyes.Of(0xFFFFFF, 0x3A7BF0, 0xFF6A3D, 0xFFFFFF), Emblems.Bolt).Pieces),
        new(20300062, basic, () => Tee.Sew(girl, Dyes.Of(0xFFFFFF, 0xFF8FC0, 0x8A5CF0, 0xFFFFFF), Emblems.Heart).Pieces),
        new(10300101, basic, () => StarlightJacket.Sew(boy, Dyes.Of(0x2B2F86, 0x7A3FC8, 0xFFE27A, 0xF2F0FF, 0.4f)).Pieces),
        new(20300101, basic, () => StarlightJacket.Sew(girl, Dyes.Of(0x5B4FD0, 0xE06AC8, 0xFFE27A, 0xFFF4FB, 0.4f)).Pieces),
        new(10300201, basic, () => DenimJacket.Sew(boy, Dyes.Of(0x4E7AC0, 0x2F5590, 0xD8404C, 0xFFFFFF)).Pieces),
        new(20300201, basic, () => DenimJacket.Sew(girl, Dyes.Of(0x8FBDF0, 0x5F8FD0, 0xFF7FA8, 0xFFFFFF)).Pieces),
        new(10300202, basic, () => Hoodie.Sew(boy, Dyes.Of(0xFFC93F, 0x3A2E6E, 0xFFFFFF, 0xFFF8E8)).Pieces),
        new(20300202, basic, () => SailorBlouse.Sew(girl, Dyes.Of(0xFFFFFF, 0x2E3F8E, 0xF5467E, 0xFFFFFF)).Pieces),
        new(10300203, basic, () => PufferVest.Sew(boy, Dyes.Of(0xF2643C, 0x34305E, 0xFFD873, 0xFFFFFF)).Pieces),
        new(20300203, basic, () => PufferVest.Sew(girl, Dyes.Of(0x8FE0C8, 0xF08FB8, 0xFFF0A0, 0xFFFFFF)).Pieces),
        new(10300301, basic, () => StageJacket.Sew(boy, Dyes.Of(0x27306E, 0xF4F2FF, 0xFFC64D, 0xF6F0FF)).Pieces),
        new(20300301, basic, () => StageJacket.Sew(girl, Dyes.Of(0xFFF6FA, 0xF5568E, 0xFFC64D, 0xFFD9E8)).Pieces),
        new(10400040, basic, () => Joggers.Sew(boy, Dyes.Of(0x5F76D2, 0x3B479C, 0x3FE3F4, 0x7F92E6)).Pieces),
        new(20410040, basic, () => PleatedSkirt.Sew(girl, Dyes.Of(0x4A4FC0, 0x2A2A78, 0x45DDF0, 0x33348A)).Pieces),
        new(10400101, basic, () => Slacks.Sew(boy, Dyes.Of(0x2B2F86, 0x7A3FC8, 0xFFE27A, 0xF2F0FF, 0.4f), hasStars: true).Pieces),
        new(20400101, basic, () => RuffledSkirt.Sew(girl, Dyes.Of(0x5B4FD0, 0xA05AD0, 0xFFE27A, 0xF0A0DC, 0.3f), hasStars: true).Pieces),
        new(10400201, basic, () => Jeans.Sew(boy, Dyes.Of(0x3C5FA8, 0x2A3F74, 0xF0B070, 0xA9C4EC)).Pieces),
        new(20400201, basic, () => Jeans.Sew(girl, Dyes.Of(0x7FA8E4, 0x5478B8, 0xFFE0B0, 0xDCE9FF)).Pieces),
        new(10400202, basic, () => Shorts.Sew(boy, Dyes.Of(0x3A355F, 0x26223F, 0xFF6A3D, 0xFFFFFF)).Pieces),
        new(20400202, basic, () => Shorts.Sew(girl, Dyes.Of(0xFF8FB4, 0xD85F92, 0xFFFFFF, 0xFFF0A0)).Pieces),
        new(10400203, basic, () => Slacks.Sew(boy, Dyes.Of(0xE9E2D4, 0x8A7460, 0xC9A87A, 0xFFFFFF)).Pieces),
        new(20400203, basic, () => Joggers.Sew(girl, Dyes.Of(0x9FD9C4, 0x5FA08E, 0xFFF0A0, 0xFFFFFF)).Pieces),
        new(10400301, basic, () => Leathers.Sew(boy, Dyes.Of(0x2B2845, 0x4A4470, 0xFFC64D, 0xA9A4E0, 0.25f)).Pieces),
        new(20400301, basic, () => RuffledSkirt.Sew(girl, Dyes.Of(0xFFF6FA, 0xFF9CC4, 0xFFC64D, 0xF5568E, 0.25f)).Pieces),
        new(10500201, basic, () => HighTops.Make(Dyes.Of(0xE8404C, 0xFFFFFF, 0x2A2A3E, 0xFFFFFF)).Pieces),
        new(20500201, basic, () => HighTops.Make(Dyes.Of(0xFFFFFF, 0xFFFFFF, 0xB58CF5, 0xFF8FC0)).Pieces),
        new(10500202, basic, () => Runners.Make(Dyes.Of(0xFFFFFF, 0xF0ECFF, 0xFF6A3D, 0x3A7BF0)).Pieces),
        new(20500202, basic, () => Loafers.Make(Dyes.Of(0x4A2A3E, 0x2E1A28, 0xFFC64D, 0xFFFFFF)).Pieces),
        new(10500203, basic, () => Boots.Make(Dyes.Of(0x5A4032, 0x2A2440, 0xC9824E, 0xFFE0B0)).Pieces),
        new(20500203, basic, () => Boots.Make(Dyes.Of(0xFF9CC4, 0xFFFFFF, 0xF5467E, 0xFFFFFF), 0.030f).Pieces),
        new(10500301, basic, () => Boots.Make(Dyes.Of(0x2B2845, 0x4A4470, 0xFFC64D, 0xFFFFFF), 0.025f).Pieces),
        new(20500301, basic, () => Boots.Make(Dyes.Of(0xFFF6FA, 0xFFD9E8, 0xFFC64D, 0xF5568E), 0.035f).Pieces),
        new(10510113, basic, () => HighTops.Make(Dyes.Of(0x2F8DF2, 0xFFFFFF, 0x3FE3F4, 0xFFFFFF)).Pieces),
        new(20500011, basic, () => HighTops.Make(Dyes.Of(0xF5467E, 0xFFFFFF, 0x45DDF0, 0xFFD65A)).Pieces),
        new(12099999, basic, () => [.. BoysHair.Tousled(HairColours.Of(0x4B2A22, 0x7A4630, 0xA9683F)), .. Hoodie.Sew(boy, Dyes.Of(0x8A93C9, 0x5A639E, 0xFFFFFF, 0xFFFFFF)).Pieces, .. Joggers.Sew(boy, Dyes.Of(0x8A93C9, 0x5A639E, 0xFFFFFF, 0xFFFFFF)).Pieces, .. HighTops.Make(Dyes.Of(0xF4F2FF, 0xFFFFFF, 0x8A93C9, 0xFFFFFF)).Pieces]),
        new(22099999, basic, () => [.. GirlsHair.Ponytail(HairColours.Of(0x4B2A22, 0x7A4630, 0xA9683F)), .. Hoodie.Sew(girl, Dyes.Of(0xC98BB8, 0x8E5790, 0xFFFFFF, 0xFFFFFF)).Pieces, .. Joggers.Sew(girl, Dyes.Of(0xC98BB8, 0x8E5790, 0xFFFFFF, 0xFFFFFF)).Pieces, .. HighTops.Make(Dyes.Of(0xF4F2FF, 0xFFFFFF, 0xC98BB8, 0xFFFFFF)).Pieces]),
    ];
}
