using GameLib.Wire;

namespace GameLib.Foundation;

public sealed partial class AvatarDataTable : DataTable<AvatarDataTable>, IDataTable<AvatarDataTable>
{
    public const string Name = "avatar";

    /// <summary>The clothes of an avatar whose record names unknown parts.</summary>
    public const int MALE_CLOTHES_ID_WHEN_NO_BUNDLE = 12099999, FEMALE_CLOTHES_ID_WHEN_NO_BUNDLE = 22099999;

    private const int SexStep = GameConfiguration.PARTS_ID_GENDER_DIGITS, AreaStep = GameConfiguration.PARTS_ID_AREA_DIGITS;

    private Dictionary<int, SAvatarParts> tableAvatarDic = [];

    public List<SAvatarParts> tableAvatar = [];

    public static AvatarDataTable? Load() => ResourcesLoader.LoadTable<AvatarDataTable>(Name);

    /// <summary>The default record when the id is unknown.</summary>
    public static SAvatarParts GetAvatarParts(int _parts_id) => instance.tableAvatarDic.GetValueOrDefault(_parts_id);

    /// <summary>Unknown ids are left out. The result has the table's order and keeps duplicates.</summary>
    public static List<SAvatarParts> GetAvatarParts(List<int> _parts_ids) =>
        [.. instance.tableAvatar.SelectMany(row => Enumerable.Repeat(row, _parts_ids.Count(id => id == row.partsID)))];

    public static int GetAvatarPartsGrade(int _parts_id) => GetAvatarParts(_parts_id).dGrade;

    public static string GetPartsAssetIDFromPartsID(int _parts_id) => GetAvatarParts(_parts_id).assetID;

    public static string GetPartsAssetIDFromPrefabName(string _prefab_name) =>
        instance.tableAvatar.Find(row => row.partsName.Equals(_prefab_name, StringComparison.OrdinalIgnoreCase)).assetID;

    public static EAVATAR_PARTS ConvertPartsIDToAreaEnum(int _parts_id) => EEnumsAvatar.GetEnum(GetAvatarParts(_parts_id).parts);

    /// <summary>
    /// The two digits of an id that tell where the part is worn. They are precise enough for sorting; for anything else use the part's row
    /// in the table.
    /// </summary>
    public static int ConvertPartsIDToAreaIdx(int _parts_id)
    {
        if (_parts_id == 0) return 0;
        var sex = _parts_id > 3 * SexStep ? 3 : _parts_id > 2 * SexStep ? 2 : 1;
        return (_parts_id - sex * SexStep) / AreaStep;
    }

    public static EAVATAR_GENDER ConvertPartsIDToGender(int _parts_id) =>
        _parts_id == 0 ? EAVATAR_GENDER.NEUTER : (EAVATAR_GENDER)(_parts_id / SexStep - 1);

    /// <summary>The default part of a slot; 0 when the slot may stay empty.</summary>
    public static int GetDefaultParts(bool _is_male, EAVATAR_PARTS _parts) => GetDefaultParts(_is_male ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE, _parts);

    /// <inheritdoc cref="GetDefaultParts(bool, EAVATAR_PARTS)"/>
    public static int GetDefaultParts(EAVATAR_GENDER _gender, EAVATAR_PARTS _parts) => (_gender, _parts) switch
    {
        (EAVATAR_GENDER.MALE, EAVATAR_PARTS.FACE) => 10100059,
        (EAVATAR_GENDER.MALE, EAVATAR_PARTS.HAIR) => 10200060,
        (EAVATAR_GENDER.MALE, EAVATAR_PARTS.JACKET) => 10300040,
        (EAVATAR_GENDER.MALE, EAVATAR_PARTS.PANTS) => 10400040,
        (EAVATAR_GENDER.MALE, EAVATAR_PARTS.SHOES) => 10510113,
        (EAVATAR_GENDER.FEMALE, EAVATAR_PARTS.FACE) => 20100060,
        (EAVATAR_GENDER.FEMALE, EAVATAR_PARTS.HAIR) => 20200275,
        (EAVATAR_GENDER.FEMALE, EAVATAR_PARTS.JACKET) => 20310040,
        (EAVATAR_GENDER.FEMALE, EAVATAR_PARTS.PANTS) => 20410040,
        (EAVATAR_GENDER.FEMALE, EAVATAR_PARTS.SHOES) => 20500011,
        _ => 0,
    };

    /// <summary>The slots that a set covers, in this order: face, hair, jacket, trousers, shoes, gloves.</summary>
    public static bool[] GetSetConnectParts(int _parts_id)
    {
        var set = GetAvatarParts(_parts_id);
        return [set.isFace, set.isHair, set.isJacket, set.isPants, set.isShoes, set.isGlove];
    }

    public static bool IsSetConnectParts(EAVATAR_PARTS _parts, int _set_id)
    {
        var set = GetAvatarParts(_set_id);
        return _parts switch
        {
            EAVATAR_PARTS.FACE => set.isFace,
            EAVATAR_PARTS.HAIR => set.isHair,
            EAVATAR_PARTS.JACKET => set.isJacket,
            EAVATAR_PARTS.PANTS => set.isPants,
            EAVATAR_PARTS.SHOES => set.isShoes,
            EAVATAR_PARTS.ACC_GLOVE => set.isGlove,
            _ => false,
        };
    }

    protected override void Index() => tableAvatarDic = tableAvatar.By(static row => row.partsID);
}
