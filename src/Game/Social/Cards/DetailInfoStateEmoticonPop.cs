/*
 * Lets the player pick a mood from a grid that belongs to the card. Set opens it, and both a
 * choice and the close button lead to OnExit.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>The list from which players choose their mood.</summary>
public sealed class DetailInfoStateEmoticonPop : Dialog
{
    private const int Columns = 3;

    private ListView<ItemEmoticon> scroll = null!;

    public required UIMainDetailInfo main { get; init; }

    public void Set()
    {
        Open();
        scroll.Count = EmoticonDataTable.emoticonCount;
        scroll.View.Position = 1;
    }

    /// <summary>Closes the list. The card shows what has been chosen.</summary>
    public void OnExit()
    {
        // The mood is read from the player's avatar, so an item must have stored its choice before
        // it calls Chosen.
        main.UpdateStateEmoticon(PlayerInfo.Instance.avatar.GetEmoticonID());
        Close();
    }

    protected override void Build()
    {
        var content = AddFrame("detail_mood_title", 760, 470).OnClose(OnExit).Content;
        scroll = content.AddList(ItemEmoticon.Height, parent => parent.AddPart(new ItemEmoticon { Chosen = OnExit }), static (cell, i) => cell.ScrollCellIndex(i), Columns, 10)
            .Fill(new Margins(0, 16, 0, 0));
    }
}
