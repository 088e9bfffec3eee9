using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>Tells a player who has won every stage that more are on the way. A build for tests can also begin its account anew.</summary>
public sealed class MainUIPrototype : SharedWindow
{
    private const int LongestAnswer = 4096;

    private WindowFrame frame = null!;
    private Button btnReset = null!;

    /// <summary>The address that resets an account, to which the nickname is added. No build contains one.</summary>
    public string resetURL { get; set; } = "";

    public void Set()
    {
        btnReset.Shown(resetURL.Length > 0);
        Object.IsShown = true;
        frame.SpringOpen();
    }

    /// <summary>Back to the front page.</summary>
    public void GameReStart()
    {
        var from = this.Stay;
        frame.SpringClosed(() =>
        {
            Object.IsShown = false;
            MenuScreen.GoBack(from);
        });
    }

    public void GameReset() => Start(Reset());

    protected override void Build()
    {
        this.AddBlocker();
        frame = this.AddWindow("prototype_title", 640, 400);
        var buttons = frame.AddButtonRow();
        frame.Content.AddImage("icon_crown").Untouchable().At(Anchor.Top, 0, -10).Size(90, 90);
        frame.Content.AddLabel("", Styles.Body).Along(Edge.Bottom, 90).Say("prototype_text");
        btnReset = buttons.AddSecondary("prototype_reset").OnTap(GameReset);
        buttons.AddPrimary("UI_CONFIRM").OnTap(GameReStart);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, GameReStart);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private IEnumerator<Wait> Reset()
    {
        using var download = new Download(resetURL + Uri.EscapeDataString(PlayerInfo.Instance.avatar.GetNickname()), LongestAnswer);
        yield return Wait.Until(() => download.IsDone);
        var popup = CommonUIInstance.instance.popup;
        if (download.Error == null) popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_RESET_COMPLETE_EXIT"), World.Single<Display>().Close);
        else popup.SetPopup(LanguageDataTable.GetUILanguage("web_trouble"));
    }
}
