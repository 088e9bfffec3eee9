/*
 * Packs type, colour and variant into one number, which BlockIds takes apart with shifts and
 * masks. HCross1, 0x2131001, gives type 0x213 (BombHori), colour 1 and, through group 0x200, the
 * main layer. The upper part of a value has to equal an EBlockType member, since the cast there
 * checks nothing.
 */
namespace GameLib.Puzzle;

/// <summary>
/// The exact block: its type shifted left by 16, its colour by 12, and a variant that counts from 1. Levels store
/// these numbers.
/// </summary>
public enum EBlockProductID
{
    /// <summary>
    /// All three shift down to type 0, Dummy, so only the full id tells them apart; their layer is
    /// the main one.
    /// </summary>
    Dummy = 0x1, PlaceHolder = 0x2, Child = 0x3,
    Norm1 = 0x1111001, Norm2 = 0x1112002, Norm3 = 0x1113003,
    Norm4 = 0x1114004, Norm5 = 0x1115005, Norm6 = 0x1116006,
    Square1 = 0x2111001, Square2 = 0x2112002, Square3 = 0x2113003,
    Square4 = 0x2114004, Square5 = 0x2115005, Square6 = 0x2116006,
    FiveMatch1 = 0x2121001, FiveMatch2 = 0x2122002, FiveMatch3 = 0x2123003,
    FiveMatch4 = 0x2124004, FiveMatch5 = 0x2125005, FiveMatch6 = 0x2126006,
    HCross1 = 0x2131001, HCross2 = 0x2132002, HCross3 = 0x2133003,
    HCross4 = 0x2134004, HCross5 = 0x2135005, HCross6 = 0x2136006,
    VCross1 = 0x2141001, VCross2 = 0x2142002, VCross3 = 0x2143003,
    VCross4 = 0x2144004, VCross5 = 0x2145005, VCross6 = 0x2146006,
    Rainbow = 0x3010001,
    Box1 = 0x4010001, Box2 = 0x4010002, Box3 = 0x4010003,
    Box4 = 0x4010004,
    ButtonPot1 = 0x4020001, ButtonPot2 = 0x4020002,
    Balloon1x1 = 0x4030001, Balloon1x2 = 0x4030002, Balloon1x3 = 0x4030003,
    Balloon1x4 = 0x4030004,
    /// <summary>
    /// The variant counts in the second hex digit here, 0x10 to 0x40, and the type stays 0x403 as
    /// in the row before.
    /// </summary>
    Balloon2x1 = 0x4030010, Balloon2x2 = 0x4030020, Balloon2x3 = 0x4030030,
    Balloon2x4 = 0x4030040,
    Dripper = 0x4040001,
    Giftbox = 0x4050001,
    BrokenGiftbox = 0x4060001,
    Impediment1 = 0x4070001, Impediment2 = 0x4070002,
    Macaron1 = 0x11010001, Macaron2 = 0x11010002, Macaron3 = 0x11010003,
    PopStar1 = 0x11020001, PopStar2 = 0x11020002, PopStar3 = 0x11020003,
    Power1 = 0x11030001, Power2 = 0x11030002,
    Chain1 = 0x12010001, Chain2 = 0x12010002, Chain3 = 0x12010003,
    Glass1 = 0x13010001, Glass2 = 0x13010002, Glass3 = 0x13010003,
    Glass4 = 0x13010004,
    Trophy1 = 0x14010001, Trophy2 = 0x14010002,
    Juicy1 = 0x15010001,
    HalfCapsule1 = 0x21111001, HalfCapsule2 = 0x21112002, HalfCapsule3 = 0x21113003,
    HalfCapsule4 = 0x21114004, HalfCapsule5 = 0x21115005, HalfCapsule6 = 0x21116006,
    WholeCapsule1 = 0x21121001, WholeCapsule2 = 0x21122002, WholeCapsule3 = 0x21123003,
    WholeCapsule4 = 0x21124004, WholeCapsule5 = 0x21125005, WholeCapsule6 = 0x21126006,
    UnlitStage = 0x22010001,
    /// <summary>
    /// Shifts down to -1, which is EBlockType.None; its colour bits read 15, which is no colour of
    /// EMatchType.
    /// </summary>
    None = -1,
}
