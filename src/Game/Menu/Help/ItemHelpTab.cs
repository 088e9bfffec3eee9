/*
 * Shows one help topic as a tab of the help window. Build creates the parts once; Set then fills
 * them from a table row and asks the window for the open topic, the category and the lock. The tab
 * doesn't watch these, so Set has to run again when one of them changes. A tap hands the topic's
 * id back to the window.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Menu;

public sealed class ItemHelpTab(UIMainHelp help) : UiPart
{
    /// <summary>The text outlines of topics about screens and about the puzzle; the open topic has a warmer one.</summary>
    private static readonly TextStyle[] baseOutline = [Outlined("#32006A"), Outlined("#710086")], selectOutline = [Outlined("#71006A"), Outlined("#A00043")];

    private Image imgBase = null!, imgSelect = null!, imgTitle = null!, lockPanel = null!;
    private Label txtTitle = null!;
    private SHelp helpInfo_;

    public void Set(SHelp _info)
    {
        helpInfo_ = _info;
        var isOpen = _info.id == (int)help.tabType;
        var isPuzzle = help.helpCategory == EHelpCategory.PuzzleHelp;
        imgBase.Shown(!isOpen);
        imgSelect.Shown(isOpen);
        imgTitle.Picture = HelpDataTable.GetTitleImage(_info.id);
        // The second outline of each pair is for the puzzle, so an open puzzle topic gets #A00043.
        txtTitle.Style = (isOpen ? selectOutline : baseOutline)[isPuzzle ? 1 : 0];
        // Puzzle titles are looked up by id, as in "help_depend_title_2001", the others by the
        // row's title word.
        txtTitle.Text = isPuzzle ? HelpDataTable.GetTitleLanguageForPuzzleHelp(_info.id) : HelpDataTable.GetTitleLanguageForUIHelp(_info.title);
        lockPanel.Shown(help.IsLock(_info.unlock));
    }

    protected override void Build()
    {
        imgBase = this.AddImage("panel_card").Untouchable().Fill();
        imgSelect = this.AddImage("panel_card_selected").Untouchable().Fill();
        imgTitle = this.AddImage(null, "Sign").Untouchable().At(Anchor.Left, 14, 1).Size(46, 46);
        imgTitle.KeepsShape = true;
        txtTitle = this.AddLabel("", baseOutline[0], Anchor.Left).Fill(new Margins(72, 2, 14, 4));
        txtTitle.MinSize = 14;
        lockPanel = this.AddImage("panel_well").Untouchable().Fill(2).Opacity(0.75f);
        lockPanel.AddImage("icon_lock").Untouchable().At(Anchor.Right, -12, 0).Size(36, 36);
        this.AddButton().Fill().OnTap(() =>
        {
            // The lock panel's visibility doubles as the locked state, so a locked topic ignores
            // taps. The id is read at the tap and thus belongs to the row set last.
            if (!lockPanel.Object.IsShown) help.RefreshScroll((EHelpTabType)helpInfo_.id);
        });
    }

    private static TextStyle Outlined(string colour) => Styles.Heading with { Size = 23, OutlineColour = Colour.Parse(colour) };
}
