namespace GameLib.Foundation;

/// <summary>The numbers and words that the whole game agrees on.</summary>
public static class GameConfiguration
{
    public const string LOCAL_CODE = "kr";

    /// <summary>Where a client without a server address of its own asks for one.</summary>
    public const string LOCAL_REMOTE_GATE_URI = "http://127.0.0.1:8080";

    public const string NUM_FMT = "#,##0";

    public const int STYLE_CONTEST_TYPE = 1;
    public const int IDEAL_TYPE_CONTEST_TYPE = 2;
    public const int PROGRESS_CONTEST = 0;
    public const int END_CONTEST = -1;

    public const string RANKING_PERIOD_SEASON = "s";
    public const string RANKING_PERIOD_WEEK = "w";
    public const string RANKING_TYPE_EXP = "exp";
    public const string RANKING_TYPE_FASHION_POINT = "fp";
    public const string RANKING_TYPE_BATTLE_POINT = "bsp";

    // An item's id encodes its sex, its slot and its kind.
    public const int PARTS_DIFFERENTIATE_BLUPRINT = 5;
    public const int PARTS_DIFFERENTIATE_MOTION = 40;
    public const int PARTS_ID_GENDER_DIGITS = 10_000_000;
    public const int PARTS_ID_AREA_DIGITS = 100_000;
    public const int PARTS_MALE_IDX = 10_000_000;
    public const int PARTS_FEMALE_IDX = 20_000_000;
    public const int PARTS_NEUTER_IDX = 30_000_000;
    public const int BLUEPRINT_ADD_IDX = 50_000_000;

    // The first stage id of each kind of play.
    public const int LICENSE_GAME_IDX = 100_000;
    public const int EVENT_GAME_IDX = 200_000;
    public const int DUEL_GAME_IDX = 300_000;
    public const int BATTLEROYAL_GAME_IDX = 400_000;
    public const int MASTER_CHALLENGE_IDX = 500_000;

    public const int RED_SQUARE_BOMB_TYPE_IDX = 1;
    public const int GREEN_HORIZONTAL_BOMB_TYPE_IDX = 2;
    public const int GREEN_VERTICAL_BOMB_TYPE_IDX = 3;
    public const int PURPLE_5MATCH_BOMB_TYPE_IDX = 4;
    public const int RED_RAINBOW_BOMB_TYPE_IDX = 5;

    public const float PACK_MILEAGE_MAX = 500;
    public const int BLACK_MARKET_REFRESH_LIMIT_COUNT = 20;

    public const int ITEM_CLASS_C = 0;
    public const int ITEM_CLASS_B = 1;
    public const int ITEM_CLASS_A = 2;
    public const int ITEM_CLASS_S = 3;

    public const int PUZZLE_ADD_TIME_MULTIPLY = 5;
    public const int MAX_HEART_COUNT = 5;
    public const int MAX_EVENT_TICKET_COUNT = 3;
    public const int INIT_ASSEMBLY_COUNT = 3;
    public const int VIP_ASSEMBLY_SLOT_NUM = 100;

    public const string DAY = "d";
    public const string WEEK = "w";
    public const string SEASON = "s";
    public const int DAY_FOR_SEC = 86_400;
    public const int WEEK_FOR_SEC = 604_800;
    public const int MONTH_FOR_SEC = 2_592_000;

    public const float CLOTH_7_DAY_PRICE_MULTIPLY = 1;
    public const float CLOTH_30_DAY_PRICE_MULTIPLY = 2;
    public const float CLOTH_INFINITY_PRICE_MULTIPLY = 6;
    public const float BLUEPRINT_PRICE_MULTIPLY = 2.5f;

    public const int BATTLE_PATH_PLAY_MISSOIN_ORDER_CUT_LINE = 100;

    /// <summary>Set when the server that answers is one for development.</summary>
    public static void SetIsDevConfig(bool _is_dev_config) => World.Current.Single<Settings>().IsDevConfig = _is_dev_config;

    public static bool GetIsDevConfig() => World.Current.Single<Settings>().IsDevConfig;

    public static string GetBundlePath() => World.Current.Single<BundleFolders>().Downloaded;

    public static DateTime ConvertFromUnixTimestamp(long ts) => DateTime.UnixEpoch.AddSeconds(ts);

    /// <summary>By the clock of this machine; the game itself goes by the server's.</summary>
    public static long GetCurrTimeStamp() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    private sealed class Settings
    {
        public bool IsDevConfig { get; set; }
    }
}
