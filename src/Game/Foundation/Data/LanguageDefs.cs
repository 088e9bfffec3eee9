namespace GameLib.Foundation;

/// <summary>A few texts of the interface that are part of the program.</summary>
public static class LanguageDefs
{
    private static readonly Dictionary<string, string> LangaugesUI = new()
    {
        ["UI_EVENT_TOWN_CHARGE_EXPLAIN"] = "*매일 자정 티켓이 MAX값까지 충전됩니다",
        ["UI_EVENT_TOWN_COMES_OFF_EXPLAIN"] = "*이벤트 티켓은 미션 클리어 시에도 차감됩니다",
        ["UI_EVENT_TOWN"] = "이벤트타운",
        ["UI_SPECIAL"] = "스페셜",
        ["UI_LIMITED_PERIOD"] = "기간 한정",
        ["UI_NOTICE"] = "알림 ",
        ["UI_CONFIRM"] = "확인",
        ["UI_CANCEL"] = "취소",
        ["UI_SKIP_QUESTION"] = "스킵 하시겠습니까?",
        ["UI_STORY_LOADING"] = "시나리오 로딩 중..",
    };

    /// <summary>The text, or the key itself when there is none.</summary>
    public static string GetLanguageUIByKey(string key) => LangaugesUI.GetValueOrDefault(key, key);
}
