using System.Numerics;
using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Social;

/// <summary>Shows the lines of a page as they come, the newest at the bottom.</summary>
/// <param name="make">Makes an item for a line.</param>
/// <param name="isAlwaysAtEnd">Whether it jumps to the newest line even after the player has scrolled back.</param>
public sealed class ChatLinesView(Func<UIChatItem> make, bool isAlwaysAtEnd = false) : UiPart
{
    private readonly Queue<UIChatItem> items = new();
    private UiBox? silence;
    private ScrollView scroll = null!;
    private UIViewAutoScroll viewAutoScroll = null!;

    /// <summary>Adds what is seen while nobody has said anything.</summary>
    public Func<IUi, UiBox>? Silence { get; init; }

    public float Spacing { get; init; } = 6;

    public ChatMsgContainer? Page
    {
        get;
        set
        {
            if (field == value) return;
            field?.Added -= Add;
            field = value;
            Clear();
            if (value == null) return;
            foreach (var line in value.Lines) Add(line);
            value.Added += Add;
            ShowNewest();
        }
    }

    public void ShowNewest() => viewAutoScroll.Scrolling(true);

    public void Clear()
    {
        items.Clear();
        scroll.Content.Object.DestroyChildren();
        silence?.Shown(true);
    }

    protected override void Build()
    {
        silence = Silence?.Invoke(this);
        scroll = this.AddScrollView().Fill();
        scroll.Content.AsColumn(Spacing, padding: new Margins(4, 4, 16, 4)).Fit();
        scroll.Content.Object.Get<StackLayout>()!.IsStretched = true;
        scroll.AddScrollBar();
        var newest = isAlwaysAtEnd ? null : this.AddIconButton("arrow_down").At(Anchor.BottomRight, -18, 8).Size(46, 46);
        viewAutoScroll = Object.Add(new UIViewAutoScroll { scrollButton = newest });
        viewAutoScroll.Init(scroll, scroll.Content);
    }

    protected override void OnDestroy() => Page = null;

    private void Add(SChatMsgInfo line)
    {
        var item = items.Count < Page!.Most ? scroll.Content.AddPart(make()) : TakeOldest();
        item.Object.SiblingIndex = int.MaxValue;
        item.Setup(line);
        items.Enqueue(item);
        silence?.Hidden();
        viewAutoScroll.Scrolling(isAlwaysAtEnd || SockClient.IsMe(line.uid));
    }

    /// <summary>Takes the first line away, and keeps the others where they are being read.</summary>
    private UIChatItem TakeOldest()
    {
        var item = items.Dequeue();
        scroll.JumpTo(scroll.Scrolled - new Vector2(0, item.Box.Height + Spacing));
        return item;
    }
}
