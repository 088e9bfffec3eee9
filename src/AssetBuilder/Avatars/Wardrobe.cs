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
        new(10300040, basic, () => TrackJacket.Sew(boy, Dyes.Of(0x343A74, 0x23264F, 0x3FE3F4, 0xFFFFFF, 0.7f)).Pieces),
        new(20310040, basic, () => Hoodie.Sew(girl, Dyes.Of(0xFFF6EE, 0xF5467E, 0xFFC845, 0xFFFFFF)).Pieces),
        new(10400040, basic, () => Joggers.Sew(boy, Dyes.Of(0x5F76D2, 0x3B479C, 0x3FE3F4, 0x7F92E6)).Pieces),
        new(20410040, basic, () => PleatedSkirt.Sew(girl, Dyes.Of(0x4A4FC0, 0x2A2A78, 0x45DDF0, 0x33348A)).Pieces),
        new(10510113, basic, () => HighTops.Make(Dyes.Of(0x2F8DF2, 0xFFFFFF, 0x3FE3F4, 0xFFFFFF)).Pieces),
        new(20500011, basic, () => HighTops.Make(Dyes.Of(0xF5467E, 0xFFFFFF, 0x45DDF0, 0xFFD65A)).Pieces),
        new(12099999, basic, () => [.. BoysHair.Tousled(HairColours.Of(0x4B2A22, 0x7A4630, 0xA9683F)), .. Hoodie.Sew(boy, Dyes.Of(0x8A93C9, 0x5A639E, 0xFFFFFF, 0xFFFFFF)).Pieces, .. Joggers.Sew(boy, Dyes.Of(0x8A93C9, 0x5A639E, 0xFFFFFF, 0xFFFFFF)).Pieces, .. HighTops.Make(Dyes.Of(0xF4F2FF, 0xFFFFFF, 0x8A93C9, 0xFFFFFF)).Pieces]),
        new(22099999, basic, () => [.. GirlsHair.Ponytail(HairColours.Of(0x4B2A22, 0x7A4630, 0xA9683F)), .. Hoodie.Sew(girl, Dyes.Of(0xC98BB8, 0x8E5790, 0xFFFFFF, 0xFFFFFF)).Pieces, .. Joggers.Sew(girl, Dyes.Of(0xC98BB8, 0x8E5790, 0xFFFFFF, 0xFFFFFF)).Pieces, .. HighTops.Make(Dyes.Of(0xF4F2FF, 0xFFFFFF, 0xC98BB8, 0xFFFFFF)).Pieces]),
    ];
}
