using System.Numerics;

namespace GameLib.Foundation;

/// <summary>A banner with news from the server: it folds out, shows one line, and folds away.</summary>
public sealed class UISystemNotice(bool isUrgent = false) : UiPart
{
    /// <summary>All in seconds.</summary>
    private const float TEXT_IN_DURATION = 0.5f, TEXT_SCROLL_DURATION = 4.5f, POST_IN_DURATION = 0.15f, POST_OUT_DURATION = 0.15f;

    /// <summary>How far a long line goes past its end.</summary>
    private const float EndGap = 15;

    private UiBox banner = null!;
    private Label contentText = null!;
    private Routine? postCrt_;

    public string text => contentText.Text;

    /// <summary>The horizontal offset of the line from its resting place.</summary>
    private float Way
    {
        set => contentText.Box.Offset = new Vector2(value, 0);
    }

    /// <summary>Shows a line for some seconds, in place of the one before.</summary>
    /// <param name="_text_scroll">Whether it slides in, and on to its end if it is too long.</param>
    public void Post(string _content, float _posting_time, bool _text_scroll)
    {
        postCrt_?.Stop();
        Object.IsShown = true;
        postCrt_ = Start(Show(_content, _posting_time, _text_scroll));
    }

    public void PostOneLine(string _content, float _posting_time) => Post(_content.Replace("\n", ""), _posting_time, true);

    protected override void Build()
    {
        banner = this.AddBox("Banner").At(Anchor.Top, 0, isUrgent ? -28 : -104).Size(960, 68);
        banner.AddImage(isUrgent ? "panel_notice_urgent" : "panel_notice").Fill().Untouchable();
        banner.AddImage(isUrgent ? "icon_bell" : "icon_globe").At(Anchor.Left, 28).Size(36, 36).Untouchable();
        contentText = banner.AddPart(new ClipBox(), "View").Fill(new Margins(80, 0, 36, 0)).AddLabel("", Styles.Heading with { Size = 26 }).Fill();
    }

    private IEnumerator<Wait> Show(string content, float seconds, bool isScrolling)
    {
        contentText.Text = content;
        contentText.Wraps = !isScrolling;
        contentText.MinSize = isScrolling ? 0 : 16;
        var width = contentText.Box.Width;
        var overflow = isScrolling ? contentText.PreferredWidth - width : 0;
        contentText.Align = overflow > 0 ? Anchor.Left : Anchor.Center;
        Way = isScrolling ? width : 0;
        yield return Wait.For(Fold(0, 1, POST_IN_DURATION));
        if (isScrolling)
        {
            yield return Wait.For(Slide(width, 0, TEXT_IN_DURATION));
            yield return Wait.RealSeconds(seconds * 0.5f);
            if (overflow > 0) yield return Wait.For(Slide(0, -(overflow + EndGap), TEXT_SCROLL_DURATION));
            yield return Wait.RealSeconds(seconds * 0.5f);
        }
        else
        {
            yield return Wait.RealSeconds(seconds);
        }
        yield return Wait.For(Fold(1, 0, POST_OUT_DURATION));
        postCrt_ = null;
        Object.IsShown = false;
    }

    private Tween Fold(float from, float to, float seconds)
    {
        Object.CancelTweens();
        banner.Object.LocalScale = new Vector3(1, from, 1);
        return Object.Vary(from, to, seconds, height => banner.Object.LocalScale = new Vector3(1, height, 1)).RealTime();
    }

    private Tween Slide(float from, float to, float seconds) => Object.Vary(from, to, seconds, way => Way = way).RealTime();
}
