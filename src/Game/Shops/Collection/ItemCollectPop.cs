namespace GameLib;

/// <summary>A part of a collection. Only missing parts can be tapped.</summary>
public sealed class ItemCollectPop(Action<SAvatarParts> find) : UiPart
{
    private Button btnSelect = null!;
    private UIPartsPanel itemPanel = null!;
    private SAvatarParts part;

    public void Set(int id)
    {
        part = AvatarDataTable.GetAvatarParts(id);
        var inventory = PlayerInfo.Instance.inventory;
        var isMissing = !inventory.IsOwnParts(id) || inventory.IsRentCloth(id);
        itemPanel.Set(EPresentType.PARTS, id, part.dGrade);
        itemPanel.SetGradeSclae(isMissing);
        btnSelect.IsInteractable = isMissing;
    }

    protected override void Build()
    {
        btnSelect = this.AddButton().Fill().OnTap(() => find(part), rest: 10);
        itemPanel = btnSelect.AddPart(new UIPartsPanel()).Size(112, 112);
    }
}
