using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>The numbers and words that the whole game agrees on.</summary>
public static class GameConfiguration
{
    /// <summary>The address of the server that the game asks first, unless another is set.</summary>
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
    public const int PARTS_DIFFERENTIATE_BLUPRINT = ItemNumber.BlueprintOffset / ItemNumber.SexStep;
    public const int PARTS_DIFFERENTIATE_MOTION = ItemNumber.FirstMotionSlot;
    public const int PARTS_ID_GENDER_DIGITS = ItemNumber.SexStep;
    public const int PARTS_ID_AREA_DIGITS = ItemNumber.SlotStep;

    /// <summary>A blueprint's id is the id of its part plus this.</summary>
    public const int BLUEPRINT_ADD_IDX = ItemNumber.BlueprintOffset;

    // The first stage id of each kind of play.
    public const int LICENSE_GAME_IDX = MyPuzzleLevel.FirstLicenseLevel;
    public const int EVENT_GAME_IDX = 200_000;
    public const int MASTER_CHALLENGE_IDX = 500_000;

    /// <summary>The points from opened packs that a voucher for clothes costs.</summary>
    public const int PACK_MILEAGE_MAX = 500;

    public const string DAY = "d";
    public const string WEEK = "w";
    public const string SEASON = "s";
    public const int DAY_FOR_SEC = 86_400;
    public const int WEEK_FOR_SEC = 604_800;
    public const int MONTH_FOR_SEC = 2_592_000;

    /// <summary>Steps of the battle path with a lower number count battles, those with a higher one bombs.</summary>
    public const int BATTLE_PATH_PLAY_MISSOIN_ORDER_CUT_LINE = 100;

    /// <summary>Set when the server that answers is one for development.</summary>
    public static void SetIsDevConfig(bool _is_dev_config) => World.Current.Single<Settings>().IsDevConfig = _is_dev_config;

    public static bool GetIsDevConfig() => World.Current.Single<Settings>().IsDevConfig;

    public static string GetBundlePath() => World.Current.Single<BundleFolders>().Downloaded;

    public static DateTime ConvertFromUnixTimestamp(long ts) => DateTime.UnixEpoch.AddSeconds(ts);

    /// <summary>By the clock of this machine; the game itself goes by the server's.</summary>
    public static long GetCurrTimeStamp() => World.Current.Clock.Machine.GetUtcNow().ToUnixTimeSeconds();

    private sealed class Settings
    {
        public bool IsDevConfig { get; set; }
    }
}
