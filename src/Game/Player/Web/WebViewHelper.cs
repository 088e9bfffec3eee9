using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

public sealed class WebViewHelper
{
    /// <summary>The game's id on the portal.</summary>
    private const string MORVEK_GAME_KEY = "27";

    private const int MostKeys = 20, LongestKey = 40, LargestList = 4096;

    /// <summary>Null until the launcher has fetched them.</summary>
    public string[]? eventKeys { get; set; }

    /// <summary>The portal runs on the game's own server.</summary>
    private static string MORVEK_URL => ANetManager.REMOTE_URI + "/portal/";

    public string GetTargetURL(EWebViewURL page, string eventKey)
    {
        var (auth, account) = (UserAuth.instance, PlayerInfo.Instance.userAccountInfo);
        return page switch
        {
            EWebViewURL.CommunityCafe => MORVEK_URL + "cafe",
            EWebViewURL.SupportPack => MORVEK_URL + "cafe/support-pack",
            EWebViewURL.Notice => "{0}AppMainNotice.aspx?gameKey={1}&marketNum={2}&userType={3}".With(MORVEK_URL, MORVEK_GAME_KEY, (int)auth.osCode, auth.GetAcntType()),
            EWebViewURL.CsCenter => "{0}Default.aspx?gameKey={1}&userID={2}&userType={3}&os={4}&authToken={5}".With(
                MORVEK_URL, MORVEK_GAME_KEY, Uri.EscapeDataString(account.morvekMpId), auth.GetAcntType(), (int)auth.osCode, Uri.EscapeDataString(account.morvekMpToken)),
            EWebViewURL.EventGetPar => "{0}AppMainEventGetPar.aspx?gameKey={1}&marketNum={2}&userType={3}".With(MORVEK_URL, MORVEK_GAME_KEY, (int)auth.osCode, auth.GetAcntType()),
            EWebViewURL.Event => "{0}AppMainEvent.aspx?gameKey={1}&eventPostKey={2}".With(MORVEK_URL, MORVEK_GAME_KEY, Uri.EscapeDataString(eventKey)),
            _ => "",
        };
    }

    /// <param name="page">The page.</param>
    /// <param name="eventKey">The event, if the page is about one.</param>
    /// <param name="onHide">Runs when the player has closed the page.</param>
    /// <param name="isAsked">Whether the player has asked for the page. If not, it closes by itself when it can't be loaded.</param>
    public void Set(EWebViewURL page, string eventKey = "", Action? onHide = null, bool isAsked = true) =>
        CommonUIInstance.instance.webPage.Show(GetTargetURL(page, eventKey), onHide, isAsked);

    /// <summary>Shows the news, then the page of each event, then runs the callback.</summary>
    public void ShowNews(Action? then = null, bool isAsked = true) => Set(EWebViewURL.Notice, "", () => ShowEvent(0, then, isAsked), isAsked);

    /// <summary>Shows one page of the news to somebody who hasn't asked for it: by turns the notice and the page of each event.</summary>
    public void ShowOneOfNews(int turn, Action then)
    {
        var events = eventKeys ?? [];
        if (turn % (events.Length + 1) is > 0 and var page) Set(EWebViewURL.Event, events[page - 1], then, isAsked: false);
        else Set(EWebViewURL.Notice, "", then, isAsked: false);
    }

    /// <summary>Fetches the keys of the events that have a page. Without an answer they stay as they were.</summary>
    public void FetchEventKeys() => CommonUIInstance.instance.Start(Fetch());

    private void ShowEvent(int index, Action? then, bool isAsked)
    {
        if (index >= (eventKeys?.Length ?? 0)) then?.Invoke();
        else Set(EWebViewURL.Event, eventKeys![index], () => ShowEvent(index + 1, then, isAsked), isAsked);
    }

    private IEnumerator<Wait> Fetch()
    {
        using var download = new Download(GetTargetURL(EWebViewURL.EventGetPar, ""), LargestList);
        yield return Wait.Until(() => download.IsDone);
        if (download.Error != null) yield break;
        // The keys become parts of an address, so what the server sends is checked.
        string[] keys = [.. WebPage.Decode(download.Data).Split('|').Select(static key => key.Trim()).Where(static key => key.Length is > 0 and <= LongestKey).Take(MostKeys)];
        if (keys.Length > 0) eventKeys = keys;
    }
}
