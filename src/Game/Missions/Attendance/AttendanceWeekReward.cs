/*
 * Shows a week's bonus as either its picture or the stamp, never both. Set puts the cell straight
 * into one of the two states, and Attend moves it to the stamped one with a throb. AttendanceMain
 * picks the value that fits the avatar and calls Attend a little after the stamp of the day that
 * completes the week.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>The extra reward for a whole week on the attendance board.</summary>
public sealed class AttendanceWeekReward : UiPart
{
    private Image imgItem = null!, attend = null!;
    private Label txtItemCount = null!;

    public void Set(EPresentType _type, int _value, bool _is_attend)
    {
        imgItem.Picture = EnumHelper.GetPresentSprite(_type, _value);
        txtItemCount.Shown(EnumHelper.TryGetPresentNameOrCount(_type, _value, out var text));
        txtItemCount.Text = text;
        attend.Shown(_is_attend);
        imgItem.Shown(!_is_attend);
    }

    public void Attend()
    {
        imgItem.Hidden();
        attend.Shown(true).Throb();
    }

    protected override void Build()
    {
        this.AddImage("panel_card_gold").Untouchable().Fill();
        this.AddLabel("", Styles.Small with { Size = 17, Colour = Colour.White }).Along(Edge.Top, 24, new Margins(10, 8, 10, 0)).Say("attendance_week").MinSize = 11;
        imgItem = this.AddImage(null, "Item").Untouchable().At(-34, -9).Size(58, 58);
        imgItem.KeepsShape = true;
        txtItemCount = this.AddLabel("", Styles.Gold with { Size = 20, Outline = 2 }).At(36, -10).Size(76, 34);
        txtItemCount.MinSize = 12;
        // Hidden until Set decides, because AttendanceMain skips Set when the month's rows don't
        // match its cells in number.
        attend = this.AddImage("map_stamp_clear").Untouchable().At(-34, -9).Size(58, 58).Turn(-12).Hidden();
    }
}
