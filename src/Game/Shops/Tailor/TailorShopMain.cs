/*
 * Holds the four views of the shop and sees to it that one of them is shown at a time. Set,
 * GotoAssembly and the actions of the start page choose a view and change to it by a slide or a
 * fade, and all of them end in Show. OnStart opens either the start page or, if TailorShopManager
 * holds a direct request, the blueprints. The views set isBusy around their requests, and Leave
 * heeds it.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.Shops;

/// <summary>The tailor's shop with its views: the start page, the sewing rooms, the blueprints, and taking clothes apart.</summary>
public sealed class TailorShopMain : MenuScreen
{
    private TailorShopHome home = null!;
    private TailorShopSimpleAssembly simpleAssembly = null!;
    private TailorShopAssembly assembly = null!;
    private TailorShopDisassembly disassembly = null!;
    private TailorShopNpc npc = null!;
    private TailorShopMonetary monetary = null!;
    private UiBox[] views = [];

    /// <summary>Whether a request is running. The player can't leave the shop meanwhile.</summary>
    public bool isBusy { get; set; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static TailorShopManager Tailor => TailorShopManager.Instance;

    public void Set(bool _is_home)
    {
        Action show = _is_home ? ShowHome : ShowRooms;
        // The start page and the rooms lie side by side, so they slide out and in. Other views change behind a fade.
        if ((_is_home ? simpleAssembly.Box : home.Box).Object.IsShown) SceneTurn(show);
        else Turn(show);
    }

    /// <summary>
    /// The view is shown before it is filled, and both happen behind the fade. With 0, no blueprint
    /// is selected.
    /// </summary>
    public void GotoAssembly(int _bp_id = 0) => Turn(() =>
    {
        Show(assembly.Box);
        assembly.Set(_bp_id);
    });

    /// <summary>Renews the shop from the server, after an answer has shown that its state is outdated.</summary>
    public void StartOver() => PlayerInfo.Instance.SetTailorShopInfo(() =>
    {
        isBusy = false;
        if (IsAlive) Set(true);
    });

    protected override void Build()
    {
        this.AddGround(MenuSection.Tailor);
        AddHeader("menu_tailor_shop");
        Object.Find("Back")!.Name = "btnMainExit";
        monetary = this.AddPart(new TailorShopMonetary()).Along(Edge.Top, 60, new Margins(330, 14, 92, 0));
        npc = Content.AddPart(new TailorShopNpc()).Along(Edge.Left, 390).SlidesIn(-400, 0);
        home = Content.AddPart(new TailorShopHome
        {
            OnAssembly = () => Set(false),
            OnDisassembly = () => Turn(() =>
            {
                Show(disassembly.Box);
                disassembly.Set();
            }),
        }).Fill(new Margins(400, 10, 30, 24));
        simpleAssembly = Content.AddPart(new TailorShopSimpleAssembly { main = this }).Fill(new Margins(30, 10, 30, 24));
        assembly = Content.AddPart(new TailorShopAssembly { main = this }).Fill(new Margins(24, 0, 24, 18));
        disassembly = Content.AddPart(new TailorShopDisassembly { main = this }).Fill(new Margins(24, 0, 24, 18));
        views = [home.Box, simpleAssembly.Box, assembly.Box, disassembly.Box];
        // All views start hidden, and OnStart decides which one comes first.
        foreach (var view in views) view.Hidden();
    }

    protected override void OnStart()
    {
        Ui.topMenu.Show(EMonetaryViewType.None, _den_token: false, _help: true, _option: false, _is_inventory: false, EHelpTabType.TailorShop);
        if (Tailor.directAssembly is { } direct)
        {
            // The request is used up here, or the next visit would open the blueprints again.
            Tailor.directAssembly = null;
            // Set before assembly.Set, which reads the room for its title.
            PlayerInfo.Instance.inventory.selectBpAssemblySlot_ = direct.directAssemblySlot;
            Show(assembly.Box);
            assembly.Set(direct.directAssemblyBpId);
        }
        else
        {
            ShowHome();
        }
        Ready();
    }

    /// <summary>
    /// Leaves the shop only from the start page. From any other view it goes back to the start
    /// page, and during a request it does nothing.
    /// </summary>
    protected override void Leave()
    {
        if (!isBusy && home.Object.IsShown)
        {
            base.Leave();
            return;
        }
        if (!isBusy) Set(true);
    }

    /// <summary>
    /// The selection is held by the manager and would otherwise outlive this screen.
    /// </summary>
    protected override void OnDestroy() => Tailor.selectDisassemblys.Clear();

    private void ShowHome()
    {
        // Going back to the start page drops the clothes that were chosen but not taken apart.
        Tailor.selectDisassemblys.Clear();
        Show(home.Box);
        home.RefreshFasionInfo();
    }

    private void ShowRooms()
    {
        Show(simpleAssembly.Box);
        simpleAssembly.Set();
    }

    /// <summary>
    /// The character appears only on the start page, and the two counters only in the views that
    /// spend them: instant finishes in the rooms, requisitions at the blueprints.
    /// </summary>
    private void Show(UiBox view)
    {
        foreach (var other in views) other.Shown(other == view);
        npc.Shown(view == home.Box);
        monetary.isInstantCompleteActive = view == simpleAssembly.Box;
        monetary.isRequsitionActive = view == assembly.Box;
    }

    /// <summary>
    /// The change is made while the fade covers the screen. The curtain is raised even if the shop
    /// is gone by then, or the game would stay covered.
    /// </summary>
    private void Turn(Action change) => Ui.SetFadeInOut(true, () =>
    {
        if (IsAlive) change();
        Ui.RaiseCurtain();
    });
}
