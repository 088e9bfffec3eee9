using System.Numerics;
using GameLib.Foundation;
using GameLib.Live;

namespace GameLib.Social;

/// <summary>A line of the strip: who, and what.</summary>
public sealed class UIPreviewChatItem : UIChatItem
{
    internal static readonly TextStyle Lettering = new(19) { Outline = 2, OutlineColour = Colour.Parse("#1B0B44C0") };

    /// <summary>No higher than the words beside it: two lines fill the strip, and a taller one would push half of the other out.</summary>
    private const float EmoticonSize = 24;

    private Label chatText = null!;
    private Image emotionImage = null!;

    public override void Setup(SChatMsgInfo _msg)
    {
        chatText.Style = Lettering with { Colour = GetColorByMsgType(_msg) };
        chatText.Text = TextOf(_msg);
        var hasPicture = _msg.msg.Length == 0 && _msg.emoticon != 0;
        emotionImage.Shown(hasPicture);
        if (!hasPicture) return;
        emotionImage.Picture = EmoticonDataTable.GetChatEmoticon(_msg.emoticon);
        emotionImage.At(Anchor.Left, chatText.PreferredWidth + 8, 0);
    }

    internal static string TextOf(SChatMsgInfo line)
    {
        var name = GameStringHelper.AbbreviateNickname(line.nickname);
        return line.msgType switch
        {
            SChatMsgInfo.MsgType.Private_Me => LanguageDataTable.GetSystemLanguage(line.msg.Length > 0 ? "SYS_TEXT_MY_PRIVATE_MSG" : "SYS_TEXT_MY_PRIVATE_EMOTICON").With(name, line.msg),
            SChatMsgInfo.MsgType.Private_Other => $"[1:1]{name}: {line.msg}",
            _ => $"{name}: {line.msg}",
        };
    }

    internal static Vector4 GetColorByMsgType(SChatMsgInfo line) =>
        line.IsFromSystem() ? CHATCONST.TEXTCOLOR_SYS : line.IsPrivateMsg() ? CHATCONST.TEXTCOLOR_PRIVATE : CHATCONST.TEXTCOLOR_PUBLIC;

    protected override void Build()
    {
        this.AsColumn().Fit().Object.Get<StackLayout>()!.IsStretched = true;
        // One line for everybody: of a longer one only the end would be seen, without who says it.
        chatText = this.AddLabel("", Lettering, Anchor.Left).AsName(Lettering.Size).Fit();
        emotionImage = this.AddImage(null, "Emoticon").Untouchable().Size(EmoticonSize, EmoticonSize);
        emotionImage.Box.IsFree = true;
    }
}
