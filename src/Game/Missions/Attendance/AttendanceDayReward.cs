using System.Numerics;
using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A day of the attendance board: what it brings, and the stamp once the player was there.</summary>
public sealed class AttendanceDayReward : UiPart
{
    private const float StampTime = 0.28f, StampTurn = -12;

    private Image imgPannel = null!, imgItem = null!, attend = null!;
    private Label txtDayCount = null!, txtItemCount = null!;
    private Particles attendFx = null!;

    /// <param name="_day">Counted from 1.</param>
    /// <param name="_pannel">The background, which tells past, today and later apart.</param>
    /// <param name="_type">The reward's kind.</param>
    /// <param name="_value">How much, or which item.</param>
    /// <param name="_is_attend">Whether it is stamped.</param>
    public void Set(int _day, Picture? _pannel, EPresentType _type, int _value, bool _is_attend)
    {
        txtDayCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_TODAY_ATTENDANCE").With(_day);
        imgPannel.Picture = _pannel;
        imgItem.Picture = EnumHelper.GetPresentSprite(_type, _value);
        txtItemCount.Shown(EnumHelper.TryGetPresentNameOrCount(_type, _value, out var text));
        txtItemCount.Text = text;
        attend.Object.CancelTweens();
        attend.Shown(_is_attend).Scale(1).Opacity(1);
        imgItem.Shown(!_is_attend);
    }

    /// <summary>Says that the day's reward can be had tomorrow.</summary>
    public void Promise() => txtDayCount.Text = LanguageDataTable.GetUILanguage("attendance_tomorrow");

    /// <summary>Plays the animation in which the day gets its stamp.</summary>
    public void Attend()
    {
        // The sparks fly over the other days.
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        attend.Shown(true).Scale(2.6f).Opacity(0);
        attend.FadeTo(1, StampTime / 2);
        attend.Object.ScaleTo(Vector3.One, StampTime).Ease(Ease.InCubic).OnEnd(() =>
        {
            imgItem.Hidden();
            attendFx.Play();
            SoundManager.PlayOneShot(ESOUND_EFFECT.attendance_stamp);
        });
    }

    protected override void Build()
    {
        imgPannel = this.AddImage(null, "Panel").Untouchable().Fill();
        txtDayCount = this.AddLabel("", Styles.Small with { Size = 20, Colour = Colour.White }).Along(Edge.Top, 24, new Margins(8, 7, 8, 0));
        txtDayCount.MinSize = 11;
        imgItem = this.AddImage(null, "Item").Untouchable().At(-29, -10).Size(52, 52);
        imgItem.KeepsShape = true;
        txtItemCount = this.AddLabel("", Styles.Gold with { Size = 21, Outline = 2 }).At(27, -11).Size(62, 34);
        txtItemCount.MinSize = 12;
        attendFx = this.AddSparks(HudSparks.Burst);
        // The stamp lies over the reward's picture, where it covers neither the day nor the amount.
        attend = this.AddImage("map_stamp_clear").Untouchable().At(-29, -8).Size(58, 58).Turn(StampTurn);
    }
}
