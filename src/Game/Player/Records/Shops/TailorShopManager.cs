using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>State that the tailor's screens share, and requests from other screens.</summary>
public sealed class TailorShopManager
{
    public const int MostDisassemblys = 10;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public static TailorShopManager Instance => World.Current.Single<TailorShopManager>();

    /// <summary>The garment that the tailor's shop shows when it opens the next time; null for its usual start.</summary>
    public SDirectAssembly? directAssembly { get; set; }

    /// <summary>The parts to be taken apart, in the order in which they were chosen.</summary>
    public List<int> selectDisassemblys { get; } = [];

    /// <summary>Whether there is enough of red, green and blue fabric, den and requisitions.</summary>
    public static (bool Red, bool Green, bool Blue, bool Den, bool Requisition) CheckForBpAssemblyPossibleFromTuple(int _bp_id)
    {
        var need = TailorShopDataTable.BpAssemblyNeedMaterial(_bp_id);
        var (red, green, blue) = Inventory.GetFabricCount();
        return (red >= need.Red, green >= need.Green, blue >= need.Blue, PlayerInfo.Instance.monetary.den >= need.Den, Inventory.partsRequisition >= need.Requisition);
    }

    /// <summary>Prepares the shop to open with a part's blueprint. False when no slot is free.</summary>
    public bool TryDirectAssembly(int _parts_id)
    {
        if (!Inventory.IsExistAssemblyPossibleSlot(out var slot)) return false;
        directAssembly = new SDirectAssembly(slot, TailorShopDataTable.ConvertPartsIdToBpId(_parts_id));
        return true;
    }

    /// <summary>Selects a part or deselects it. At most ten can be selected.</summary>
    public void AddSelectDisassembly(int _parts_id)
    {
        if (!selectDisassemblys.Remove(_parts_id) && selectDisassemblys.Count < MostDisassemblys) selectDisassemblys.Add(_parts_id);
    }

    /// <summary>The part's place among the chosen ones; -1 when it isn't chosen.</summary>
    public int GetSelectDisassemblyIndex(int _parts_id) => selectDisassemblys.IndexOf(_parts_id);
}
