using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>The rooms in which the player's clothes are sewn.</summary>
public sealed class TailorShopSimpleAssembly : UiPart, IUpdated
{
    private readonly List<TailorShopSimpleAssemblySlot> slots = [];
    private StackLayout row = null!;
    private TailorShopInstantFinishPop instantPop = null!;
    private bool isNobleOpen;

    public required TailorShopMain main { get; init; }

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public void Set()
    {
        RefreshSlot();
        TailorRoomOpenFx();
    }

    public void RefreshSlot()
    {
        int[] openAt = [0, LevelDataTable.secondTailorShopOpenLv, LevelDataTable.thirdTailorShopOpenLv];
        for (var i = 0; i < openAt.Length; i++) slots[i].Set(i + 1, openAt[i]);
        slots[^1].Set(TailorRoom.Noble, 0);
        // VIP players see their own room first.
        isNobleOpen = Inventory.isNobleSlotOpen;
        slots[^1].Object.SiblingIndex = isNobleOpen ? 0 : slots.Count - 1;
        row.Box.Relayout();
    }

    /// <summary>
    /// Updates the rooms when the VIP room opens or closes. VIP may end while the player is here, and the last garment be collected
    /// afterwards.
    /// </summary>
    public void Update()
    {
        if (isNobleOpen != Inventory.isNobleSlotOpen) RefreshSlot();
    }

    protected override void Build()
    {
        row = this.AddRow(16, Anchor.Center).Fill(new Margins(0, 20, 0, 0)).SlidesIn(0, -640);
        for (var i = 0; i < 4; i++)
        {
            var slot = new TailorShopSimpleAssemblySlot { main = main, InstantFinish = info => instantPop!.OnEnter(info) };
            slots.Add(row.AddPart(slot, i == 0 ? "AssemblySlot_01" : "AssemblySlot"));
        }
        instantPop = main.AddPart(new TailorShopInstantFinishPop { Finished = RefreshSlot }).Fill().Hidden();
    }

    /// <summary>Updates the rooms, since a collected garment can bring the fashion level that opens the next one.</summary>
    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ =>
    {
        if (Object.IsVisible) RefreshSlot();
    }).AddTo(this);

    private static void TailorRoomOpenFx()
    {
        Tell(2, LevelDataTable.secondTailorShopOpenLv, EGameLocalDataKey.TailorShopSecondMaking);
        Tell(3, LevelDataTable.thirdTailorShopOpenLv, EGameLocalDataKey.TailorShopThirdMaking);
    }

    /// <summary>Announces a newly opened room, only once for each.</summary>
    private static void Tell(int room, int level, EGameLocalDataKey what)
    {
        var key = GameLocalDataKey.GetLocalDataKey(what);
        if (PlayerInfo.Instance.playerFashionLv < level || Store.GetInt(key) != 0) return;
        Store.Set(key, 1);
        CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_TAILOR_ROOM_OPEN").With(room));
    }
}
