/*
 * Shows the whisper rooms that the chat presenter holds, and sends what is written to the active
 * one. A change in the rooms runs Refresh, which refills the room buttons and picks the page of
 * lines. Update separately watches the connection and the active room, swaps the drafts between
 * rooms and opens or closes the entry.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>Whispers: with whom at the left, and what was said at the right.</summary>
public sealed class UIPrivateChat(UIMainChat main) : UiPart, IUpdated
{
    private const float RoomsWidth = 240;

    private readonly List<UIRoomItem> roomItems = [];
    private ChatLinesView lines = null!;
    private ChatEntry entry = null!;
    private UiBox nobody = null!;
    private ScrollView roomScroll = null!;

    /// <summary>The room for which the line in the entry is written.</summary>
    private WhisperRoom? addressee;

    private static WhisperRooms Rooms => CommonUIInstance.instance.chatPresenter.rooms;

    private static NetChatClient Client => CommonModulesInstance.instance.netChatClient;

    public void SendPrivateMsg(string _msg)
    {
        // Blank text is dropped, and so is anything sent while no room is active. The last
        // argument, 0, means no emoticon.
        if (!string.IsNullOrWhiteSpace(_msg) && Rooms.Active is { } room) Client.SendChat(new ReqWhisp(room.Talker.sn, _msg, 0));
    }

    public void SendPrivateMsg(ushort _emoticon)
    {
        if (Rooms.Active is { } room) Client.SendChat(new ReqWhisp(room.Talker.sn, null, _emoticon));
    }

    public void Update()
    {
        // The swap runs once for each change of room, because addressee then equals the active
        // one. It waits for a connection, and while no room is active the entry keeps its text for
        // the former addressee.
        if (Client.isConnected && Rooms.Active is { } room && room != addressee)
        {
            // Leaving room A with "hel" in the entry for room B puts B's draft in the entry and
            // stores "hel" in A. For the first room there is no former addressee, so nothing is
            // stored.
            var written = entry.Exchange(room.Draft);
            addressee?.Draft = written;
            addressee = room;
        }
        // A lost connection is named before a missing room, as choosing a room wouldn't help then.
        var hint = !Client.isConnected ? "SYS_TEXT_CHAT_DISCONNECTED" : Rooms.Active == null ? "SYS_TEXT_CHAT_PLAYER_SELECTED" : "SYS_TEXT_CHAT_EMPTY";
        entry.SetOpen(Client.isConnected && Rooms.Active != null, hint);
    }

    protected override void Build()
    {
        var side = this.AddWell().Along(Edge.Left, RoomsWidth);
        roomScroll = side.AddScrollView().Fill(new Margins(8, 8, 8, 80));
        roomScroll.Content.AsColumn(6).Fit().Object.Get<StackLayout>()!.IsStretched = true;
        side.AddSecondary("chat_find").Named("Find").Along(Edge.Bottom, 64, new Margins(8, 0, 8, 8)).OnTap(main.OpenFinder);
        var well = this.AddWell().Fill(new Margins(RoomsWidth + 12, 0, 0, ChatEntry.Height + 12));
        lines = well.AddPart(new ChatLinesView(static () => new UIMainChatItem()) { Silence = static place => place.AddNothingHere("chat", "chat_quiet") }).Fill(12);
        nobody = well.AddNothingHere("chat", "chat_no_whispers", ("chat_find", main.OpenFinder));
        entry = this.AddPart(new ChatEntry(SendPrivateMsg)).Along(Edge.Bottom, ChatEntry.Height, new Margins(RoomsWidth + 12, 0, 0, 0));
        Rooms.Changed += Refresh;
        // Rooms may exist before this part does, so it can't wait for the first change.
        Refresh();
    }

    /// <summary>
    /// While this is set, the main chat leaves the mark off the tab of the whispers.
    /// </summary>
    protected override void OnShow() => Rooms.IsLookedAt = true;

    protected override void OnHide() => Rooms.IsLookedAt = false;

    /// <summary>
    /// The rooms belong to the presenter, and would otherwise go on calling Refresh on a destroyed
    /// part.
    /// </summary>
    protected override void OnDestroy() => Rooms.Changed -= Refresh;

    private void Refresh()
    {
        while (roomItems.Count < Rooms.All.Count) roomItems.Add(roomScroll.Content.AddPart(new UIRoomItem()));
        // Buttons are added but not removed: with five buttons and three rooms, the last two are
        // hidden and wait for later rooms.
        for (var i = 0; i < roomItems.Count; i++)
        {
            roomItems[i].Shown(i < Rooms.All.Count);
            if (i < Rooms.All.Count) roomItems[i].Set(Rooms.All[i], Rooms);
        }
        nobody.Shown(Rooms.Active == null);
        lines.Shown(Rooms.Active != null).Page = Rooms.Active?.Lines;
    }
}
