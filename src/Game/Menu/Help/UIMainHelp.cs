using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Menu;

/// <summary>
/// The help window: topics on the left, about the game's screens or about the puzzle, and the page of one on the right.
/// Which pictures, texts and films a page has is written in the help table.
/// </summary>
public sealed class UIMainHelp : Dialog
{
    /// <summary>How many topics stay visible above the open one.</summary>
    private const int SCROLL_CORR_INDEX = 6;

    private const float TopicsWidth = 330, TopicHeight = 58;

    private TabBar tabs = null!;
    private ListView<ItemHelpTab> tabScroll = null!;
    private HelpPage explainScroll = null!;
    private SHelp[] helpInfoArray_ = [];
    private int lastStage_;

    public EHelpTabType tabType { get; private set; }

    public EHelpCategory helpCategory { get; private set; }

    public void Set(EHelpTabType _help_tab_type)
    {
        tabType = _help_tab_type;
        lastStage_ = PlayerInfo.Instance.puzzle.lastStage;
        SelectTab((int)tabType >= HelpDataTable.PUZZLE_HELP_CUTLINE_INDEX ? EHelpCategory.PuzzleHelp : EHelpCategory.UIHelp);
        explainScroll.Clear();
        Open(() => explainScroll.Show(tabType));
    }

    /// <summary>Lists the topics of a category and scrolls to the open one.</summary>
    public void SelectTab(EHelpCategory _help_type)
    {
        helpCategory = _help_type;
        tabs.Selected = (int)_help_type;
        helpInfoArray_ = HelpDataTable.GetHelpType(_help_type);
        tabScroll.Count = helpInfoArray_.Length;
        tabScroll.ScrollTo(Math.Max(0, FindSelectHelpInfoIdx() - SCROLL_CORR_INDEX), 0);
    }

    public void RefreshScroll(EHelpTabType _help_tab_type)
    {
        tabType = _help_tab_type;
        tabScroll.Refresh();
        explainScroll.Show(tabType);
    }

    /// <summary>Whether a topic is about something that the player hasn't unlocked yet.</summary>
    public bool IsLock(int _unlock_lv) => lastStage_ < _unlock_lv;

    protected override void Build()
    {
        var content = AddFrame("help_title", 1220, 650).OnClose(Close).Content;
        var topics = content.AddBox("Topics").Along(Edge.Left, TopicsWidth);
        tabs = topics.AddTabs(OpenCategory).Tab("help_tab_ui").Tab("help_tab_puzzle").Along(Edge.Top, 60, new Margins(14, 4, 14, 0));
        var list = topics.AddWell().Fill(new Margins(0, 58, 0, 0));
        tabScroll = list.AddList(TopicHeight, parent => parent.AddPart(new ItemHelpTab(this)), (cell, at) => cell.Set(helpInfoArray_[at]), 1, 4, new Margins(0, 2, 14, 2)).Fill(10);
        tabScroll.View.AddScrollBar();
        explainScroll = content.AddWell().Fill(new Margins(TopicsWidth + 18, 10, 0, 0)).AddPart(new HelpPage()).Fill(12);
    }

    protected override void Closed() => explainScroll.Clear();

    private int FindSelectHelpInfoIdx() => Math.Max(0, Array.FindIndex(helpInfoArray_, row => row.id == (int)tabType));

    private void OpenCategory(int category)
    {
        RefreshScroll(category == (int)EHelpCategory.PuzzleHelp ? EHelpTabType.ThreeMatch : EHelpTabType.ItemShop);
        SelectTab((EHelpCategory)category);
    }
}
