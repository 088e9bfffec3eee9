/*
 * Turns codes for clothing slots and for ways to get parts into text keys and animation triggers.
 * Two fixed tables drive it: one is indexed by the tens of a number, the other is keyed by slot
 * and also searched backwards, from trigger to body part. Only the names go through the language
 * table.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

// The names of places on the body and of the ways to get parts, and the gestures that show a part off.
public sealed partial class AvatarDataTable
{
    /// <summary>
    /// The position is the number from the parts table divided by ten, so the order must not
    /// change. For example, 25 gives index 2, the event town. Numbers 0 to 9 land on the blank
    /// first entry and 120 or more fall past the end; both give an empty text.
    /// </summary>
    private static readonly string[] obtainAreas =
    [
        "", "SYS_TEXT_SUPPORT_PACK", "SYS_TEXT_EVENT_TOWN", "SYS_TEXT_MISSION_QUEST", "SYS_TEXT_SPECIAL_MISSION", "SYS_TEXT_ADVANCE_RESERVATION_REWARD",
        "SYS_TEXT_BLACK_MARKET", "SYS_TEXT_PACKAGE_BUY", "SYS_TEXT_RANKING_COIN_SHOP", "SYS_TEXT_NPC_BOOTY_COSTUME", "SYS_TEXT_FP_BENEFIT_REWARD",
        "SYS_TEXT_ATTENDANCE_REWARD",
    ];

    /// <summary>
    /// Name is the end of a text key and can differ from the enum's name: PANTS uses "PANT", and
    /// ACC_HTAIL uses "ACC_HAND_TAIL". Triggers must stay unique, because the search from trigger
    /// to body part stops at the first match.
    /// </summary>
    private static readonly Dictionary<EAVATAR_PARTS, (string Trigger, EAnimationParts Shown, string Name)> places = new()
    {
        [EAVATAR_PARTS.FACE] = ("clothes_face", EAnimationParts.Hair, "FACE"),
        [EAVATAR_PARTS.HAIR] = ("clothes_hair", EAnimationParts.Hair, "HAIR"),
        [EAVATAR_PARTS.JACKET] = ("clothes_jacket", EAnimationParts.Top, "JACKET"),
        [EAVATAR_PARTS.PANTS] = ("clothes_pants", EAnimationParts.Bottom, "PANT"),
        [EAVATAR_PARTS.SHOES] = ("clothes_shose", EAnimationParts.Shose, "SHOES"),
        [EAVATAR_PARTS.ACC_HAIR] = ("clothes_hairAcc", EAnimationParts.Hair, "ACC_HAIR"),
        [EAVATAR_PARTS.ACC_GLASS] = ("clothes_faceAcc", EAnimationParts.Hair, "ACC_GLASS"),
        [EAVATAR_PARTS.ACC_GLOVE] = ("clothes_glove", EAnimationParts.Hand, "ACC_GLOVE"),
        [EAVATAR_PARTS.ACC_HAND] = ("clothes_handsAcc", EAnimationParts.Hand, "ACC_HAND"),
        [EAVATAR_PARTS.ACC_SOCKS] = ("clothes_hosiery", EAnimationParts.Shose, "ACC_SOCKS"),
        [EAVATAR_PARTS.ACC_WING] = ("clothes_backAcc", EAnimationParts.Back, "ACC_WING"),
        [EAVATAR_PARTS.ACC_HTAIL] = ("clothes_htail", EAnimationParts.Hand, "ACC_HAND_TAIL"),
        [EAVATAR_PARTS.ACC_AMBIENT] = ("clothes_ambient", EAnimationParts.Hair, "ACC_AMBIENT"),
        [EAVATAR_PARTS.SET] = ("clothes_set", EAnimationParts.Bottom, "SET"),
    };

    /// <summary>The name of a way to get a part, by its number in the table. Ten numbers share a name.</summary>
    public static string GetObtainAreaToLanguage(int _path_idx) =>
        _path_idx / 10 is > 0 and var area && area < obtainAreas.Length ? LanguageDataTable.GetSystemLanguage(obtainAreas[area]) : "";

    public static string GetPartsName(EAVATAR_PARTS _parts) =>
        LanguageDataTable.GetSystemLanguage(places.TryGetValue(_parts, out var place) ? "SYS_TEXT_AVATAR_PARTS_" + place.Name : "");

    /// <summary>
    /// A slot without an entry, such as ALL, yields a default tuple whose Trigger is null, hence
    /// the fallback to an empty string.
    /// </summary>
    public static string PartsToAnimationTrigger(EAVATAR_PARTS _parts_type) => places.GetValueOrDefault(_parts_type).Trigger ?? "";

    /// <summary>The gesture that shows off a random place on the body.</summary>
    public static string GetRandomAnimationTrigger() => places.Values.ElementAt(World.Current.LooksRandom.Next(places.Count)).Trigger;

    /// <summary>
    /// The comparison is exact, including case, so a trigger that no slot uses gives Empty.
    /// </summary>
    public static EAnimationParts AnimationTriggerToAnimParts(string _Trigger)
    {
        foreach (var place in places.Values)
        {
            if (place.Trigger == _Trigger)
                return place.Shown;
        }
        return EAnimationParts.Empty;
    }
}
