using System.Numerics;
using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Social;

/// <summary>The newest words of the chat in one narrow line, for screens that need their room. A tap opens the whole chat.</summary>
public sealed class ChatLine : UiPart
{
    private const float EmoticonSize = 32;

    /// <summary>How long a text rests before and after it moves past.</summary>
    private const float RestSeconds = 1.6f;

    /// <summary>How far a text moves in a second, in units.</summary>
    private const float Speed = 70;

    private static readonly TextStyle lettering = new(19) { Outline = 2, OutlineColour = Colour.Parse("#1B0B44C0") };

    private Label words = null!;
    private Image emoticon = null!;

    /// <summary>The channel whose lines are shown.</summary>
    public EChatChannelType Channel { get; init; } = EChatChannelType.General;

    /// <summary>Whether phrases and emoticons can be sent from here.</summary>
    public bool HasShortcuts { get; init; }

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    protected override void Build()
    {
        var face = this.AddButton().Named("Chat line").Fill(new Margins(HasShortcuts ? ChatShortcuts.Width + 8 : 0, 0, 0, 0)).OnTap(static () => Chat.OpenFromStrip());
        face.IsSpringy = false;
        face.AddWell().Untouchable().Fill().Opacity(0.75f);
        face.AddImage("icon_chat").Untouchable().At(Anchor.Left, 10, 0).Size(26, 26).Opacity(0.8f);
        words = face.AddPart(new ClipBox(), "View").Fill(new Margins(42, 0, 22, 0)).AddLabel("", lettering, Anchor.Left).Fill();
        words.Wraps = false;
        emoticon = words.AddImage(null, "Emoticon").Untouchable().Size(EmoticonSize, EmoticonSize).Hidden();
        // The dot hardly reaches above the line, which lies at the window's upper edge beside a board.
        face.AddPart(new WhisperDot(Chat.rooms)).At(Anchor.TopRight, 6, 2);
        if (HasShortcuts) this.AddPart(new ChatShortcuts()).At(Anchor.Left);
    }

    protected override void OnShow()
    {
        Chat.Open(Channel);
        words.Text = LanguageDataTable.GetUILanguage("chat_line_empty");
        if (Chat.msgContainer.Lines.Count > 0) Show(Chat.msgContainer.Lines.Last());
        Chat.msgContainer.Added += Show;
    }

    protected override void OnHide() => Chat.msgContainer.Added -= Show;

    private void Show(SChatMsgInfo line)
    {
        words.Object.CancelTweens();
        words.Box.Offset = default;
        words.Text = UIPreviewChatItem.TextOf(line);
        words.Tint(UIPreviewChatItem.GetColorByMsgType(line));
        var picture = line.msg.Length == 0 && line.emoticon != 0 ? EmoticonDataTable.GetChatEmoticon(line.emoticon) : null;
        emoticon.Shown(picture != null).Picture = picture;
        var length = words.PreferredWidth;
        emoticon.At(Anchor.Left, length + 6, 0);
        if (picture != null) length += EmoticonSize + 12;
        var hidden = length - words.Box.Width;
        if (hidden <= 0) return;
        words.Object.Vary(0, -hidden, hidden / Speed, MoveTo).Delay(RestSeconds).RealTime().OnEnd(() => words.Object.After(RestSeconds, () => MoveTo(0)));
    }

    private void MoveTo(float way) => words.Box.Offset = new Vector2(way, 0);
}
