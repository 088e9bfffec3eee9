namespace GameLib;

/// <summary>The help window. Empty as yet.</summary>
public sealed class UIMainHelp : SharedWindow
{
    public void Set(EHelpTabType _type) => MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
}
