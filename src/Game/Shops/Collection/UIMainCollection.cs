/*
 * Shows a window for each completed collection and waits for the player to confirm it. Set only
 * queues a celebration; Show runs when its turn comes and takes over the ids. ShowNext presents
 * the first id left, PanelExit removes it and springs the panel closed, and that leads back to
 * ShowNext. When no id is left, the window hides and calls seen to report that this celebration is
 * over.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Celebrates completed collections one after the other.</summary>
public sealed class UIMainCollection : CelebrationWindow
{
    private const string Format = "{0}\n<color='#AFFF40'><size=50>{1}</size></color>";

    private const float Width = 640, Height = 430, RayTurnTime = 24;

    /// <summary>The collections that the player has yet to confirm.</summary>
    private List<int> completeCollection_ = [];

    /// <summary>
    /// The id on display, which PanelExit removes from completeCollection_.
    /// </summary>
    private int shown;
    private Action seen = null!;
    private UiBox mainPanel = null!;
    private Label txtMainTex = null!;

    public string Text => txtMainTex.Text;

    /// <summary>Adds completed collections to the queue of celebrations, with their rewards.</summary>
    public void Set(List<int> _complete_col_id, List<SObtain> _obtains)
    {
        // A copy, because PanelExit removes ids from the list one by one and the caller's list has
        // to stay whole.
        List<int> left = [.. _complete_col_id];
        // Without ids nothing is queued, and the obtain window isn't scheduled by this call
        // either.
        if (left.Count == 0) return;
        Celebrations.Add(
            Celebration.Collection, _seen => Show(left, _seen),
            () => CommonUIInstance.instance.obtainWindow.Show(_obtains, kind: Celebration.Sequel));
    }

    public override void ForceExit()
    {
        // Stops a running spring before leaving, since the closing one has ShowNext as its
        // callback.
        mainPanel.Object.CancelTweens();
        base.ForceExit();
    }

    public void PanelExit()
    {
        // Remove returns false for an id that is already gone. With each id listed once, a second
        // tap or Escape during the closing spring therefore does nothing and can't skip a
        // collection.
        if (completeCollection_.Remove(shown)) mainPanel.SpringClosed(ShowNext);
    }

    protected override void Build()
    {
        this.AddBlocker();
        mainPanel = this.AddBox("Panel").Size(Width, Height);
        var rays = mainPanel.AddImage("rays").Untouchable().Size(1600, 1600).Opacity(0.6f).Object;
        rays.Spin(RayTurnTime);
        var frame = mainPanel.AddWindow("collection_complete", Width, Height);
        var buttons = frame.AddButtonRow();
        frame.Content.AddImage("star_on").Untouchable().At(Anchor.Top, 0, 4).Size(84, 84);
        txtMainTex = frame.Content.AddLabel("", Styles.Heading with { LineSpacing = 1.15f }).Fill(new Margins(0, 88, 0, 0));
        // Format colours and enlarges the benefit with tags, which need markup to take effect.
        txtMainTex.HasMarkup = true;
        var next = buttons.AddPrimary("UI_CONFIRM").OnTap(PanelExit);
        Object.Add(new EnterKey(() => next));
    }

    /// <summary>
    /// While the window is shown, Escape confirms just like the button. OnHide releases it under
    /// the same id, so the two have to stay a pair.
    /// </summary>
    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, PanelExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Show(List<int> ids, Action _seen)
    {
        (completeCollection_, seen) = (ids, _seen);
        ShowNext();
    }

    private void ShowNext()
    {
        // The window is hidden before seen is called, so it is out of the way when the next
        // celebration begins.
        Object.IsShown = completeCollection_.Count > 0;
        // The assignment inside the call records which id is on display before the panel opens.
        if (Object.IsShown) ShowCollectionComplete(shown = completeCollection_[0]);
        else seen();
    }

    private void ShowCollectionComplete(int id)
    {
        var collection = CollectionDataTable.GetCollectionInfo(id);
        var benefit = LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_BENEFIT_KEY.With(collection.buffType));
        txtMainTex.Text = Format.With(TitleOf(collection), benefit.With(collection.buffValue, collection.buffValue * PuzzleManager.SecondsPerMove));
        mainPanel.SpringOpen();
    }

    private static string TitleOf(SCollectionInfo collection)
    {
        switch ((ECollectionType)collection.collectionType)
        {
            case ECollectionType.Combo:
                return Title(collection.id.ToString(CultureInfo.InvariantCulture));
            case ECollectionType.Collect:
                // Without the progress in brackets, since the collection is complete.
                var title = Title(collection.parts).With(collection.value, collection.value);
                // Cuts at the first bracket, so a title such as "Hats (5/5)" becomes "Hats " with
                // its space. A title without a bracket gives -1 and stays whole.
                var progress = title.IndexOf('(');
                return progress < 0 ? title : title[..progress];
            default:
                return "";
        }
    }

    private static string Title(string name) => LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_TITLE_KEY.With(name));
}
