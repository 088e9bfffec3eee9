using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Plaza;

namespace GameLib.App;

/// <summary>The town behind the front page. Its buildings lead to the larger parts of the game.</summary>
public sealed class PerspectiveMain : UiPart
{
    /// <summary>The middle of the row of houses, where the third one stands.</summary>
    private const float Middle = 194;

    /// <summary>The distance from one house to the next.</summary>
    private const float Gap = 166;

    /// <summary>The height at which the houses stand.</summary>
    private const float Ground = -45;

    private PerspectiveMainButton[] btns = [];
    private TownSign[] signs = [];
    private long? assemblyEnd;
    private Image contestLock = null!, tailorShopLock = null!;

    public void AllExit()
    {
        foreach (var building in btns) building.OnExit();
        Restack();
    }

    /// <summary>Moves all buildings back except the one that comes forward.</summary>
    public void SetEnter(int idx)
    {
        foreach (var building in btns)
        {
            if (building.mIdx != idx)
                building.OnExit();
        }
        Restack();
    }

    /// <summary>The building with an index, see <see cref="PerspectiveMainButton.mIdx"/>.</summary>
    public PerspectiveMainButton this[int idx] => btns.First(building => building.mIdx == idx);

    /// <summary>Updates the padlocks, the red dots, and the signs that tell who is in town and what goes on there.</summary>
    /// <param name="isFree">Whether the player may go there.</param>
    public void ShowNews(bool isFree)
    {
        contestLock.Shown(!MenuGate.Contest.IsOpen);
        tailorShopLock.Shown(!MenuGate.TailorShop.IsOpen);
        foreach (var sign in signs) sign.Tell();
        foreach (var building in btns) building.HasNews = isFree && building.place?.ShowsNews == true;
        this[3].HasNews = isFree && (ContentInfo.Instance.worldBoss.isWorldBossReward || PlayerInfo.Instance.starSquareNextHeartObtainTime < ANetManager.Instance.unixTimeStamp);
    }

    /// <summary>Notes until when the tailor works, in the server's time; 0 for finished work, negative for none.</summary>
    public void BpAssemblyCoolDown(long end) => assemblyEnd = end < 0 ? null : end;

    protected override void Build()
    {
        this.AddImage("town_pavement").Untouchable().At(Middle, Ground - 88).NativeSize();
        btns =
        [
            Add(1, EMAIN_UI_TYPE.CONTEST, "town_contest", -1),
            Add(2, EMAIN_UI_TYPE.EVENT_TOWER, "town_event", 1),
            Add(0, EMAIN_UI_TYPE.PVP_MENU, "town_pvp", -2),
            Add(3, null, "town_plaza", 0),
            Add(4, EMAIN_UI_TYPE.TAILOR_SHOP, "town_tailor", 2),
        ];
        signs =
        [
            this[0].AddSign("bolt", static () => CommonModulesInstance.instance.pvpBattleRoyal.IsBattleRoyalProgress()
                ? LanguageDataTable.GetUILanguage("menu_battle_royal_on")
                : null),
            this[3].AddSign("cart", static () => ContentInfo.Instance.vendor is var vendor && vendor.IsVendorAppear() ? vendor.GetVendorDisappearTime() : null, "vendor_short"),
            this[3].AddSign("crown", static () => ContentInfo.Instance.worldBoss is var boss && boss.IsWorldBossAppear()
                ? boss.GetWorldBossDisappearTime()
                : null, "boss_short", 1),
            this[4].AddSign("scissors", AssemblyState),
        ];
        contestLock = btns[0].AddLock(MenuGate.Contest).Named("TutorialContestMenuPivot");
        tailorShopLock = btns[4].AddLock(MenuGate.TailorShop).Named("TutorialTailorShopMenuPivot");
    }

    protected override void OnShow()
    {
        if (CanvasMain.instance?.bg is { } ground) ground.touchDown += AllExit;
    }

    protected override void OnHide()
    {
        AllExit();
        if (CanvasMain.instance?.bg is { } ground) ground.touchDown -= AllExit;
    }

    /// <summary>Draws the building in front over its neighbours.</summary>
    private void Restack()
    {
        foreach (var building in btns.OrderBy(static building => building.isEnter)) building.Object.SiblingIndex = int.MaxValue;
    }

    private string? AssemblyState()
    {
        if (assemblyEnd is not { } end) return null;
        var left = TimeLeft.Until(end);
        return left == TimeSpan.Zero ? LanguageDataTable.GetUILanguage("menu_assembly_done")
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME_HOURS_MINUTES_SECONDS").With(left.Hours, left.Minutes, left.Seconds);
    }

    /// <param name="idx">See <see cref="PerspectiveMainButton.mIdx"/>.</param>
    /// <param name="type">What it opens; null for the plaza.</param>
    /// <param name="picture">The house.</param>
    /// <param name="number">Its place in the row, from the middle.</param>
    private PerspectiveMainButton Add(int idx, EMAIN_UI_TYPE? type, string picture, int number)
    {
        var x = Middle + number * Gap;
        var place = type is { } known ? MenuPlaces.Of(known) : null;
        return this.AddPart(new PerspectiveMainButton(idx, picture, place?.Name ?? "menu_plaza") { controller = this, place = place, rest = new(x, Ground, 0) }).At(x, Ground);
    }
}
