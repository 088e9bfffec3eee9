/*
 * Turns a kind of value, and if need be a number or text, into the key it is saved under. Values
 * shared by all players use the pattern as it stands; those of one player get a prefix with the
 * number of the session's player. The shorter overloads all end in the one with three parameters,
 * which does the formatting. It reads the session at each call, so the same arguments give another
 * key after a change of player.
 */
using System.Globalization;
using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>The keys under which values are kept. Saved values depend on them, so they never change.</summary>
public static class GameLocalDataKey
{
    /// <summary>
    /// Placeholder 0 is taken by the player's number here, which is why the patterns below start at
    /// 1.
    /// </summary>
    private const string PlayerPrefix = "SN:{0}_";

    /// <summary>
    /// A pattern with {1} stands for several values and needs one of the player overloads.
    /// GetDirectLocalDataKey doesn't format, so the braces would stay in its key.
    /// </summary>
    private static readonly Dictionary<EGameLocalDataKey, string> localDataKeyDic_ = new()
    {
        [EGameLocalDataKey.BgmVolume] = SoundManager.BgmVolumeKey,
        [EGameLocalDataKey.SfxVolume] = SoundManager.SfxVolumeKey,
        [EGameLocalDataKey.NewObtainParts] = "new_obtain_parts",
        [EGameLocalDataKey.ConfirmTimeMission] = "confirm_time_mission_{1}",
        [EGameLocalDataKey.ConfirmEvenTown] = "confirm_event_stage_{1}",
        [EGameLocalDataKey.RecomFriendRefreshCount] = "friend_refresh_request_count",
        [EGameLocalDataKey.BattleRoyalFirstHelpExplain] = "battle_royal_first_help",
        [EGameLocalDataKey.TailorShopSecondMaking] = "tailor_shop_second_making",
        [EGameLocalDataKey.TailorShopThirdMaking] = "tailor_shop_third_making",
        [EGameLocalDataKey.PackNewTack] = "pack_new_tack_key_{1}",
        [EGameLocalDataKey.PackPartsVoucherExchange] = "pack_parts_voucher_exchange",
        [EGameLocalDataKey.StarSquareFirstEnter] = "star_square_first_enter",
        [EGameLocalDataKey.StarSquareHeartsGiven] = "star_square_hearts_given",
        [EGameLocalDataKey.StarSquareWorldBossDialog] = "star_square_world_boss_dialog_{1}",
        [EGameLocalDataKey.MasterTokenObtainStage] = "master_token_obtain_stage",
        [EGameLocalDataKey.SaleTagInfo] = "sale_tag_info_{1}",
        [EGameLocalDataKey.CollectionPartsCount] = "parts_count_{1}",
        [EGameLocalDataKey.ShoppingBasketList] = "shopping_basket_list",
        [EGameLocalDataKey.IAPToday] = "iap_today_count",
        [EGameLocalDataKey.IAPPamphletDontView] = "pamphlet_{1}_view_type",
        [EGameLocalDataKey.FollowedLesson] = "lesson_{1}_followed",
        [EGameLocalDataKey.SeenStory] = "story_{1}",
        [EGameLocalDataKey.ShowDue] = "show_due",
        [EGameLocalDataKey.GradeBeforeExam] = "grade_before_exam",
        [EGameLocalDataKey.ChapterEnd] = "chapter_end",
        [EGameLocalDataKey.ContestOutfit] = "contest_outfit_{1}",
        [EGameLocalDataKey.SeenGoal] = "goal_{1}",
        [EGameLocalDataKey.BlackMarketSeen] = "black_market_seen",
    };

    /// <summary>The key of a value that all players of this machine share.</summary>
    public static string GetDirectLocalDataKey(EGameLocalDataKey _key_type) => localDataKeyDic_.GetValueOrDefault(_key_type, "");

    /// <summary>The key of a value that belongs to the signed-in player.</summary>
    public static string GetLocalDataKey(EGameLocalDataKey _key_type) => GetLocalDataKey(_key_type, 0, null);

    /// <summary>
    /// For player 42, SeenGoal with 7 gives "SN:42_goal_7". 0 is a valid number here and gives
    /// "SN:42_goal_0".
    /// </summary>
    public static string GetLocalDataKey(EGameLocalDataKey _key_type, int _value) => GetLocalDataKey(_key_type, _value, null);

    /// <summary>
    /// A null or empty text ends up as the number 0, so it shares its key with a call that passes
    /// 0.
    /// </summary>
    public static string GetLocalDataKey(EGameLocalDataKey _key_type, string? _value) => GetLocalDataKey(_key_type, 0, _value);

    /// <summary>The key of one of several values of a kind: named by the number, or by the text when the number is 0.</summary>
    public static string GetLocalDataKey(EGameLocalDataKey _key_type, int _value1, string? _value2)
    {
        // A kind without a pattern gives a bare empty string, without the player's prefix.
        if (!localDataKeyDic_.TryGetValue(_key_type, out var pattern)) return "";
        // A number other than 0 wins even when a text is given as well.
        object part = _value1 != 0 || string.IsNullOrEmpty(_value2) ? _value1 : _value2;
        // The invariant culture keeps the key the same whatever the language of the machine.
        // Patterns without {1} simply ignore the last argument.
        return string.Format(CultureInfo.InvariantCulture, PlayerPrefix + pattern, ANetManager.Instance.playerSession.playerSN, part);
    }
}
