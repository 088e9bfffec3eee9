using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Celebrates completed collections.</summary>
public sealed class UIMainCollection : CelebrationWindow
{
    /// <summary>For one, and for each of several: its name, and what it is good for.</summary>
    private const string alone = "{0}\n<color='#AFFF40'><size=50>{1}</size></color>", oneOfSeveral = "{0}  <color='#AFFF40'>{1}</color>";

    private const float Width = 640, Height = 430, RowHeight = 40, RayTurnTime = 24;

    /// <summary>More rows are written smaller.</summary>
    private const int MostRows = 6;

    private Action seen = null!;
    private UiBox mainPanel = null!;
    private WindowFrame frame = null!;
    private Label txtMainTex = null!;

    public string Text => txtMainTex.Text;

    /// <summary>Adds collections to the programme, with what they bring.</summary>
    public void Set(List<int> _complete_col_id, List<SObtain> _obtains)
    {
        int[] ids = [.. _complete_col_id];
        if (ids.Length == 0) return;
        Celebrations.Add(
            Celebration.Collection, _seen => Show(ids, _seen),
            () => CommonUIInstance.instance.obtainWindow.Show(_obtains, kind: Celebration.Sequel));
    }

    public override void ForceExit()
    {
        mainPanel.Object.CancelTweens();
        base.ForceExit();
    }

    public void PanelExit()
    {
        if (Object.IsShown) mainPanel.SpringClosed(End);
    }

    protected override void Build()
    {
        this.AddBlocker();
        mainPanel = this.AddBox("Panel").Size(Width, Height);
        var rays = mainPanel.AddImage("rays").Untouchable().Size(1000, 1000).Opacity(0.35f).Object;
        rays.Spin(RayTurnTime);
        frame = mainPanel.AddWindow("collection_complete", Width, Height);
        var buttons = frame.AddButtonRow();
        frame.Content.AddImage("star_on").Untouchable().At(Anchor.Top, 0, 4).Size(84, 84);
        txtMainTex = frame.Content.AddLabel("", Styles.Heading with { LineSpacing = 1.15f }).Fill(new Margins(0, 88, 0, 0));
        (txtMainTex.HasMarkup, txtMainTex.MinSize) = (true, 14);
        var next = buttons.AddPrimary("UI_CONFIRM").OnTap(PanelExit);
        Object.Add(new EnterKey(() => next));
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, PanelExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Show(int[] ids, Action _seen)
    {
        seen = _seen;
        frame.Height(Height + RowHeight * (Math.Min(ids.Length, MostRows) - 1));
        txtMainTex.Text = string.Join('\n', ids.Select(id => Describe(id, ids.Length == 1 ? alone : oneOfSeveral)));
        Object.IsShown = true;
        mainPanel.SpringOpen();
    }

    private void End()
    {
        Object.IsShown = false;
        seen();
    }

    private static string Describe(int id, string format)
    {
        var collection = CollectionDataTable.GetCollectionInfo(id);
        var benefit = LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_BENEFIT_KEY.With(collection.buffType));
        return format.With(TitleOf(collection), benefit.With(collection.buffValue, collection.buffValue * PuzzleManager.SecondsPerMove));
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
                return progress < 0 ? title : title[..progress].TrimEnd();
            default:
                return "";
        }
    }

    private static string Title(string name) => LanguageDataTable.GetUILanguage(CollectionDataTable.AVATAR_UNIT_TITLE_KEY.With(name));
}
