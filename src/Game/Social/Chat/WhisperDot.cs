namespace GameLib.Social;

/// <summary>A mark on a strip of the chat while a whisper waits to be read, since newer lines may have taken its place there.</summary>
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
