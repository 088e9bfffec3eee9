/*
 * Shows a card that sums up the player, filled with values copied from PlayerInfo whenever it is
 * told to. Build creates the parts once, SetProfile fills them all, and ShowVip renews just the
 * VIP strip. The card doesn't listen for changes itself: MainMenu calls SetProfile when it is
 * shown and when possessions or the emoticon change, and ShowVip along with the red dots. Both
 * need the fields that Build sets.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;

namespace GameLib.App;

/// <summary>The player's level, name, grade and progress. A tap opens the details.</summary>
public sealed class MainMenuProfile : UiPart
{
    private LevelBadge_UI level = null!;
    private AGradeMark_UI grade = null!;
    private UIFlowText txtNickname = null!;
    private Gauge imgGauge = null!;
    private FashionMark_UI fashionMark = null!;
    private UIStateEmoticon emoticon = null!;
    private Image basicProfileFrame = null!, masterProfileFrame = null!, vip = null!;
    private Label txtVip = null!;

    public void SetProfile()
    {
        var player = PlayerInfo.Instance;
        var isMaster = player.avatar.IsExistMasterToken();
        // Both frames take opposite values of one flag, so exactly one of them is visible after
        // each call.
        basicProfileFrame.Shown(!isMaster);
        masterProfileFrame.Shown(isMaster);
        level.Set(player.playerLv);
        grade.Set(player.avatar.GetGrade());
        txtNickname.Set(player.avatar.GetNickname(), true);
        // The table gives a percentage and the gauge takes a share: 42.5 becomes 0.425 for the
        // gauge, and is multiplied back for the label, which shows two decimals.
        var share = LevelDataTable.GetPlayerCurrExpPer() / 100;
        imgGauge.Share = share;
        imgGauge.Label.Text = "{0:f2}%".With(share * 100);
        fashionMark.Set(player.avatar.GetFashionPoint());
        emoticon.Set(player.avatar.GetEmoticonID());
        ShowVip();
    }

    /// <summary>Shows how long the player is a VIP.</summary>
    public void ShowVip()
    {
        var player = PlayerInfo.Instance;
        vip.Shown(player.IsBenefitType(EBenefitDataType.Vip));
        // Reads back what the line above has just set, so the remaining days are asked for only
        // while the benefit runs.
        if (vip.Object.IsShown) txtVip.Text = "VIP " + player.GetBenefitRemainDay(EBenefitDataType.Vip);
    }

    protected override void Build()
    {
        this.Size(372, 96);
        // The player's number is read at the tap, not when the card is built.
        var card = this.AddButton().Fill().OnTap(static () => CommonUIInstance.instance.userDetailInfo.Set(PlayerInfo.Instance.playerSN));
        basicProfileFrame = card.AddImage("panel_card").Untouchable().Fill();
        // It comes up where other screens have the button that leads back here.
        card.Surprise = UiInput.LongSurprise;
        masterProfileFrame = card.AddImage("panel_card_selected").Untouchable().Fill().Hidden();
        level = card.AddPart(new LevelBadge_UI()).At(Anchor.Left, 10, 2);
        txtNickname = card.AddPart(new UIFlowText(Styles.Heading with { Size = 26 })).At(Anchor.TopLeft, 96, -12).Size(174, 36);
        imgGauge = card.AddGauge("cyan").At(Anchor.BottomLeft, 94, 18).Size(178, 24);
        grade = card.AddPart(new AGradeMark_UI()).At(Anchor.Right, -12, 2).Scale(0.9f);
        fashionMark = card.AddPart(new FashionMark_UI()).At(Anchor.TopRight, 6, 6).Size(38, 38);
        // Hangs below the card's lower edge, and belongs to this part instead of the card, so it
        // isn't part of the button.
        vip = this.AddImage("panel_notice").Untouchable().At(Anchor.BottomLeft, 90, -30).Size(186, 34).Hidden();
        txtVip = vip.AddLabel("", Styles.Gold with { Size = 18 }).Fill(new Margins(14, 0, 14, 2));
        txtVip.MinSize = 12;
        emoticon = card.AddPart(new UIStateEmoticon(hasText: false)).At(Anchor.TopLeft, -10, 10).Size(38, 38);
    }
}
