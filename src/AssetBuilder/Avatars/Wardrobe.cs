/*
 * Lists the parts as rows in arrays by kind, each with a number, a bundle and a factory for its
 * meshes. Listing a row builds no mesh: Wearable runs the factory when Pieces is first read,
 * finishes each piece and keeps the result. The number also places the part, since Wearable.Slot
 * divides it by 100,000 and keeps the last two digits: 10200060 gives 102, then 2, which is "h".
 * Stiff parts add a Socket, and sock rows return no meshes but set Sock. All joins the arrays with
 * Looks.All into the one list that other code can reach.
 */
using GameLib.AssetBuilder.Pictures;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Everything that can be worn.</summary>
internal static class Wardrobe
{
    /// <summary>
    /// A row's bundle is chosen by hand and isn't derived from its number or slot. BasicBundle cuts
    /// across the kinds, with rows in each array below, while the others keep to one kind each:
    /// FaceBundle to faces, ExtraBundle to accessories, SetBundle to costumes. Moving a row to
    /// another bundle therefore leaves its Name and Slot as they were, but its icon has to be
    /// looked for under the new bundle's name.
    /// </summary>
    private const string BasicBundle = "avatar_basic", FaceBundle = "avatar_faces", HairBundle = "avatar_hair", TopBundle = "avatar_tops",
        BottomBundle = "avatar_bottoms", ShoeBundle = "avatar_shoes", ExtraBundle = "avatar_extras", SetBundle = "avatar_sets";

    /// <summary>
    /// The names that begin with Acc_ must match keys of BodySkeleton.Sockets letter for letter,
    /// because Wearable.SocketPlace looks them up there and an unknown key throws. Back and Front
    /// both hang on the head bone, for things such as cat ears and glasses; wings use Wing, on the
    /// chest. Left and Right hang on the hand bones. The light stick goes to Left as it is made,
    /// while each piece of the microphone is mirrored under its own name for Right. Gloves name no
    /// socket, since they move with the bones.
    /// </summary>
    private const string Back = "Acc_Back", Front = "Acc_Front", Left = "Acc_Hands_L", Right = "Acc_Hands_R", Wing = "Acc_Wing", Feet = "";

    /// <summary>
    /// These choose the body that faces, clothes and costumes are made for. The factories read the
    /// fields when they run and don't hold copies. In the arrays below, rows made for boy have
    /// numbers that start with 1 and rows made for girl have numbers that start with 2; nothing
    /// here compares the two, so a new row needs both to be set to match.
    /// </summary>
    private static readonly Physique girl = Physique.Girl, boy = Physique.Boy;

    /// <summary>Faces, each with all its moods.</summary>
    private static readonly Wearable[] visages =
    [
        new(10100059, BasicBundle, () => Faces.Make(boy, Faces.Azure)),
        new(10100101, FaceBundle, () => Faces.Make(boy, Faces.Amber)),
        new(10100102, FaceBundle, () => Faces.Make(boy, Faces.Moss)),
        new(10100103, FaceBundle, () => Faces.Make(boy, Faces.Slate)),
        new(20100060, BasicBundle, () => Faces.Make(girl, Faces.Violet)),
        new(20100101, FaceBundle, () => Faces.Make(girl, Faces.Honey)),
        new(20100102, FaceBundle, () => Faces.Make(girl, Faces.Jade)),
        new(20100103, FaceBundle, () => Faces.Make(girl, Faces.Rose)),
    ];

