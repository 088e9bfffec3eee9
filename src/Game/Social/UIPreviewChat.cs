namespace GameLib;

/// <summary>The strip with the last lines of the chat. Empty as yet.</summary>
public sealed class UIPreviewChat : UiPart
{
    public void Close() => Object.IsShown = false;
}
