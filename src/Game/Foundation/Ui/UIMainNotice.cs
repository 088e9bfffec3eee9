namespace GameLib;

/// <summary>A short notice that goes by itself. Empty as yet.</summary>
public sealed class UIMainNotice : SharedWindow
{
    public void Set(ENoticeType _type, string _notice, Action? _callback = null) => _callback?.Invoke();
}
