using GameLib.Avatar;
using GameLib.Foundation;

namespace GameLib.Shops;

/// <summary>A slot for a part to be taken apart. A tap removes the part.</summary>
public sealed class TailorShopDisassemblySlot(Action<int> takeBack) : UiPart
{
    private Button btnSelect = null!;
    private UIPartsPanel part = null!;
    private int partsID_;

    /// <param name="id">0 for an empty place.</param>
    public void Set(int id)
    {
        if (id == partsID_) return;
        partsID_ = id;
        btnSelect.Shown(id != 0);
        if (id != 0) part.Set(id);
    }

    protected override void Build()
    {
        this.AddImage("panel_well").Untouchable().Fill().BorderScale = 0.6f;
        btnSelect = this.AddButton().Fill().OnTap(() => takeBack(partsID_), rest: 10).Hidden();
        part = btnSelect.AddPart(new UIPartsPanel { IsSmall = true }).Fill(2);
    }
}
