using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Shops;

namespace GameLib.App;

/// <summary>Opens one window after the day's stamp and its reward: one a day, so that the menu is never far. The missions come first, since one is done already.</summary>
internal static class DayGreeting
{
    private const int Missions = 2, News = 0, Things = 3;

    public static void Show()
    {
        var day = PlayerInfo.Instance.todayAttendance;
        // After midnight the front page leads on to the new day's board, which has a greeting of its own.
        int? turn = day == 0 ? null : day % Things;
        // The leaflets come with the front page, on the third day.
        if (turn is Missions or News) ContentInfo.Instance.inApp.isPamphletView = false;
        var from = Ways.instance.Here;
        if (turn == Missions) Open(EMAIN_UI_TYPE.SIMPLE_DAILY_MISSION);
        else if (turn == News) CommonModulesInstance.instance.webViewHelper.ShowOneOfNews((day - 1) / Things, () => Open(EMAIN_UI_TYPE.MAIN));
        else Open(EMAIN_UI_TYPE.MAIN);

        void Open(EMAIN_UI_TYPE screen) => CanvasMain.instance?.SetUIActive(screen, from);
    }
}
