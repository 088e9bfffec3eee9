/*
 * Turns reward kinds, puzzle items and puzzle worlds into the icons, texts and enum values that
 * other code works with. The reward methods come in overload families: those that take an SObtain
 * or an int code only unpack or cast it, and the decisions are made in the overload that takes an
 * EPresentType. Where both are possible, icons and names are sought by the reward's kind first and
 * by its value, as an item id, second. The two dictionaries don't change once filled, and texts
 * and icons are fetched anew on each call.
 */
using System.Globalization;
using GameLib.Wire;

namespace GameLib.Foundation;

public static class EnumHelper
{
    /// <summary>
    /// Holds keys of the system texts, not the texts themselves, so a reloaded language table takes
    /// effect at once. A kind that is absent here, such as PARTS, MOTION or BLUE_PRINT, has no name
    /// of its own, which sends the lookup on to the item's name. Adding such a kind would hide the
    /// names of its items.
    /// </summary>
    private static readonly Dictionary<EPresentType, string> names = new()
    {
        [EPresentType.DEN] = "SYS_TEXT_DEN",
        [EPresentType.RUBY] = "SYS_TEXT_RUBY",
        [EPresentType.HEART] = "SYS_TEXT_HEART",
        [EPresentType.HEART_FREE] = "SYS_TEXT_HEART_FREE",
        [EPresentType.EXP] = "SYS_TEXT_EXP",
        [EPresentType.EVENT_TICKET] = "SYS_TEXT_EVENT_TICKET",
        [EPresentType.RANKOIN] = "SYS_TEXT_RANK_COIN",
        [EPresentType.FASHION_POINT] = "SYS_TEXT_FASHION_POINT",
        [EPresentType.PARTS_EXCHANGE_VOUCHER] = "SYS_TEXT_PARTS_EXCHANGE_VOUCHER",
        [EPresentType.FABRIC_RED] = "SYS_TEXT_FABRIC_RED",
        [EPresentType.FABRIC_BLUE] = "SYS_TEXT_FABRIC_BLUE",
        [EPresentType.FABRIC_GREEN] = "SYS_TEXT_FABRIC_GREEN",
        [EPresentType.PARTS_REQUISITION] = "SYS_TEXT_PART_REQUISITION",
        [EPresentType.INSTANT_COMPLETE] = "SYS_TEXT_INSTANT_COMPLETE",
        [EPresentType.TOY_HAMMER] = "SYS_TEXT_TOY_HAMMER",
        [EPresentType.YOYO] = "SYS_TEXT_YOYO",
        [EPresentType.GLOVE] = "SYS_TEXT_GLOVE",
        [EPresentType.VIP_FREE_PATH] = "SYS_TEXT_VIP_FREE_PATH",
        [EPresentType.FRIEND_GIFT_BOX] = "SYS_TEXT_FRIEND_GIFT_BOX",
        [EPresentType.SUPPORT_PACK] = "SYS_TEXT_SUPPORT_PACK_TICKET",
        [EPresentType.STYLE_PACK] = "SYS_TEXT_STYLE_PACK_TICKET",
        [EPresentType.RANDOM_BLUEPRINT] = "SYS_TEXT_RANDOM_BLUE_PRINT",
        [EPresentType.RANDOM_FABRIC] = "SYS_TEXT_RANDOM_FABRIC",
        [EPresentType.RANDOM_FACE] = "SYS_TEXT_RANDOM_FACE",
        [EPresentType.NICK_NAME_CHANGE] = "SYS_TEXT_NICK_NAME_CHANGE_VOUCHER",
        [EPresentType.SKIN_COLOR_CHANGE] = "SYS_TEXT_SKIN_COLOR_CHANGE_VOUCHER",
        [EPresentType.MASTER_STAR] = "SYS_TEXT_MASTER_STAR",
    };

    /// <summary>
    /// The Training entry must stay: GetPuzzleWorldName reads it on each call as its fallback, even
    /// for a world that is found, and would throw without it.
    /// </summary>
    private static readonly Dictionary<EPuzzleWorldType, string> puzzleWorldTypeDic_ = new()
    {
        [EPuzzleWorldType.Training] = "world_training",
        [EPuzzleWorldType.License] = "world_license",
        [EPuzzleWorldType.BasketBall] = "world_basket_ball",
        [EPuzzleWorldType.ShowStage] = "world_showstage",
        [EPuzzleWorldType.CocoBeach] = "world_cocobeach",
        [EPuzzleWorldType.Club] = "world_club",
        [EPuzzleWorldType.BattleRoyal] = "world_battle_royal",
        [EPuzzleWorldType.MonashPark] = "world_monashpark",
        [EPuzzleWorldType.StarSquare] = "world_starstreet_boss",
        [EPuzzleWorldType.MasterChallenge] = "world_masterstage",
    };

