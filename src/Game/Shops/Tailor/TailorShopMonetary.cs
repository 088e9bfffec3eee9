using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>The player's materials, along the top of the tailor's shop. A tap on one shows where to get more.</summary>
public sealed class TailorShopMonetary : UiPart
{
    private readonly List<(EPresentType Kind, Counter Counter)> counters = [];

    public void Refresh()
    {
        foreach (var (kind, counter) in counters) counter.Value = PlayerInfo.Instance.monetary.BalanceOf(kind);
    }

    protected override void Build()
    {
        var row = this.AddRow(20, Anchor.Right).Fill();
        Add(EPresentType.INSTANT_COMPLETE, 104);
        Add(EPresentType.PARTS_REQUISITION, 104);
        Add(EPresentType.FABRIC_RED, 116);
        Add(EPresentType.FABRIC_GREEN, 116);
        Add(EPresentType.FABRIC_BLUE, 116);
        Add(EPresentType.DEN, 178).OnMore(static () => CommonUIInstance.instance.denBuyWindow.Show());
        Refresh();

        Counter Add(EPresentType kind, float width)
        {
            var counter = row.AddCounter(kind).Width(width);
            counters.Add((kind, counter));
            // All fabrics share one guide.
            var guide = kind is EPresentType.FABRIC_GREEN or EPresentType.FABRIC_BLUE ? EPresentType.FABRIC_RED : kind;
            if (kind != EPresentType.DEN) counter.AddButton().Fill().OnTap(() => CommonUIInstance.instance.itemObtainPath.Set(guide), rest: 30);
            return counter;
        }
    }

    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ => Refresh()).AddTo(this);
}
