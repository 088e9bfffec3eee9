using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Narrows a list of clothes to a place of the avatar.</summary>
/// <param name="places">In the order of the buttons; the first is chosen at first.</param>
/// <param name="chosen">Gets the place that the player chooses.</param>
public sealed class PlaceFilter(IReadOnlyList<EAVATAR_PARTS> places, Action<EAVATAR_PARTS> chosen) : UiPart
{
    public const float Cell = 58;

    private readonly List<(EAVATAR_PARTS Place, Image Selected)> buttons = [];

    public int Columns { get; init; } = 2;

    /// <summary>Whether the list shows less than the chosen place has, so that another press on it brings the rest back.</summary>
    public bool IsNarrowed { get; set; }

    /// <summary>The chosen place. Setting it doesn't call the listener.</summary>
    public EAVATAR_PARTS Selected
    {
        get;
        set
        {
            field = value;
            foreach (var (place, mark) in buttons) mark.Shown(place == value);
        }
    }

    /// <summary>Selects a slot and calls the listener, like a tap.</summary>
    public void Choose(EAVATAR_PARTS place)
    {
        if (Selected == place && !IsNarrowed) return;
        Selected = place;
        chosen(place);
    }

    protected override void Build()
    {
        var grid = this.AddGrid(Cell, Cell, 5).Fill();
        grid.Columns = Columns;
        foreach (var place in places)
        {
            var button = grid.AddButton("panel_card").OnTap(() => Choose(place));
            var mark = button.AddImage("panel_card_selected").Untouchable().Fill(-2);
            if (place == EAVATAR_PARTS.ALL) button.AddLabel("", Styles.Button with { Size = 18 }).Fill(4).Say("clothes_all");
            else button.AddImage(UIIconHelper.instance.GetPartsIcon(place), "Sign").Untouchable().Size(40, 40);
            buttons.Add((place, mark));
        }
        Selected = places[0];
    }
}
