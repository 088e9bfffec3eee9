using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Shops;

namespace GameLib.App;

/// <summary>
/// Opens one more window after the day's stamp and its reward: the missions, news or leaflets in turn. The missions come first, since one
/// of them is done already. Only one window a day, so that the menu is never far.
/// </summary>
internal static class DayGreeting
{
    private const int Missions = 2, News = 0, Things = 3;

    public static void Show()
    {
        var day = PlayerInfo.Instance.todayAttendance;
        // The day is 0 after midnight. The front page then opens the new day's stamp, and the greeting follows after that.
        int? turn = day == 0 ? null : day % Things;
        // Leaflets come with the front page, on days without missions or news.
        if (turn is Missions or News) ContentInfo.Instance.inApp.HideLeaflets(true);
        var from = Ways.instance.Here;
        if (turn == Missions) Open(EMAIN_UI_TYPE.SIMPLE_DAILY_MISSION);
        else if (turn == News) CommonModulesInstance.instance.webViewHelper.ShowOneOfNews((day - 1) / Things, () => Open(EMAIN_UI_TYPE.MAIN));
        else Open(EMAIN_UI_TYPE.MAIN);

        void Open(EMAIN_UI_TYPE screen) => CanvasMain.instance?.SetUIActive(screen, from);
    }
}
