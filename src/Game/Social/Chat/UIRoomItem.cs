/*
 * Draws one WhisperRoom as a row and opens that room when tapped. Build makes the button, pictures
 * and labels that Set then fills, so Set can only run after it. The marks for the open room and
 * for news are worked out at the moment of Set; the row doesn't listen to WhisperRooms.Changed, so
 * whoever owns it must call Set again to refresh them.
 */
using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>A conversation partner in the list of whispers. A tap opens their room.</summary>
public sealed class UIRoomItem : UiPart
{
    private WhisperRoom? room;
    private WhisperRooms? rooms;
    private Image selectedBg = null!, notifiedBg = null!;
    private Label nicknameText = null!;
    private AGradeMark_UI uiGradeMark = null!;

    public void Set(WhisperRoom _room, WhisperRooms _rooms)
    {
        (room, rooms) = (_room, _rooms);
        nicknameText.Text = _room.Talker.nick;
        uiGradeMark.Set(_room.Talker.grade);
        selectedBg.Shown(_room == _rooms.Active);
        notifiedBg.Shown(_room.HasNews);
    }

    protected override void Build()
    {
        this.Height(60);
        var selectButton = this.AddButton().Fill().OnTap(() =>
        {
            // SelectActiveRoom raises Changed even for the room that is already open, so such a
            // tap is dropped here, as is one before the first Set.
            if (room != null && room != rooms?.Active) rooms?.SelectActiveRoom(room);
        });
        selectButton.AddImage("panel_card").Untouchable().Fill();
        selectedBg = selectButton.AddImage("panel_card_selected").Untouchable().Fill();
        uiGradeMark = selectButton.AddPart(new AGradeMark_UI()).Scale(0.42f).At(Anchor.Left, -16, 0);
        nicknameText = selectButton.AddLabel("", Styles.Body with { Size = 21, LineSpacing = 1 }, Anchor.Left).Fill(new Margins(54, 2, 12, 4));
        nicknameText.MinSize = 13;
        notifiedBg = selectButton.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, -2, 4).Size(24, 24);
    }
}
