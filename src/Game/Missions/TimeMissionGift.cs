using System.Globalization;
using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;
using static GameLib.Wire.EPresentType;

namespace GameLib.Missions;

/// <summary>One of the rewards of a step: how many, or which garment.</summary>
public sealed class TimeMissionGift : UiPart
{
    private static readonly Vector2 itemPanelSize = new(64, 84), partsPanelSize = new(78);

    private UIItemPanel itemPanel = null!;
    private Label txtRewardCount = null!;

    /// <param name="type">The server's code; 0 for no reward.</param>
    /// <param name="value">How many, or which.</param>
    public void Set(int type, int value)
    {
        var kind = (EPresentType)type;
        this.Shown(kind is not (NONE or VIP_FREE_PATH));
        var isItem = kind is PARTS or PARTS_7DAY or PARTS_30DAY or MOTION or BLUE_PRINT;
        itemPanel.Set(kind, value, isItem ? -1 : 0);
        txtRewardCount.Shown(!isItem);
        txtRewardCount.Text = value.ToString(CultureInfo.InvariantCulture);
        if (!isItem && kind != RANDOM_BLUEPRINT) itemPanel.ResetPanelImage(UIIconHelper.instance.GetItemBasicPanel());
        itemPanel.ResetPanelSize(isItem || kind == RANDOM_BLUEPRINT ? partsPanelSize : itemPanelSize);
    }

    protected override void Build()
    {
        this.Size(partsPanelSize.X, itemPanelSize.Y);
        itemPanel = this.AddPart(new UIItemPanel { initSize_ = partsPanelSize });
        txtRewardCount = this.AddLabel("", Styles.Gold with { Size = 20, Outline = 3 }).Along(Edge.Bottom, 26);
        txtRewardCount.MinSize = 12;
    }
}
