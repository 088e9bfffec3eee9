/*
 * Draws one board text as a row, with the writer's name and a badge in the colour of the text.
 * Build makes the parts once, and Setup sets everything that differs between texts, so a row can
 * be filled again for another one.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Social;

public sealed class UIDisplayTextItem : UiPart
{
    public const float Height = 104;

    private Image ground = null!, badge = null!;
    private Label initial = null!, nickName = null!, displayText = null!;

    public void Setup(SDisplayTextInfo _info)
    {
        // A text carries no player number, so the player's own ones are told by the nickname
        // alone.
        var isMine = _info.nick == PlayerInfo.Instance.avatar.GetNickname();
        ground.Picture = World.Single<Skin>().Picture(isMine ? "panel_card_selected" : "panel_card");
        nickName.Text = _info.nick;
        displayText.Text = _info.text;
        var colour = DisplayBoardManager.ColourOf(_info);
        badge.Tint(colour);
        displayText.Tint(colour);
        // Takes a whole text element, so an emoji of two chars isn't cut in half as nick[0] would
        // do. An empty name gives an empty badge.
        initial.Text = StringInfo.GetNextTextElement(_info.nick);
    }

    protected override void Build()
    {
        ground = this.AddImage("panel_card").Untouchable().Fill();
        badge = this.AddImage("panel_tooltip").Untouchable().At(Anchor.Left, 16, 0).Size(60, 60);
        initial = badge.AddLabel("", Styles.Heading).Fill(new Margins(2, 0, 2, 4));
        nickName = this.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).Along(Edge.Top, 24, new Margins(92, 10, 18, 0)).AsName();
        displayText = this.AddWell().Untouchable().Fill(new Margins(88, 36, 12, 10))
            .AddLabel("", Styles.Body with { Size = 24, LineSpacing = 1 }, Anchor.Left).Fill(new Margins(14, 4, 14, 7));
        displayText.MinSize = 13;
    }
}
