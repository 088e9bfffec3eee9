/*
 * Lets the player pick a picture, from all of them or from those used last. Build fills the full
 * grid once, while OnShow loads the recent ones anew each time. Both kinds of item call Choose,
 * which stores the number, closes the menu and then passes the number to Chosen.
 */
using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>All pictures that can be sent, above them the last ones used.</summary>
public sealed class UIEmoticonMenu : UiPart
{
    private const int Columns = 4;

    private const float CellSize = 84;

    private readonly List<UIEmoticonItem> uiRecentlyUsedEmoticons = [];

    /// <summary>Gets the number of the picture that the player chose.</summary>
    public required Action<ushort> Chosen { get; init; }

    protected override void Build()
    {
        // Four cells of 84 take 336, and 60 more for the margins makes 396. The scroll view's
        // margins leave 342, so four columns still fit there.
        this.Size(Columns * CellSize + 60, 440).AddImage("panel_popup").Fill();
        this.AddLabel("", Styles.Small, Anchor.Left).Along(Edge.Top, 30, new Margins(30, 20, 30, 0)).Say("emoticon_recent");
        var recent = this.AddGrid(CellSize, CellSize).Along(Edge.Top, CellSize, new Margins(30, 48, 30, 0));
        for (var i = 0; i < RecentEmoticons.Most; i++) uiRecentlyUsedEmoticons.Add(recent.AddPart(new UIEmoticonItem(Choose)));
        this.AddImage("divider").Untouchable().Along(Edge.Top, 4, new Margins(30, 140, 30, 0));
        var all = this.AddScrollView().Fill(new Margins(30, 150, 24, 28));
        all.Content.Object.Add(new GridLayout(new(CellSize, CellSize)));
        all.Content.Fit();
        foreach (var id in EmoticonDataTable.Pictures.Keys.Order()) all.Content.AddPart(new UIEmoticonItem(Choose)).Set((ushort)id);
    }

    protected override void OnShow()
    {
        EscapeManager.PushEscape(Object.Id, Close);
        // Stored oldest first, so they are turned round, and numbers without a picture are
        // dropped. Stored 3, 7 and 9 become 9, 7, 3, and the fourth place gets 0, which hides it.
        var recent = RecentEmoticons.Load().Reverse().Where(static id => EmoticonDataTable.Pictures.ContainsKey(id)).ToList();
        for (var i = 0; i < uiRecentlyUsedEmoticons.Count; i++) uiRecentlyUsedEmoticons[i].Set(i < recent.Count ? recent[i] : (ushort)0);
        this.SpringOpen();
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Close() => Object.IsShown = false;

    private void Choose(ushort id)
    {
        RecentEmoticons.Add(id);
        Close();
        Chosen(id);
    }
}
