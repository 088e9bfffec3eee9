/*
 * Takes a name, asks for the players who match it and lists them without the player's own entry.
 * Search sends the request, and its callback replaces the found players, resizes the list and
 * decides which note stands in for an empty one. A row that is tapped hands its player to the main
 * chat.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>Finds a player by name, to whisper to.</summary>
public sealed class ChatTalkerFinder(UIMainChat main) : UiPart
{
    private TextField searchKeywordIPF = null!;
    private UiBox start = null!, anyNotFoundText = null!, onlyMe = null!;
    private ListView<UIChatTalkerItem> list = null!;
    /// <summary>
    /// The list's cells read this by index, so the list's count must be set again whenever this is
    /// replaced.
    /// </summary>
    private List<STargetTalkerInfo> found = [];

    /// <summary>
    /// The last search text, if it has found a player of exactly that name: then it isn't searched for again. Otherwise it is empty, since
    /// that player may still come.
    /// </summary>
    private string lastSearchKeyword = "";

    public void Open() => Object.IsShown = true;

    public void Close() => Object.IsShown = false;

    public void Search()
    {
        var keyword = searchKeywordIPF.Text.Trim();
        if (keyword.Length == 0 || keyword == lastSearchKeyword) return;
        PlayerInfo.Instance.friend.GetRequestOtherInfo(keyword, others =>
        {
            // The answer comes later, when this part may be gone already.
            if (!IsAlive) return;
            found =
            [
                .. others.Where(static other => !PlayerInfo.Instance.IsMe(other.sn))
                    .Select(static other => new STargetTalkerInfo(other.sn, other.avatar.nick, other.avatar.grade)),
            ];
            // The name is matched without regard to case, but kept as typed. If "anna" finds Anna,
            // a second "anna" sends nothing, while "ANNA" is sent again. The player's own name is
            // not in the found list, so it doesn't count as a match.
            lastSearchKeyword = found.Exists(talker => talker.nick.Equals(keyword, StringComparison.OrdinalIgnoreCase)) ? keyword : "";
            list.Count = found.Count;
            list.View.JumpTo(default);
            start.Hidden();
            // The two notes exclude each other: no match at all shows this one, while a single
            // match that is the player leaves others at 1 and found at 0, which shows the next.
            anyNotFoundText.Shown(others.Count == 0);
            onlyMe.Shown(others.Count > 0 && found.Count == 0);
        });
    }

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        var window = this.AddWindow("chat_find", 640, 560).OnClose(Close);
        searchKeywordIPF = window.Content.AddTextField(LanguageDataTable.GetUILanguage("chat_find_hint")).Along(Edge.Top, 60, new Margins(0, 12, 76, 0)).OnSubmit(_ => Search());
        searchKeywordIPF.Limit = 20;
        window.Content.AddIconButton("search", isPrimary: true).Named("Search").At(Anchor.TopRight, 0, -10).Size(64, 64).OnTap(Search);
        var area = window.Content.AddWell().Fill(new Margins(0, 90, 0, 0));
        list = area.AddList(64, parent => parent.AddPart(new UIChatTalkerItem(main)), (cell, at) => cell.Set(found[at]), spacing: 6, padding: 4).Fill(8);
        start = area.AddNothingHere("friends", "chat_find_start");
        anyNotFoundText = area.AddNothingHere("search", "chat_find_nobody").Hidden();
        onlyMe = area.AddNothingHere("user", "chat_find_only_me").Hidden();
    }

    protected override void OnShow()
    {
        // Registered under the object's id, by which OnHide takes it off again.
        EscapeManager.PushEscape(Object.Id, Close);
        searchKeywordIPF.Focus();
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
