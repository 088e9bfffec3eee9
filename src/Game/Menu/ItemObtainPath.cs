/*
 * Each row shows one destination, and a tap passes the place from the latest Set to the go action.
 */
using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>One way to get an item, and the button that leads there.</summary>
public sealed class ItemObtainPath(Action<EMAIN_UI_TYPE> go) : UiPart
{
    private Label txtTitle = null!, txtSubTitle = null!;
    private EMAIN_UI_TYPE place;

    public void Set(int _idx, EMAIN_UI_TYPE _place)
    {
        // The tap handler reads this field only when pressed, so a row that is set again leads to
        // its new place.
        place = _place;
        // The index counts from zero and the text from one, so index 0 shows 1.
        txtTitle.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_OBTAIN_WAY_COUNT").With(_idx + 1);
        txtSubTitle.Text = GameDataTable.GetMenuLanguage(_place);
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        txtTitle = this.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).At(Anchor.TopLeft, 24, -12).Size(260, 28);
        txtSubTitle = this.AddLabel("", Styles.Heading with { Size = 27 }, Anchor.Left).At(Anchor.BottomLeft, 24, 13).Size(290, 42);
        txtSubTitle.MinSize = 16;
        this.AddPrimary("obtain_go").At(Anchor.Right, -16, 0).Size(150, 66).OnTap(() => go(place), rest: 30);
    }
}
