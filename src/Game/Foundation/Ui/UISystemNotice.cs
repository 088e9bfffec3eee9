namespace GameLib;

/// <summary>A banner with news from the server. Empty as yet.</summary>
public sealed class UISystemNotice : UiPart
{
    public void Post(string _content, float _posting_time, bool _text_scroll) { }

    public void PostOneLine(string _content, float _posting_time) => Post(_content.Replace("\n", ""), _posting_time, true);
}
