/*
 * Lays out a reward card in Build, with a heading at the top, a picture in the middle and gold
 * text at the bottom, which the Set overloads then fill.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>A reward: what it is for, its picture, and its name or how many.</summary>
public sealed class RewardView : UiPart
{
    private Label title = null!, amount = null!;
    private Image picture = null!;

    /// <summary>Of the picture, in units.</summary>
    public float PictureSize
    {
        // Replaces the 84 units from Build, so it takes effect only if set after Build.
        set => picture.Size(value, value);
    }

    /// <summary>
    /// When no name or count is found, an empty string clears the text of the previous reward.
    /// </summary>
    public void Set(string _title, SObtain _obtain) =>
        Set(_title, EnumHelper.GetPresentSprite(_obtain), EnumHelper.TryGetPresentNameOrCount(_obtain, out var text) ? text : "");

    public void Set(string _title, Picture? _picture, string _amount)
    {
        title.Text = _title;
        picture.Picture = _picture;
        amount.Text = _amount;
    }

    protected override void Build()
    {
        this.Size(270, 176).AddImage("panel_card").Fill();
        title = this.AddLabel("", Styles.Small with { Colour = Colour.White }).Along(Edge.Top, 30, new Margins(14, 12, 14, 0));
        title.MinSize = 14;
        picture = this.AddImage(null, "Picture").At(0, 2).Size(84, 84);
        picture.KeepsShape = true;
        amount = this.AddLabel("", Styles.Gold with { Size = 26 }).Along(Edge.Bottom, 34, new Margins(14, 0, 14, 10));
        amount.MinSize = 16;
    }
}