    /// <summary>
    /// Numbers 102xxxxx and 202xxxxx both come out as 2 in Wearable.Slot, so hair for either body
    /// shares the slot "h". HairColours.Of takes three colours, and some rows pass a fourth.
    /// Tousled and Ponytail are also handed to Costumes.Practice as functions, so a change to their
    /// parameters reaches the costumes too. The onesies repeat the colours of Bob and the first
    /// three of Buns as plain numbers, so recolouring a row here doesn't recolour them.
    /// </summary>
    private static readonly Wearable[] hairdos =
    [
        new(10200060, BasicBundle, () => BoysHair.Tousled(HairColours.Of(0xC9C6F2, 0xECEBFF, 0xFFFFFF))),
        new(10200201, HairBundle, () => BoysHair.Waves(HairColours.Of(0x5A3426, 0x8A5636, 0xC98E58))),
        new(10200202, HairBundle, () => BoysHair.Comma(HairColours.Of(0x201C38, 0x383258, 0x5D5590))),
        new(10200203, HairBundle, () => BoysHair.Curls(HairColours.Of(0xC9822E, 0xF0B24C, 0xFFE2A0))),
        new(10200204, HairBundle, () => BoysHair.Spikes(HairColours.Of(0xA82E3C, 0xE8503E, 0xFFB45C))),
        new(10200301, HairBundle, () => BoysHair.Wolf(HairColours.Of(0x20265E, 0x3A5FD0, 0x6FF0F2, 0xFFD65A))),
        new(20200275, BasicBundle, () => GirlsHair.Ponytail(HairColours.Of(0xF0457F, 0xFF6D9C, 0xFFC15E))),
        new(20200201, HairBundle, () => GirlsHair.Waves(HairColours.Of(0x6A3B2A, 0xA0623E, 0xE8A868, 0xFF5F8F))),
        new(20200202, HairBundle, () => GirlsHair.TwinTails(HairColours.Of(0x3552B8, 0x5B86F0, 0x9CF0F4, 0xFF5FA8))),
        new(20200203, HairBundle, () => GirlsHair.Bob(HairColours.Of(0x2B2545, 0x43396B, 0x7460B0))),
        new(20200204, HairBundle, () => GirlsHair.Buns(HairColours.Of(0xE39A2C, 0xFFC850, 0xFFE9A0, 0xFF5F8F))),
        new(20200301, HairBundle, () => GirlsHair.HalfUp(HairColours.Of(0x8E6BE8, 0xC99BFA, 0xFFB8E4, 0xFFE066))),
    ];

    /// <summary>
    /// Apart from TrackJacket and SailorBlouse, each cut is sewn once for boy and once for girl, so
    /// a change to one of those classes alters two rows. Whole division finds the slot: 20310040 /
    /// 100,000 is 203, which leaves 3 and so "j", just as 10300040 does; the digits after the third
    /// don't count. StarlightJacket for boy has the same dyes as the Slacks in row 10400101,
    /// written out in both places, so a matching pair has to be recoloured twice.
    /// </summary>
    private static readonly Wearable[] jackets =
    [
        new(10300040, BasicBundle, () => TrackJacket.Sew(boy, Dyes.Of(0x343A74, 0x23264F, 0x3FE3F4, 0xFFFFFF, 0.7f)).Pieces),
        new(10300031, TopBundle, () => Tee.Sew(boy, Dyes.Of(0xFFFFFF, 0x3A7BF0, 0xFF6A3D, 0xFFFFFF), Emblems.Bolt).Pieces),
        new(10300101, TopBundle, () => StarlightJacket.Sew(boy, Dyes.Of(0x2B2F86, 0x7A3FC8, 0xFFE27A, 0xF2F0FF, 0.4f)).Pieces),
        new(10300201, TopBundle, () => DenimJacket.Sew(boy, Dyes.Of(0x4E7AC0, 0x2F5590, 0xD8404C, 0xFFFFFF)).Pieces),
        new(10300202, TopBundle, () => Hoodie.Sew(boy, Dyes.Of(0xFFC93F, 0x3A2E6E, 0xFFFFFF, 0xFFF8E8)).Pieces),
        new(10300203, TopBundle, () => PufferVest.Sew(boy, Dyes.Of(0xF2643C, 0x34305E, 0xFFD873, 0xFFFFFF)).Pieces),
        new(10300301, TopBundle, () => StageJacket.Sew(boy, Dyes.Of(0x27306E, 0xF4F2FF, 0xFFC64D, 0xF6F0FF)).Pieces),
        new(20310040, BasicBundle, () => Hoodie.Sew(girl, Dyes.Of(0xFFF6EE, 0xF5467E, 0xFFC845, 0xFFFFFF)).Pieces),
        new(20300062, TopBundle, () => Tee.Sew(girl, Dyes.Of(0xFFFFFF, 0xFF8FC0, 0x8A5CF0, 0xFFFFFF), Emblems.Heart).Pieces),
        new(20300101, TopBundle, () => StarlightJacket.Sew(girl, Dyes.Of(0x5B4FD0, 0xE06AC8, 0xFFE27A, 0xFFF4FB, 0.4f)).Pieces),
        new(20300201, TopBundle, () => DenimJacket.Sew(girl, Dyes.Of(0x8FBDF0, 0x5F8FD0, 0xFF7FA8, 0xFFFFFF)).Pieces),
        new(20300202, TopBundle, () => SailorBlouse.Sew(girl, Dyes.Of(0xFFFFFF, 0x2E3F8E, 0xF5467E, 0xFFFFFF)).Pieces),
        new(20300203, TopBundle, () => PufferVest.Sew(girl, Dyes.Of(0x8FE0C8, 0xF08FB8, 0xFFF0A0, 0xFFFFFF)).Pieces),
        new(20300301, TopBundle, () => StageJacket.Sew(girl, Dyes.Of(0xFFF6FA, 0xF5568E, 0xFFC64D, 0xFFD9E8)).Pieces),
    ];

