/*
 * Build makes the parts of a bubble once, and Setup refills them for each line, deriving side,
 * background, colours and contents from the message alone. Setup ends by closing the options, so a
 * reused bubble doesn't show buttons opened for an earlier writer. The button handlers read the
 * current line when tapped and pass it, or the bubble itself, to the tab.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>A speech bubble of the chat window: the player's own to the right, all others to the left.</summary>
/// <param name="tab">Handles the buttons beside the writer's name. Without it there are none.</param>
public sealed class UIMainChatItem(UIPublicChat? tab = null) : UIChatItem
{
    private const float LongestRow = 640, EmoticonSize = 104;

    private StackLayout column = null!;
    private UiBox head = null!;
    private AGradeMark_UI uiGradeMark = null!;
    private Label nicknameText = null!, chatText = null!;
    private Image bubble = null!, emotionImage = null!;
    private Button optionButton = null!, privateChatButton = null!, followFriendButton = null!;

    /// <summary>
    /// Holds the default value until the first Setup. ShowOptions and the button handlers rely on
    /// it, so Setup stores it before anything else.
    /// </summary>
    public SChatMsgInfo Line { get; private set; }

    /// <summary>Whether the buttons that concern the writer are shown.</summary>
    internal bool HasOptions => privateChatButton.Object.IsShown;

    public override void Setup(SChatMsgInfo _msg)
    {
        Line = _msg;
        var isMine = SockClient.IsMe(_msg.uid);
        var isSystem = _msg.IsFromSystem();
        var hasText = _msg.msg.Length > 0;
        column.Align = isMine ? Anchor.TopRight : Anchor.TopLeft;
        // Being the player's own line is tested first, so it decides the background even before
        // the system look.
        bubble.Picture = World.Single<Skin>().Picture(isMine ? "panel_offer_special" : isSystem ? "panel_well" : "panel_card");
        nicknameText.Text = _msg.nickname;
        uiGradeMark.Set(_msg.grade);
        if (isSystem) uiGradeMark.Hidden();
        // A line with neither text nor emoticon shows no bubble, only its head.
        bubble.Shown(hasText || _msg.emoticon != 0);
        chatText.Style = chatText.Style with { Colour = isSystem ? CHATCONST.TEXTCOLOR_SYS : CHATCONST.TEXTCOLOR_PUBLIC };
        chatText.Shown(hasText).Text = _msg.msg;
        emotionImage.Shown(!hasText);
        // Text takes precedence: a line that has both text and an emoticon shows the text alone.
        if (!hasText) emotionImage.Picture = EmoticonDataTable.GetChatEmoticon(_msg.emoticon);
        // Needs a tab to handle the tap and another player as the writer. System lines carry uid
        // 0, so they get no button.
        optionButton.Shown(tab != null && !isMine && _msg.uid > 0);
        ShowOptions(false);
    }

    /// <summary>Shows or hides the buttons that concern the writer.</summary>
    public void ShowOptions(bool isOpen)
    {
        // HasOptions reads the state from this button, so it must be shown exactly when the
        // options are open.
        privateChatButton.Shown(isOpen);
        // False whenever the options close, so closing them asks for nothing. For a friend only
        // the whisper button appears.
        var isStranger = isOpen && !PlayerInfo.Instance.friend.IsFriend(Line.uid);
        // Starts disabled at each opening, and is enabled only once the answer has an fType of 0.
        followFriendButton.Shown(isStranger).IsInteractable = false;
        // The button stays off for players who have been asked already.
        if (isStranger) OtherInfo.instance.GetOtherInfo(this, () => Line.uid, other => followFriendButton.IsInteractable = other.fType == 0);
    }

    protected override void Build()
    {
        // Kept because Setup changes the alignment for each line, which moves head and bubble to
        // the writer's side.
        column = this.AsColumn(2).Fit().Object.Get<StackLayout>()!;
        head = this.AddRow(6).Height(36).Fit(width: true, height: false).Box;
        uiGradeMark = head.AddPart(new AGradeMark_UI()).Scale(0.38f).Size(36, 34);
        nicknameText = head.AddLabel("", Styles.Small with { Size = 21 }, Anchor.Left).Height(34).Fit(width: true, height: false);
        nicknameText.Wraps = false;
        optionButton = AddOption("settings", () => tab?.OpenOptions(this)).Reach(new Margins(-280, 0, 0, 0));
        privateChatButton = AddOption("chat", () => tab?.Whisper(Line));
        followFriendButton = AddOption("friends", () => tab?.Follow(Line));
        bubble = this.AddImage("panel_card").Untouchable().AsColumn(0, padding: new Margins(18, 9, 18, 11)).Fit(width: true);
        chatText = bubble.AddLabel("", Styles.Body with { Size = 26 }, Anchor.Left).Fit(width: true, maxWidth: LongestRow);
        emotionImage = bubble.AddImage(null, "Emoticon").Untouchable().Size(EmoticonSize, EmoticonSize);

        Button AddOption(string sign, Action action) => head.AddIconButton(sign).Named(sign).Size(34, 34).OnTap(action, rest: GameButtons.RestAfterToggle);
    }
}
