namespace GameLib;

/// <summary>Sells hearts. Empty as yet.</summary>
public sealed class UIMainHeartBuy : SharedWindow
{
    public void Show() => MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
}