    /// <summary>Trousers, shorts and skirts.</summary>
    private static readonly Wearable[] trousers =
    [
        new(10400040, BasicBundle, () => Joggers.Sew(boy, Dyes.Of(0x5F76D2, 0x3B479C, 0x3FE3F4, 0x7F92E6)).Pieces),
        new(10400101, BottomBundle, () => Slacks.Sew(boy, Dyes.Of(0x2B2F86, 0x7A3FC8, 0xFFE27A, 0xF2F0FF, 0.4f), hasStars: true).Pieces),
        new(10400201, BottomBundle, () => Jeans.Sew(boy, Dyes.Of(0x3C5FA8, 0x2A3F74, 0xF0B070, 0xA9C4EC)).Pieces),
        new(10400202, BottomBundle, () => Shorts.Sew(boy, Dyes.Of(0x3A355F, 0x26223F, 0xFF6A3D, 0xFFFFFF)).Pieces),
        new(10400203, BottomBundle, () => Slacks.Sew(boy, Dyes.Of(0xE9E2D4, 0x8A7460, 0xC9A87A, 0xFFFFFF)).Pieces),
        new(10400301, BottomBundle, () => Leathers.Sew(boy, Dyes.Of(0x2B2845, 0xFFC64D, 0xFFC64D, 0xA9A4E0, 0.25f)).Pieces) { Turn = 45 },
        new(20410040, BasicBundle, () => PleatedSkirt.Sew(girl, Dyes.Of(0x4A4FC0, 0x2A2A78, 0x45DDF0, 0x33348A)).Pieces),
        new(20400101, BottomBundle, () => RuffledSkirt.Sew(girl, Dyes.Of(0x5B4FD0, 0xA05AD0, 0xFFE27A, 0xF0A0DC, 0.3f), hasStars: true).Pieces),
        new(20400201, BottomBundle, () => Jeans.Sew(girl, Dyes.Of(0x7FA8E4, 0x5478B8, 0xFFE0B0, 0xDCE9FF)).Pieces),
        new(20400202, BottomBundle, () => Shorts.Sew(girl, Dyes.Of(0xFF8FB4, 0xD85F92, 0xFFFFFF, 0xFFF0A0)).Pieces),
        new(20400203, BottomBundle, () => Joggers.Sew(girl, Dyes.Of(0x9FD9C4, 0x5FA08E, 0xFFF0A0, 0xFFFFFF)).Pieces),
        new(20400301, BottomBundle, () => RuffledSkirt.Sew(girl, Dyes.Of(0xFFF6FA, 0xFF9CC4, 0xFFC64D, 0xF5568E, 0.25f)).Pieces),
    ];

