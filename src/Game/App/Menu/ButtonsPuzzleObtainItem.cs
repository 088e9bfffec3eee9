/*
 * Fills one slot of the strip with a reward's picture and its name or count, both looked up by
 * type and value, and shows it.
 */
using GameLib.Foundation;

namespace GameLib.App;

/// <summary>A reward on the strip of a puzzle's rewards.</summary>
public sealed class ButtonsPuzzleObtainItem : UiPart
{
    private Image mIcon = null!;
    private Label mCount = null!;

    public void Set(int _type, int _value)
    {
        mIcon.Picture = EnumHelper.GetPresentSprite(_type, _value);
        // Without a text the label is emptied, since the slot is reused and would keep the last
        // reward's.
        mCount.Text = EnumHelper.TryGetPresentNameOrCount(_type, _value, out var text) ? text : "";
        this.Shown(true);
    }

    protected override void Build()
    {
        this.Size(104, 84);
        mIcon = this.AddImage(null, "Icon").Untouchable().At(0, 12).Size(54, 54);
        mIcon.KeepsShape = true;
        mCount = this.AddLabel("", Styles.Gold with { Size = 20, Outline = 2 }).Along(Edge.Bottom, 26);
        mCount.MinSize = 12;
    }
}
