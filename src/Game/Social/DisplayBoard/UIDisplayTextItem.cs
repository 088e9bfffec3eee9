namespace GameLib;

public sealed class UIDisplayTextItem : UiPart
{
    public const float Height = 72;

    private Image ground = null!;
    private Label nickName = null!, displayText = null!;

    public void Setup(SDisplayTextInfo _info)
    {
        var isMine = _info.nick == PlayerInfo.Instance.avatar.GetNickname();
        ground.Picture = World.Single<Skin>().Picture(isMine ? "panel_card_selected" : "panel_card");
        nickName.Text = _info.nick;
        displayText.Text = _info.text;
        displayText.Tint(DisplayBoardManager.ColourOf(_info));
    }

    protected override void Build()
    {
        ground = this.AddImage("panel_card").Untouchable().Fill();
        nickName = this.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).Along(Edge.Left, 150, new Margins(20, 2, 0, 4));
        (nickName.MinSize, nickName.Wraps) = (11, false);
        displayText = this.AddLabel("", Styles.Body with { Size = 22 }, Anchor.Left).Fill(new Margins(182, 4, 18, 8));
        displayText.MinSize = 13;
    }
}