    /// <summary>
    /// Whatever is neither Glove nor YoYo, undefined numbers included, becomes TOY_HAMMER.
    /// </summary>
    public static EPresentType ConvertPuzzleItemToGameEnum(EPuzzleItemType _puzzle_item_type) => _puzzle_item_type switch
    {
        EPuzzleItemType.Glove => EPresentType.GLOVE,
        EPuzzleItemType.YoYo => EPresentType.YOYO,
        _ => EPresentType.TOY_HAMMER,
    };

    /// <summary>Whether an item is a part, a motion or a blueprint, as its id tells.</summary>
    public static EPresentType DifferentiateFromPartsID(int _id) =>
        ItemNumber.IsBlueprint(_id) ? EPresentType.BLUE_PRINT : ItemNumber.IsMotion(_id) ? EPresentType.MOTION : EPresentType.PARTS;

    /// <summary>
    /// Keeps only the bits of the play type that MASK covers, so play types that differ only in
    /// other bits share a category. This relies on the numbers of both enums being laid out to
    /// match.
    /// </summary>
    public static EPuzzlePlayCategory GetPuzzlePlayCategory(EPuzzlePlayType _pzl_play_type) =>
        (EPuzzlePlayCategory)((int)_pzl_play_type & (int)EPuzzlePlayCategory.MASK);

    /// <summary>
    /// An unknown world gets the Training name instead of an error.
    /// </summary>
    public static string GetPuzzleWorldName(EPuzzleWorldType _world_type) =>
        puzzleWorldTypeDic_.GetValueOrDefault(_world_type, puzzleWorldTypeDic_[EPuzzleWorldType.Training]);

    /// <summary>
    /// The cast is unchecked, so a code without an enum member is passed on as it is.
    /// </summary>
    public static Picture? GetPresentSprite(int _code) => GetPresentSprite((EPresentType)_code);

    public static Picture? GetPresentSprite(SObtain _obtain) => GetPresentSprite(_obtain.Kind, _obtain.giftValue);

    public static Picture? GetPresentSprite(int _code, int _value) => GetPresentSprite((EPresentType)_code, _value);

    /// <summary>
    /// Fabrics have a lookup of their own. A null from here matters to the overload with a value,
    /// which only then tries the icon of the single item.
    /// </summary>
    public static Picture? GetPresentSprite(EPresentType _type) => _type is EPresentType.FABRIC_RED or EPresentType.FABRIC_BLUE or EPresentType.FABRIC_GREEN
        ? UIIconHelper.instance.GetFabricIcon(_type)
        : UIIconHelper.instance.GetIcon(_type, _is_obtain: true);

    /// <summary>The icon of a reward: that of its kind, or the item's own.</summary>
    public static Picture? GetPresentSprite(EPresentType _type, int _value) => GetPresentSprite(_type) ?? _type switch
    {
        EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY => ResourcesLoader.GetPartsIcon(_value),
        EPresentType.MOTION => AvatarMotionDataTable.GetAvatarMotionIcon(_value),
        EPresentType.BLUE_PRINT => TailorShopDataTable.ConvertBpIdToPartsIcon(_value),
        _ => null,
    };

    public static bool TryGetPresentLanguage(int _code, out string _name) => TryGetPresentLanguage((EPresentType)_code, out _name);

    public static bool TryGetPresentLanguage(SObtain _obtain, out string _name) => TryGetPresentLanguage(_obtain.Kind, _obtain.giftValue, out _name);

    /// <summary>
    /// A code that is no known kind gives an empty name and false.
    /// </summary>
    public static bool TryGetPresentLanguage(int _code, int _value, out string _name) =>
        TryGetPresentLanguage((EPresentType)_code, _value, out _name);

    /// <summary>The name of a kind of reward; false for kinds without a name, and for those whose items have names of their own.</summary>
    public static bool TryGetPresentLanguage(EPresentType _type, out string _name)
    {
        // A key that the language table lacks still comes back as "$" and the key, so the result
        // is true. False means that the kind has no key here, or that its text is empty.
        _name = names.TryGetValue(_type, out var key) ? LanguageDataTable.GetSystemLanguage(key) : "";
        return _name.Length > 0;
    }

