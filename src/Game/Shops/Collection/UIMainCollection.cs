using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>
/// Celebrates completed collections one after the other, then shows their rewards. It waits for a running lesson to end and survives changes of
/// the menu.
/// </summary>
public sealed class UIMainCollection : UiPart
{
    private const string format = "{0}\n<color='#AFFF40'><size=50>{1}</size></color>";

    private const float Width = 640, Height = 430, RayTurnTime = 24;

    private readonly Queue<int> completeCollection_ = [];
    private readonly List<SObtain> obtains_ = [];
    private Image touchBlocking = null!;
    private UiBox mainPanel = null!;
    private Label txtMainTex = null!;

    public string Text => txtMainTex.Text;

    /// <summary>Collections reported while others are shown are added to the queue.</summary>
    public void Set(List<int> _complete_col_id, List<SObtain> _obtains)
    {
        if (_complete_col_id.Count == 0) return;
        foreach (var id in _complete_col_id) completeCollection_.Enqueue(id);
        obtains_.AddRange(_obtains);
        if (Object.IsShown) return;
        Show(false);
        Object.IsShown = true;
        Start(WaitForLesson());
    }

    public void PanelExit() => mainPanel.SpringClosed(() =>
    {
        if (completeCollection_.Count > 0)
        {
            ShowCollectionComplete(completeCollection_.Dequeue());
            return;
        }
        Object.IsShown = false;
        var won = obtains_.ToList();
        obtains_.Clear();
        RewardShow.Show(new Receipt(won));
    }, isReplaced: completeCollection_.Count > 0);

    protected override void Build()
    {
        touchBlocking = this.AddBlocker();
        mainPanel = this.AddBox("Panel").Size(Width, Height);
        var rays = mainPanel.AddImage("rays").Untouchable().Size(1000, 1000).Opacity(0.35f).Object;
        rays.Spin(RayTurnTime);
        var frame = mainPanel.AddWindow("collection_complete", Width, Height);
        var buttons = frame.AddButtonRow();
        frame.Content.AddImage("star_on").Untouchable().At(Anchor.Top, 0, 4).Size(84, 84);
        txtMainTex = frame.Content.AddLabel("", Styles.Heading with { LineSpacing = 1.15f }).Fill(new Margins(0, 88, 0, 0));
        txtMainTex.HasMarkup = true;
        var next = buttons.AddPrimary("UI_CONFIRM").OnTap(PanelExit);
        Object.Add(new EnterKey(() => next));
    }

    protected override void OnWake() => PlayerInfo.Instance.Forgotten += () =>
    {
        StopRoutines();
        mainPanel.Object.CancelTweens();
        completeCollection_.Clear();
        obtains_.Clear();
        Object.IsShown = false;
    };

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private IEnumerator<Wait> WaitForLesson()
    {
        yield return Wait.Until(static () => !TutorialManager.isTutorialProgress);
        Show(true);
        ShowCollectionComplete(completeCollection_.Dequeue());
    }

    private void Show(bool isShown)
    {
        touchBlocking.Shown(isShown);
        mainPanel.Shown(isShown);
    }

    private void ShowCollectionComplete(int id)
    {
        var collection = CollectionDataTable.GetCollectionInfo(id);
        var benefit = LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_BENEFIT_KEY.With(collection.buffType));
        txtMainTex.Text = format.With(TitleOf(collection), benefit.With(collection.buffValue, collection.buffValue * PuzzleManager.SecondsPerMove));
        // Pressing the back key has removed the previous entry.
        EscapeManager.PushEscape(Object.Id, PanelExit);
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
                var progress = title.IndexOf('(');
                return progress < 0 ? title : title[..progress];
            default:
                return "";
        }
    }

    private static string Title(string name) => LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_TITLE_KEY.With(name));
}
