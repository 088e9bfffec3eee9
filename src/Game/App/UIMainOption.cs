namespace GameLib;

/// <summary>The options. Empty as yet.</summary>
public sealed class UIMainOption : SharedWindow
{
    public void Show() => MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
}
