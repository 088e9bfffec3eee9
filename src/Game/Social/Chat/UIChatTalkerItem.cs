/*
 * A row of the finder's list, built once and refilled by Set for whichever player it has to show.
 * The tap handler is attached only in Build and reads the stored talker when tapped, so it follows
 * the latest Set and needs no new handler for each player.
 */
using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>A player who was found. A tap opens the room with them.</summary>
public sealed class UIChatTalkerItem(UIMainChat main) : UiPart
{
    private STargetTalkerInfo talker;
    private Label nickText = null!;
    private AGradeMark_UI uiGradeMark = null!;

    public void Set(STargetTalkerInfo _talker)
    {
        talker = _talker;
        nickText.Text = _talker.nick;
        uiGradeMark.Set(_talker.grade);
    }

    protected override void Build()
    {
        var selectButton = this.AddButton().Fill().OnTap(() => main.MoveToPrivateTab(talker));
        selectButton.AddImage("panel_card").Untouchable().Fill();
        uiGradeMark = selectButton.AddPart(new AGradeMark_UI()).Scale(0.45f).At(Anchor.Left, -10, 0);
        nickText = selectButton.AddLabel("", Styles.Body with { Size = 24 }, Anchor.Left).Fill(new Margins(68, 2, 60, 4)).AsName();
        selectButton.AddImage("icon_chat").Untouchable().At(Anchor.Right, -18, 0).Size(32, 32);
    }
}
