using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>A banner that opens for each text on the board. Long texts scroll.</summary>
public sealed class UIDisplayBoard(DisplayBoardManager manager) : UiPart
{
    public const float WholeWidth = 760;

    /// <summary>How long a text is shown in all, in seconds.</summary>
    public const float DISPLAY_TIME = TEXT_IN_DURATION + TEXT_SHOW_DURATION + TEXT_SCROLL_DURATION + TEXT_HIDE_DELAY;

    private const float TEXT_IN_DURATION = 0.6f, TEXT_SHOW_DURATION = 2.3f, TEXT_SCROLL_DURATION = 4.4f, TEXT_HIDE_DELAY = 2.5f, FoldTime = 0.25f;

    /// <summary>How far a long text scrolls beyond its end.</summary>
    private const float EndGap = 15;

    /// <summary>The banner's usual place, where it was first shown.</summary>
    private Vector2? home;

    private UiBox banner = null!;
    private Label displayText = null!;

    public string text => displayText.Text;

    /// <summary>Lets the banner appear on this screen, or keeps it away.</summary>
    /// <param name="_offset">From its usual place.</param>
    /// <param name="width">What the screen's buttons leave free.</param>
    public void ShowPopup(bool _show, Vector2 _offset = default, float width = WholeWidth)
    {
        Box.Width = width;
        home ??= Box.Offset;
        Box.Offset = home.Value + _offset;
        Object.IsShown = _show;
    }

    public void Post(SDisplayTextInfo _info)
    {
        displayText.Object.CancelTweens();
        banner.Object.CancelTweens();
        banner.Object.LocalScale = new Vector3(1, 0, 1);
        banner.Object.ScaleTo(Vector3.One, FoldTime).Ease(Ease.OutQuart).RealTime();
        displayText.Text = $"{_info.nick}: {_info.text}";
        displayText.Tint(DisplayBoardManager.ColourOf(_info));

        var (width, overflow) = (displayText.Box.Width, displayText.PreferredWidth - displayText.Box.Width);
        displayText.Align = overflow > 0 ? Anchor.Left : Anchor.Center;
        Slide(width, 0, TEXT_IN_DURATION);
        if (overflow > 0) Slide(0, -(overflow + EndGap), TEXT_SCROLL_DURATION).Delay(TEXT_IN_DURATION + TEXT_SHOW_DURATION);
    }

    public void Depost() => banner.Object.ScaleTo(Vector3.Zero, FoldTime).Ease(Ease.InOutBack).RealTime().OnEnd(() => displayText.Text = "");

    protected override void Build()
    {
        banner = this.Size(WholeWidth, 54).AddBox("Banner").Fill();
        banner.AddImage("panel_notice").Untouchable().Fill();
        banner.AddImage("icon_board").Untouchable().At(Anchor.Left, 22, 0).Size(34, 34);
        displayText = banner.AddPart(new ClipBox(), "View").Fill(new Margins(64, 0, 30, 0)).AddLabel("", Styles.Heading with { Size = 24 }).Fill();
        displayText.Wraps = false;
        banner.Object.LocalScale = Vector3.Zero;
        manager.Posted += Post;
        manager.Deposted += Depost;
    }

    protected override void OnDestroy()
    {
        manager.Posted -= Post;
        manager.Deposted -= Depost;
    }

    private Tween Slide(float from, float to, float seconds)
    {
        var line = displayText.Box;
        return displayText.Object.Vary(from, to, seconds, way => line.Offset = new Vector2(way, 0)).RealTime();
    }
}