    /// <summary>Gets the name of a reward. Returns whether it is that of the reward's kind, and not the item's own.</summary>
    public static bool TryGetPresentLanguage(EPresentType _type, int _value, out string _name)
    {
        // The kind's name wins and the value is then ignored: DEN with 500 gives the den name and
        // true.
        if (TryGetPresentLanguage(_type, out _name)) return true;
        // Here the value is read as an id: PARTS with 1234 gives the object text "1234" and false.
        // False therefore doesn't mean that the name is empty; that happens for kinds that are
        // neither items nor blueprints.
        _name = IsItem(_type) ? ItemName(_value) : _type == EPresentType.BLUE_PRINT ? TailorShopDataTable.ConvertBpIdToPartsName(_value) : "";
        return false;
    }

    public static bool TryGetPresentNameOrCount(SObtain _obtain, out string _text) => TryGetPresentNameOrCount(_obtain.Kind, _obtain.giftValue, out _text);

    public static bool TryGetPresentNameOrCount(int _code, int _value, out string _text) =>
        TryGetPresentNameOrCount((EPresentType)_code, _value, out _text);

    /// <summary>The text beside a reward's icon; false when the icon says enough.</summary>
    public static bool TryGetPresentNameOrCount(EPresentType _type, int _value, out string _text)
    {
        // The text is filled in even when the result is false, so a caller may still use it.
        _text = GetPresentNameOrCount(_type, _value);
        // Only permanent parts and blueprints give false. Timed parts and motions give true,
        // although their text is an item name too.
        return _type is not (EPresentType.PARTS or EPresentType.BLUE_PRINT);
    }

    public static string GetPresentNameOrCount(SObtain _obtain) => GetPresentNameOrCount(_obtain.Kind, _obtain.giftValue);

    /// <summary>
    /// An undefined code isn't rejected: it counts as an amount and gives "+" and the value.
    /// </summary>
    public static string GetPresentNameOrCount(int _code, int _value) => GetPresentNameOrCount((EPresentType)_code, _value);

    /// <summary>The name of an item, or how much there is of anything else: "+1,500".</summary>
    public static string GetPresentNameOrCount(EPresentType _type, int _value) =>
        IsItem(_type) ? ItemName(_value)
        : _type == EPresentType.BLUE_PRINT ? $"{TailorShopDataTable.ConvertBpIdToPartsName(_value)} {LanguageDataTable.GetSystemLanguage("SYS_TEXT_DESIGN")}"
        : "+" + Count(_type, _value);

    public static string GetPresentNameAndCount(SObtain _obtain) => GetPresentNameAndCount(_obtain.Kind, _obtain.giftValue);

    /// <summary>
    /// Unlike GetPresentNameOrCount, this gives an empty text for an undefined code, because no
    /// name is found and the amount is then left out.
    /// </summary>
    public static string GetPresentNameAndCount(int _code, int _value) => GetPresentNameAndCount((EPresentType)_code, _value);

    /// <summary>
    /// The name of a reward and its amount, counted in pieces except for den, points and VIP time. Items and some vouchers come singly, so
    /// they have no number.
    /// </summary>
    public static string GetPresentNameAndCount(EPresentType _type, int _value)
    {
        // The first test fills the name in either case. False means that the value was an id and
        // not an amount, so putting it behind the name would show the player an item number.
        if (!TryGetPresentLanguage(_type, _value, out var name) || _type is EPresentType.NICK_NAME_CHANGE or EPresentType.SKIN_COLOR_CHANGE) return name;
        var count = Count(_type, _value);
        // Den has a whole phrase into which the count is put, so its plain name goes unused. EXP
        // with 1500 reads as the name and "1,500"; a kind from the last arm, such as RUBY, also
        // gets the counting word right after the number.
        return _type switch
        {
            EPresentType.DEN => LanguageDataTable.GetSystemLanguage("SYS_TEXT_DEN_COUNT").With(count),
            EPresentType.EXP or EPresentType.FASHION_POINT or EPresentType.VIP_FREE_PATH => $"{name} {count}",
            _ => $"{name} {count}{LanguageDataTable.GetSystemLanguage("SYS_TEXT_AMOUNT")}",
        };
    }

    /// <summary>Kinds whose value is the id of an item.</summary>
    private static bool IsItem(EPresentType type) =>
        type is EPresentType.PARTS or EPresentType.MOTION or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY;

    /// <summary>
    /// The key is the bare id, written without regard to the player's culture so that it matches
    /// the table. An id without a text shows as "$" and the id.
    /// </summary>
    private static string ItemName(int id) => LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture));

    /// <summary>The amount as the player reads it: VIP time is given in seconds and shown in days.</summary>
    private static string Count(EPresentType type, int value) => type == EPresentType.VIP_FREE_PATH
        ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_TIME").With(value / GameConfiguration.DAY_FOR_SEC)
        : "{0}".With(value);
}