    /// <summary>
    /// Unlike the clothes, shoes take no physique: the same makers serve rows that start with 1 and
    /// with 2, and only the arguments differ. HighTops alone stands behind four rows, two of each,
    /// so a change to its shape shows in all four. Row 10510113 still lands in slot "s", since
    /// 10510113 / 100,000 is 105 and leaves 5. Some Boots rows pass a second number and row
    /// 10500203 leaves it to the default.
    /// </summary>
    private static readonly Wearable[] footwear =
    [
        new(10510113, BasicBundle, () => HighTops.Make(Dyes.Of(0x2F8DF2, 0xFFFFFF, 0x3FE3F4, 0xFFFFFF)).Pieces),
        new(10500201, ShoeBundle, () => HighTops.Make(Dyes.Of(0xE8404C, 0xFFFFFF, 0x2A2A3E, 0xFFFFFF)).Pieces),
        new(10500202, ShoeBundle, () => Runners.Make(Dyes.Of(0xFFFFFF, 0xF0ECFF, 0xFF6A3D, 0x3A7BF0)).Pieces),
        new(10500203, ShoeBundle, () => Boots.Make(Dyes.Of(0x5A4032, 0x2A2440, 0xC9824E, 0xFFE0B0)).Pieces),
        new(10500301, ShoeBundle, () => Boots.Make(Dyes.Of(0x2B2845, 0xFFC64D, 0xFFC64D, 0xFFFFFF), 0.025f).Pieces),
        new(20500011, BasicBundle, () => HighTops.Make(Dyes.Of(0xF5467E, 0xFFFFFF, 0x45DDF0, 0xFFD65A)).Pieces),
        new(20500201, ShoeBundle, () => HighTops.Make(Dyes.Of(0xFFFFFF, 0xFFFFFF, 0xB58CF5, 0xFF8FC0)).Pieces),
        new(20500202, ShoeBundle, () => Loafers.Make(Dyes.Of(0x4A2A3E, 0x2E1A28, 0xFFC64D, 0xFFFFFF)).Pieces),
        new(20500203, ShoeBundle, () => Boots.Make(Dyes.Of(0xFF9CC4, 0xFFFFFF, 0xF5467E, 0xFFFFFF), 0.030f).Pieces),
        new(20500301, ShoeBundle, () => Boots.Make(Dyes.Of(0xFFF6FA, 0xFFC64D, 0xFFC64D, 0xF5568E), 0.035f).Pieces),
    ];

    /// <summary>For everybody, each on its own socket.</summary>
    private static readonly Wearable[] accessories =
    [
        new(30600001, ExtraBundle, () => HeadAccessories.StarBand(Dyes.Of(0xFFE04A, 0x8A5CF0, 0xFFFFFF, 0xFFFFFF))) { Socket = Back },
        new(30600002, ExtraBundle, () => HeadAccessories.CatEars(Dyes.Of(0x3A3358, 0xFF9CC4, 0xFFFFFF, 0xFFFFFF))) { Socket = Back },
        new(30600003, ExtraBundle, () => HeadAccessories.Bow(Dyes.Of(0xF5467E, 0xC42A66, 0xFFFFFF, 0xFFFFFF))) { Socket = Back },
        new(30600301, ExtraBundle, () => HeadAccessories.Crown(Dyes.Of(0xFFC94A, 0xF5467E, 0xFFFFFF, 0xFFF6D0))) { Socket = Back },
        new(30700001, ExtraBundle, () => Glasses.Visor(Dyes.Of(0x3A2E86, 0xA04AD8, 0x4FF0FF, 0xFFFFFF))) { Socket = Front },
        new(30700002, ExtraBundle, () => Glasses.Round(Dyes.Of(0xE8B04A, 0xE8B04A, 0xFFFFFF, 0xFFFFFF))) { Socket = Front },
        new(30700003, ExtraBundle, () => Glasses.Hearts(Dyes.Of(0xFFFFFF, 0xFFFFFF, 0xFF6FA8, 0xFFFFFF))) { Socket = Front },
        new(30800001, ExtraBundle, () => HandAccessories.Gloves(Dyes.Of(0xFFFFFF, 0xD9D2F5, 0xFFC64D, 0xFFFFFF, 0.2f))),
        new(30800002, ExtraBundle, () => HandAccessories.Gloves(Dyes.Of(0x2E2848, 0x4A4270, 0x4FE8F5, 0xFFFFFF, 0.6f))),
        new(30900001, ExtraBundle, () => [.. HandAccessories.Microphone(Dyes.Of(0xF5467E, 0x8A84B8, 0xFFE27A, 0xF4F2FF, 0.3f)).Select(piece => piece.Mirrored(piece.Name))]) { Socket = Right },
        new(30900002, ExtraBundle, () => HandAccessories.LightStick(Dyes.Of(0xFFFFFF, 0xFF5FA0, 0x8A5CF0, 0xFFFFFF, 0.3f))) { Socket = Left },
        new(31000000, BasicBundle, () => []) { Sock = static () => Socks.Striped(new(0xFFFFFAFF), new(0xFF45DDF0)) },
        new(31000001, ExtraBundle, () => []) { Sock = static () => Socks.Rainbow(new(0xFFF5467E), new(0xFFFFFFFF)) },
        new(31000002, ExtraBundle, () => []) { Sock = static () => Socks.Starry(new(0xFF3A3A86), new(0xFFFFE27A)) },
        new(31000003, ExtraBundle, () => []) { Sock = static () => Socks.Rainbow(new(0xFFFF7FA8), new(0xFFFFC46A), new(0xFFFFF08A), new(0xFF8FE8B0), new(0xFF7FC8FF), new(0xFFB79CFF)) },
        new(31100001, ExtraBundle, () => Wings.Light(new(0xFFFFF6C8), new(0xFF6FE6FF))) { Socket = Wing },
        new(31100002, ExtraBundle, () => Wings.Angel(new(0xFFF6F2FF), new(0xFFC9BCEB), new(0xFF5A4A86))) { Socket = Wing },
        new(31100003, ExtraBundle, () => Wings.Butterfly(new(0xFFFFE0F4), new(0xFFC05AE8), new(0xFF4A2478))) { Socket = Wing },
        new(31200001, ExtraBundle, () => Sparks.Trail(static (x, y, size) => Shapes.Star(x, y, size, size * 0.42f, rounding: 3), new(0xFFFFD94A), new(0xFF7FE8FF))) { Socket = Feet },
        new(31200002, ExtraBundle, () => Sparks.Trail(Shapes.Heart, new(0xFFFF6FA8), new(0xFFFFA0D8))) { Socket = Feet },
        new(31300001, ExtraBundle, () => Sparks.Around(Shapes.Note, new(0xFFFF7FC0), new(0xFF7FE0FF), new(0xFFFFE07A))) { Socket = Feet },
        new(31300002, ExtraBundle, () => Sparks.Around(Shapes.Heart, new(0xFFFF6FA8), new(0xFFFFB0DC))) { Socket = Feet },
    ];

