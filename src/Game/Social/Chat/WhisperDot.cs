namespace GameLib.Social;

/// <summary>Marks a strip of the chat while a whisper that gave way to newer words waits to be read.</summary>
public sealed class WhisperDot(WhisperRooms rooms) : UiPart
{
    private Image dot = null!;

    protected override void Build() => dot = this.Size(24, 24).AddImage("badge_dot").Untouchable().Fill();

    protected override void OnShow()
    {
        rooms.Changed += Refresh;
        Refresh();
    }

    protected override void OnHide() => rooms.Changed -= Refresh;

    private void Refresh() => dot.Shown(rooms.HasNews);
}
