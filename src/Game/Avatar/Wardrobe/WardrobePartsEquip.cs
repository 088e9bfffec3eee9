using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A slot beside the avatar: what is worn there, or the slot's sign. A tap takes it off.</summary>
public sealed class WardrobePartsEquip(EAVATAR_PARTS slot) : UiPart
{
    private UIPartsPanel itemPanel = null!;

    public EAVATAR_PARTS parts { get; } = slot;

    public int partsID { get; private set; }

    public Button btnTakeOff { get; private set; } = null!;

    /// <param name="_parts_id">The part that is worn; 0 for none.</param>
    public void SetEquiped(int _parts_id)
    {
        if (partsID == _parts_id) return;
        partsID = _parts_id;
        btnTakeOff.Shown(_parts_id > 0);
        if (_parts_id <= 0) return;
        itemPanel.Set(EPresentType.PARTS, _parts_id, AvatarDataTable.GetAvatarPartsGrade(_parts_id));
        itemPanel.Scale(1.25f).Object.ScaleTo(1, 0.18f).Ease(Ease.OutBack);
    }

    protected override void Build()
    {
        this.Size(64, 64).AddImage("panel_well").Untouchable().Fill().BorderScale = 0.6f;
        this.AddImage(UIIconHelper.instance.GetPartsIcon(parts), "Sign").Untouchable().Size(34, 34).Opacity(0.4f);
        btnTakeOff = this.AddButton().Fill().OnTap(() => WardrobeManager.Instance.SetTakeOffParts(parts), null).Hidden();
        itemPanel = btnTakeOff.AddPart(new UIPartsPanel { IsSmall = true }).Fill();
    }
}
