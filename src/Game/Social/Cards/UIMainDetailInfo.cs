/*
 * Loads and shows the card of one player. Set clears the last card through Init, opens the dialog
 * and sends its requests through Ask; the answers are kept in otherInfo_ and detailInfo_, and when
 * both are there UpdateAll fills the panel and hides the spinner. On the player's own card
 * otherInfo_ comes from local data, so only the details are fetched. Init and Closed raise the
 * counter opening, by which Ask recognises late answers. A finished comment goes out through
 * ChangeComment, which does nothing while detailInfo_ is null.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>
/// A player's card: the avatar with its gesture, levels, records and ranks. On their own card players write a comment and
/// choose a mood; on another's they ask for friendship.
/// </summary>
public sealed class UIMainDetailInfo : Dialog
{
    private const int MAX_COMMENT_LENGTH = FNetProtocol.UserComment.Longest;

    private const float Width = 1120, Height = 640, AvatarWidth = 350;

    private UiBox infoPanel = null!, loadingPanel = null!;
    private DetailInfoStateEmoticonPop stateEmoticonPopup = null!;
    private AvatarWindow avatar = null!;
    private DetailInfoHead head = null!;
    private DetailInfoRecords records = null!;
    private UIStateEmoticon stateEmoticon = null!;
    private Button btnStateEmoticon = null!, btnCommentSelect = null!, btnFollwFriend = null!;
    private Image moodSign = null!;
    private TextField txtComment = null!;
    private UiBox vip = null!;
    private Label txtBenefitRemainTime = null!;

    /// <summary>
    /// Both are null until their data is there. UpdateAll waits for the pair.
    /// </summary>
    private SOtherInfo? otherInfo_;
    private SDetailInfo? detailInfo_;

    /// <summary>Counts the openings, so that answers for an earlier card are ignored.</summary>
    private int opening;

    /// <summary>The player whose card is shown.</summary>
    public long sn_ { get; private set; }

    /// <summary>
    /// Init hides the panel and UpdateAll shows it, so this turns true only when both halves of the
    /// card's data have come.
    /// </summary>
    public bool IsFilled => infoPanel.Object.IsShown;

    private static PlayerInfo Player => PlayerInfo.Instance;

    private bool IsMine => Player.IsMe(sn_);

    /// <summary>Opens the card of a player. The game's own characters have none.</summary>
    public void Set(long _sn)
    {
        // Comes before the check of the number, so that a refused card leaves nothing of the last
        // one behind.
        Init();
        if (_sn < 0)
        {
            ForceExit();
            CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_USER_INFO_NOT_PLAYER"));
            return;
        }
        sn_ = _sn;
        Open();
        if (IsMine)
        {
            // Set before the details are asked for, so that their answer alone completes the pair
            // and fills the card.
            otherInfo_ = new SOtherInfo { sn = _sn, avatar = Player.avatar.GetAvatarInfo() };
        }
        // Fetched anew, since what is known of somebody may be from before a match with them.
        else
        {
            // The load only reports that it has ended; the record is then taken from OtherInfo.
            Ask<SOtherInfo>(static (sn, take) => OtherInfo.instance.RequestUnconditionalLoadOtherInfos(
            [sn], false, () => take(OtherInfo.instance.GetDirectOtherInfo(sn))), _sn, other => otherInfo_ = other);
        }
        Ask<SDetailInfo>(NetHelper.GetOtherDetailInfo, _sn, detail =>
        {
            // Keeps the player's own details in step with the server's answer, since ChangeComment
            // compares with them and writes to them.
            if (IsMine) Player.detail = detail;
            detailInfo_ = detail;
        });
    }

    /// <param name="_state_id">The mood; 0 for that of the player whose card is shown.</param>
    public void UpdateStateEmoticon(int _state_id) => stateEmoticon.Set(_state_id == 0 ? otherInfo_?.avatar.e ?? 0 : _state_id);

    protected override void Build()
    {
        var content = AddFrame("detail_title", Width, Height).OnClose(Close).Content;
        loadingPanel = content.AddBox("Loading").Fill();
        loadingPanel.AddPart(new Spinner());
        infoPanel = content.AddBox("Info").Fill(new Margins(0, -14, 0, -8));
        BuildAvatar();

        var side = infoPanel.AddBox("Side").Fill(new Margins(AvatarWidth + 20, 0, 0, 0));
        head = side.AddPart(new DetailInfoHead()).Along(Edge.Top, DetailInfoHead.Height);
        records = side.AddPart(new DetailInfoRecords()).Fill(new Margins(0, DetailInfoHead.Height + 12, 0, 76));
        BuildComment(side.AddBox("Comment").Along(Edge.Bottom, 62));
        stateEmoticonPopup = this.AddPart(new DetailInfoStateEmoticonPop { main = this }).Fill().Hidden();
    }

    public override void ForceExit()
    {
        // The mood list is a dialog of its own within this one, so it has to be ended along with
        // the card.
        stateEmoticonPopup.ForceExit();
        base.ForceExit();
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, () =>
    {
        // The back key discards a comment that was being written.
        detailInfo_ = null;
        // Must follow the clearing of detailInfo_: when closing ends the edit, ChangeComment finds
        // null and sends nothing.
        Close();
    });

    /// <summary>
    /// Requests still under way hold the older number, so their answers no longer fill a closed
    /// card.
    /// </summary>
    protected override void Closed() => opening++;

    /// <summary>Clears what the last card showed.</summary>
    private void Init()
    {
        // Comes first, while sn_ and detailInfo_ still belong to the last card. The edit that ends
        // here can then still be saved by ChangeComment.
        txtComment.Unfocus();
        opening++;
        sn_ = 0;
        otherInfo_ = null;
        detailInfo_ = null;
        infoPanel.Hidden();
        loadingPanel.Shown(true);
        stateEmoticonPopup.ForceExit();
        avatar.Hidden();
    }

    /// <summary>
    /// Sends a request and lets take store its answer. The two answers may come in either order;
    /// the one that completes the pair calls UpdateAll.
    /// </summary>
    private void Ask<T>(Action<long, Action<T>> ask, long sn, Action<T> take)
    {
        // Remembers the number at the time of asking. If a card asks at 4 and another is opened,
        // Init raises the number to 5, and the first card's answer is dropped because 4 is not 5.
        var asked = opening;
        ask(sn, answer =>
        {
            if (!IsAlive || asked != opening) return;
            take(answer);
            if (otherInfo_ != null && detailInfo_ != null) UpdateAll(otherInfo_, detailInfo_);
        });
    }

    private void UpdateAll(SOtherInfo other, SDetailInfo detail)
    {
        loadingPanel.Hidden();
        infoPanel.Shown(true);
        // Passing 0 takes the mood from otherInfo_, which is filled by now.
        UpdateStateEmoticon(0);
        UpdateAvatarInfo(other.avatar);
        head.Set(other.avatar);
        records.Set(detail);

        txtComment.Text = detail.comment;
        txtComment.IsInteractable = btnStateEmoticon.IsInteractable = IsMine;
        txtComment.Hint!.Text = IsMine ? LanguageDataTable.GetUILanguage("detail_comment_hint") : "";
        btnCommentSelect.Shown(IsMine);
        moodSign.Shown(IsMine);
        // Friendship can be asked for only while fType is 0. This also sets the button anew after
        // Follow has disabled it on an earlier card.
        btnFollwFriend.Shown(!IsMine).IsInteractable = other.fType == 0;
        vip.Shown(IsMine && Player.IsBenefitType(EBenefitDataType.Vip));
        txtBenefitRemainTime.Text = Player.GetBenefitRemainDay(EBenefitDataType.Vip);
    }

    private void UpdateAvatarInfo(in SAvatarInfo record)
    {
        avatar.Shown(true).Angle = 168;
        avatar.Frame.SetAsync<MainMenuController>(record, "AVATAR");
        if (record.v != 0) avatar.Frame.avatarController_!.PlayAvatarMotion(EAVATAR_MOTION.EMOTION, record, 0);
    }

    private void BuildAvatar()
    {
        var place = infoPanel.AddWell().Along(Edge.Left, AvatarWidth);
        place.AddImage("glow").Untouchable().At(0, -20).Size(520, 620).Tint(Colour.Parse("#A86BFF")).Opacity(0.85f);
        place.AddImage("glow").Untouchable().At(Anchor.Bottom, 0, 0).Size(380, 170).Tint(Colour.Parse("#FF7AC8")).Opacity(0.8f);
        avatar = place.AddPart(new AvatarWindow()).Fill(new Margins(6, 10, 6, 66));

        btnStateEmoticon = place.AddButton("panel_counter").At(Anchor.Bottom, 0, 12).Size(264, 56).OnTap(() => stateEmoticonPopup.Set());
        btnStateEmoticon.KeepsLook = true;
        stateEmoticon = btnStateEmoticon.AddPart(new UIStateEmoticon()).At(-4, 0);
        moodSign = btnStateEmoticon.AddImage("icon_edit").Untouchable().At(Anchor.Right, -14, 0).Size(24, 24).Opacity(0.7f);

        vip = place.AddBox("VIP").At(Anchor.TopLeft, 10, -10).Size(190, 46);
        var benefit = vip.AddButton("panel_counter").Fill().OnTap(static () => CommonUIInstance.instance.vipBenefit.OnEnter());
        benefit.AddImage("icon_crown").Untouchable().At(Anchor.Left, 12, 0).Size(30, 30).Tint(Colour.Parse("#FFE48A"));
        txtBenefitRemainTime = benefit.AddLabel("", Styles.Gold with { Size = 20 }).Fill(new Margins(46, 0, 12, 0));
        txtBenefitRemainTime.MinSize = 12;
    }

    private void BuildComment(UiBox place)
    {
        txtComment = place.AddTextField(style: Styles.Body with { Size = 23 }).Fill(new Margins(0, 0, 74, 0));
        txtComment.Limit = MAX_COMMENT_LENGTH - 1;
        // Submitting only gives up the focus. That ends the edit, and ChangeComment runs at the
        // end, so leaving the field in another way saves the comment too.
        txtComment.OnSubmit(_ => txtComment.Unfocus()).OnEnd(ChangeComment);
        btnCommentSelect = place.AddIconButton("edit").At(Anchor.Right).Size(62, 62).OnTap(txtComment.Focus);
        // Lies in the same place as the edit button; UpdateAll shows one of the two, depending on
        // IsMine.
        btnFollwFriend = place.AddIconButton("friends", isPrimary: true).At(Anchor.Right).Size(62, 62).OnTap(Follow);
    }

    private void ChangeComment(string text)
    {
        // Nothing is sent for another player's card, while the details are missing, or when the
        // text is unchanged.
        if (!IsMine || detailInfo_ == null || text == Player.detail.comment) return;
        if (text.Length > MAX_COMMENT_LENGTH) text = text[..MAX_COMMENT_LENGTH];
        // The player's details, the card's and the field get the same text, so the next edit is
        // compared with what was sent last.
        Player.detail.comment = detailInfo_.comment = txtComment.Text = text;
        ANetManager.ReplaceDetailInfoComment(text);
    }

    private void Follow()
    {
        // Disabled before the request goes out, so that a second press cannot repeat it.
        btnFollwFriend.IsInteractable = false;
        NetHelper.AskToBeFriends([sn_], "SYS_POPUP_FRINEND_REQUEST");
    }
}
