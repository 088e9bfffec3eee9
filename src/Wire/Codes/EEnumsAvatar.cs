/*
 * Translates between the letters of tables and the enums for places and motions. Each kind has a
 * dictionary from letter to enum and a second one derived from it for the way back, and the Get
 * methods look up in these with a fallback instead of failing. GetOccupySlot picks the text that
 * lists a part's places and lets GetPartsTypesByTags split it into letters.
 */
namespace GameLib.Wire;

/// <summary>The letters by which tables and records name what an avatar wears and does.</summary>
public static class EEnumsAvatar
{
    public const string FACE = "f", HAIR = "h", JACKET = "j", PANTS = "p", SHOES = "s";
    public const string ACC_SOCKS = "c", ACC_HAIR = "r", ACC_GLASS = "u", ACC_GLOVE = "g", ACC_HAND = "n", ACC_WING = "w", ACC_HTAIL = "i", ACC_AMBIENT = "a";
    public const string SET = "t";
    public const string DANCE_X = "x", DANCE_Y = "y", DANCE_Z = "z", EMOTION = "v";

    public static readonly IReadOnlyDictionary<string, EAVATAR_PARTS> enumParts = new Dictionary<string, EAVATAR_PARTS>
    {
        [FACE] = EAVATAR_PARTS.FACE,
        [HAIR] = EAVATAR_PARTS.HAIR,
        [JACKET] = EAVATAR_PARTS.JACKET,
        [PANTS] = EAVATAR_PARTS.PANTS,
        [SHOES] = EAVATAR_PARTS.SHOES,
        [ACC_SOCKS] = EAVATAR_PARTS.ACC_SOCKS,
        [ACC_HAIR] = EAVATAR_PARTS.ACC_HAIR,
        [ACC_GLASS] = EAVATAR_PARTS.ACC_GLASS,
        [ACC_GLOVE] = EAVATAR_PARTS.ACC_GLOVE,
        [ACC_HAND] = EAVATAR_PARTS.ACC_HAND,
        [ACC_WING] = EAVATAR_PARTS.ACC_WING,
        [ACC_HTAIL] = EAVATAR_PARTS.ACC_HTAIL,
        [ACC_AMBIENT] = EAVATAR_PARTS.ACC_AMBIENT,
        [SET] = EAVATAR_PARTS.SET,
    };

    /// <summary>
    /// Inverts enumParts, so it has to be declared after it: static fields are initialised in the
    /// order of the text. Two letters for one place would make ToDictionary throw.
    /// </summary>
    public static readonly IReadOnlyDictionary<EAVATAR_PARTS, string> tagParts = enumParts.ToDictionary(static pair => pair.Value, static pair => pair.Key);

    /// <summary>
    /// Holds one letter for each motion, since tagMotion inverts it and a second letter for DANCE
    /// would be a duplicate key there.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, EAVATAR_MOTION> enumMotion =
        new Dictionary<string, EAVATAR_MOTION> { [DANCE_X] = EAVATAR_MOTION.DANCE, [EMOTION] = EAVATAR_MOTION.EMOTION };

    public static readonly IReadOnlyDictionary<EAVATAR_MOTION, string> tagMotion = enumMotion.ToDictionary(static pair => pair.Value, static pair => pair.Key);

    /// <summary>
    /// Null and unknown letters give FACE.
    /// </summary>
    public static EAVATAR_PARTS GetEnum(string? pTag) => enumParts.GetValueOrDefault(pTag ?? "", EAVATAR_PARTS.FACE);

    /// <summary>
    /// A place without a letter, such as ALL, gives "f".
    /// </summary>
    public static string GetTag(EAVATAR_PARTS pEnums) => tagParts.GetValueOrDefault(pEnums, FACE);

    public static EAVATAR_MOTION GetMotionEnum(string? _tag) => enumMotion.GetValueOrDefault(_tag ?? "", EAVATAR_MOTION.EMOTION);

    public static string GetMotionTag(EAVATAR_MOTION _enum) => tagMotion.GetValueOrDefault(_enum, EMOTION);

    /// <summary>
    /// SET has to come before the comparison, because 788 is greater than SHOES and would otherwise
    /// become "acc_t". HAIR gives "cloth_h" and ACC_SOCKS "acc_c"; FACE, ALL and unknown numbers
    /// end up as "face".
    /// </summary>
    public static string GetPath(EAVATAR_PARTS pEnums) => pEnums switch
    {
        EAVATAR_PARTS.SET => "cloth_set",
        EAVATAR_PARTS.HAIR or EAVATAR_PARTS.JACKET or EAVATAR_PARTS.PANTS or EAVATAR_PARTS.SHOES => "cloth_" + GetTag(pEnums),
        > EAVATAR_PARTS.SHOES when tagParts.ContainsKey(pEnums) => "acc_" + GetTag(pEnums),
        _ => "face",
    };

    /// <summary>The places named by the letters of a text, in its order; unknown characters are ignored.</summary>
    public static List<EAVATAR_PARTS> GetPartsTypesByTags(string? _tags)
    {
        var found = new List<EAVATAR_PARTS>();
        foreach (var letter in _tags ?? "")
        {
            // Repeated letters are kept and case counts: "hjh" gives HAIR, JACKET, HAIR, while "H"
            // gives nothing.
            if (enumParts.TryGetValue(letter.ToString(), out var part))
                found.Add(part);
        }
        return found;
    }

    /// <summary>The places that a part covers.</summary>
    public static List<EAVATAR_PARTS> GetOccupySlot(SAvatarParts _parts_prop) =>
        GetPartsTypesByTags(_parts_prop.parts == SET ? _parts_prop.set_parts : _parts_prop.parts);
}
