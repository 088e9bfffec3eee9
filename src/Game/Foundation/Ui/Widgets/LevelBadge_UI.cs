/*
 * Draws a level as stacked pictures, all made once in Build and then only shown or hidden. Set
 * first hides every border and star through Init, then shows the ones that fit the level and
 * writes the number. Level 650 gives the silver border, two stars and tens picture 5.
 */
using System.Globalization;

namespace GameLib.Foundation;

/// <summary>A player's level: its metal and stars count hundreds, its sign the tens.</summary>
public sealed class LevelBadge_UI : UiPart
{
    private const int MostStars = 3, Tens = 10;

    /// <summary>Each metal and the level at which it begins.</summary>
    private static readonly (string Name, int From)[] metals = [("bronze", 0), ("silver", 400), ("gold", 800)];

    private readonly Image[] tenLv = new Image[Tens];
    private readonly Image[] borders = new Image[metals.Length];
    private readonly Image[,] stars = new Image[metals.Length, MostStars];
    private Label txtLevel = null!;

    public void Init()
    {
        foreach (var border in borders) border.Hidden();
        foreach (var star in stars) star.Hidden();
    }

    public void Set(int _lv)
    {
        Init();
        // Init leaves these pictures alone, so each is switched here: 457 % 100 / 10 shows only
        // picture 5.
        for (var i = 0; i < Tens; i++) tenLv[i].Shown(_lv % 100 / 10 == i);
        SetBorderLine(_lv);
        SetStar(_lv);
        txtLevel.Text = _lv.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Only shows a border; the previous one stays unless Init has run first.
    /// </summary>
    public void SetBorderLine(int _lv) => borders[MetalOf(_lv)].Shown(true);

    public void SetStar(int _lv)
    {
        var metal = MetalOf(_lv);
        // Counts full hundreds since the metal began. Gold has no upper end, so 1250 gives 4, cut
        // to 3.
        var count = Math.Clamp((_lv - metals[metal].From) / 100, 0, MostStars);
        // Centres the row: two stars sit at -10 and 10, three at -20, 0 and 20.
        for (var i = 0; i < count; i++) stars[metal, i].Shown(true).At((i - (count - 1) / 2f) * 20, -32);
    }

    protected override void Build()
    {
        this.Size(76, 76);
        for (var i = 0; i < Tens; i++) tenLv[i] = Add($"level_tens_{i}", 64);
        for (var i = 0; i < metals.Length; i++) borders[i] = Add($"level_border_{metals[i].Name}", 90);
        for (var i = 0; i < metals.Length; i++)
        {
            for (var j = 0; j < MostStars; j++)
                stars[i, j] = Add($"level_star_{metals[i].Name}", 24);
        }
        txtLevel = this.AddLabel("", Styles.Heading with { Size = 28, Outline = 3 }).Size(64, 40);
        txtLevel.MinSize = 14;
        Init();

        Image Add(string picture, float size) => this.AddImage(UIIconHelper.instance.GetIcon(picture), picture).Untouchable().Size(size, size);
    }

    /// <summary>
    /// Needs the metals in ascending order, as the last match wins. A negative level matches none
    /// and falls back to bronze.
    /// </summary>
    private static int MetalOf(int level) => Array.FindLastIndex(metals, metal => level >= metal.From) is >= 0 and var metal ? metal : 0;
}
