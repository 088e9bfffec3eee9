using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>Where the player writes a line of the chat.</summary>
/// <param name="send">Takes a line when it is finished.</param>
public sealed class ChatEntry(Action<string> send) : UiPart
{
    public const float Height = 64;

    private TextField field = null!;
    private Button sendButton = null!;
    private TextStyle invitation = null!;

    /// <summary>Puts another unfinished line into the field, and returns the one that was there.</summary>
    public string Exchange(string begun)
    {
        // The syllable that is still being composed belongs to the former line.
        field.Unfocus();
        var written = field.Text;
        field.Text = begun;
        return written;
    }

    /// <summary>Allows writing, or says why not.</summary>
    public void SetOpen(bool isOpen, string hint)
    {
        var text = LanguageDataTable.GetSystemLanguage(hint);
        if (field.Hint!.Text != text) field.Hint.Text = text;
        if (field.IsInteractable != isOpen) Open(isOpen);
        var input = World.Single<UiInput>();
        // The field takes the focus back after any press, unless something lies over the chat or the player writes elsewhere.
        if (isOpen && input.Focus == null && !World.Input.IsPointerDown && input.CanReach(field)) field.Focus();
    }

    protected override void Build()
    {
        field = this.AddTextField(" ", Styles.Body with { Size = 24 }).Fill(new Margins(0, 2, 72, 2)).OnSubmit(_ => Send());
        field.Limit = SendChat.LongestLine;
        invitation = field.Hint!.Style;
        sendButton = this.AddIconButton("send", isPrimary: true).Named("Send").At(Anchor.Right).Size(64, 64).OnTap(Send);
    }

    private void Open(bool isOpen)
    {
        field.IsInteractable = sendButton.IsInteractable = isOpen;
        field.Hint!.Style = isOpen ? invitation : invitation with { Colour = CHATCONST.TEXTCOLOR_SYS };
        if (isOpen) return;
        field.Unfocus();
        field.Text = "";
    }

    private void Send()
    {
        send(field.Text);
        // A line that was blocked stays in the field, to be sent later.
        if (!CommonModulesInstance.instance.chatBlocker.IsChatBlocked) field.Text = "";
    }
}
