/*
 * Shows one chat line as a single label of at most two rows, coloured by the kind of message.
 * Setup takes the wording from TextOf and the colour from GetColorByMsgType, then places a picture
 * behind the name if the line is only an emoticon.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Live;

namespace GameLib.Social;

/// <summary>A line in the strip: who said it, and what. It fills the strip, so that no half of another line is seen above.</summary>
public sealed class UIPreviewChatItem : UIChatItem
{
    internal static readonly TextStyle Lettering = new(19) { Outline = 2, OutlineColour = Colour.Parse("#1B0B44C0") };

    private const float Height = 44, EmoticonSize = 40;

    private Label chatText = null!;
    private Image emotionImage = null!;

    public override void Setup(SChatMsgInfo _msg)
    {
        chatText.Style = Lettering with { Colour = GetColorByMsgType(_msg) };
        chatText.Text = TextOf(_msg);
        // An emoticon is drawn only where there is no text, as both would take the same place.
        var hasPicture = _msg.msg.Length == 0 && _msg.emoticon != 0;
        emotionImage.Shown(hasPicture);
        if (!hasPicture) return;
        emotionImage.Picture = EmoticonDataTable.GetChatEmoticon(_msg.emoticon);
        // Measured after style and text are set, since both decide the width. A name 100 wide puts
        // the picture at 108.
        emotionImage.At(Anchor.Left, chatText.PreferredWidth + 8, 0);
    }

    /// <summary>
    /// With a name shortened to Anna, "hi" becomes "Anna: hi", or "[1:1]Anna: hi" in a whisper from
    /// her. For an emoticon nothing follows the colon.
    /// </summary>
    internal static string TextOf(SChatMsgInfo line)
    {
        var name = GameStringHelper.AbbreviateNickname(line.nickname);
        return line.msgType switch
        {
            SChatMsgInfo.MsgType.Private_Me => LanguageDataTable.GetSystemLanguage(
                line.msg.Length > 0 ? "SYS_TEXT_MY_PRIVATE_MSG" : "SYS_TEXT_MY_PRIVATE_EMOTICON").With(name, line.msg),
            SChatMsgInfo.MsgType.Private_Other => $"[1:1]{name}: {line.msg}",
            _ => $"{name}: {line.msg}",
        };
    }

    /// <summary>
    /// The system test comes first, so Private_System, which carries both masks, gets the system
    /// colour.
    /// </summary>
    internal static Vector4 GetColorByMsgType(SChatMsgInfo line) =>
        line.IsFromSystem() ? CHATCONST.TEXTCOLOR_SYS : line.IsPrivateMsg() ? CHATCONST.TEXTCOLOR_PRIVATE : CHATCONST.TEXTCOLOR_PUBLIC;

    protected override void Build()
    {
        this.Height(Height);
        chatText = this.AddLabel("", Lettering, Anchor.Left).Fill();
        chatText.MostLines = 2;
        emotionImage = this.AddImage(null, "Emoticon").Untouchable().Size(EmoticonSize, EmoticonSize);
    }
}