    /// <summary>Sets that cover several slots. The first two are worn when a part is missing.</summary>
    private static readonly Wearable[] costumes =
    [
        new(12099999, BasicBundle, () => Costumes.Practice(boy, BoysHair.Tousled, 0x8A93C9, 0x5A639E)),
        new(22099999, BasicBundle, () => Costumes.Practice(girl, GirlsHair.Ponytail, 0xC98BB8, 0x8E5790)),
        new(12000001, SetBundle, () => Hanbok.Sew(boy, Dyes.Of(0xB9E0F2, 0x4A6FB0, 0xE8566E, 0xFFFFFF))),
        new(22000001, SetBundle, () => Hanbok.Sew(girl, Dyes.Of(0xFFE9A8, 0xF58CB0, 0xD8345E, 0xFFFFFF))),
        new(12000002, SetBundle, () => Costumes.Fox(boy)),
        new(22000002, SetBundle, () => Costumes.Bunny(girl)),
        new(12000003, SetBundle, () => Onesie.Sew(boy, Dyes.Of(0xA8714C, 0xF7DDB8, 0xE8A088, 0xFFFFFF), HairColours.Of(0x2B2545, 0x43396B, 0x7460B0), Hoods.Bear, Emblems.Star)),
        new(22000003, SetBundle, () => Onesie.Sew(girl, Dyes.Of(0xFFD9E6, 0xFFFFFF, 0xFF9CB8, 0xFFFFFF), HairColours.Of(0xE39A2C, 0xFFC850, 0xFFE9A0), Hoods.Rabbit, Emblems.Heart)),
        new(12000301, SetBundle, () => Costumes.NeonStar(boy)),
        new(22000301, SetBundle, () => Costumes.GalaxyStar(girl)),
    ];

    /// <summary>
    /// This has to stay below the arrays. Static initialisers run from top to bottom, and the
    /// spreads read the arrays at once, so an array declared further down would still be null and
    /// the class would fail to load. Looks.All is read at the same moment. The list is put together
    /// once, in the order written here, and the same Wearable objects are handed out each time, so
    /// their finished meshes are shared by all who read them.
    /// </summary>
    public static IReadOnlyList<Wearable> All { get; } = [.. visages, .. hairdos, .. jackets, .. trousers, .. footwear, .. accessories, .. costumes, .. Looks.All];
}
