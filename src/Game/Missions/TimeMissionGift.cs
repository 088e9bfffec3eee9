using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Wire.EPresentType;

namespace GameLib.Missions;

/// <summary>One of the rewards of a step: how many, or which garment.</summary>
public sealed class TimeMissionGift : UiPart
{
    /// <summary>The size of the whole gift.</summary>
    private static readonly Vector2 itemPanelSize = new(78, 84);

    /// <summary>The size of the panel in the gift.</summary>
    private static readonly Vector2 partsPanelSize = new(74);

    private UIItemPanel itemPanel = null!;
    private Label txtRewardCount = null!;

    /// <param name="type">The server's code; 0 for no reward.</param>
    /// <param name="value">How many, or which.</param>
    public void Set(int type, int value)
    {
        var kind = (EPresentType)type;
        this.Shown(kind is not (NONE or VIP_FREE_PATH));
        var isItem = ObtainRows.IsItem(kind);
        itemPanel.Set(kind, value, -1);
        txtRewardCount.Shown(!isItem);
        txtRewardCount.Text = "{0}".With(value);
        if (!isItem && kind != RANDOM_BLUEPRINT) itemPanel.ResetPanelImage(UIIconHelper.instance.GetItemBasicPanel());
    }

    protected override void Build()
    {
        this.Size(itemPanelSize.X, itemPanelSize.Y);
        itemPanel = this.AddPart(new UIItemPanel { initSize_ = partsPanelSize });
        txtRewardCount = this.AddLabel("", Styles.Gold with { Size = 20, Outline = 3 }).Along(Edge.Bottom, 26);
        txtRewardCount.MinSize = 12;
    }
}
