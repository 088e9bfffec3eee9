/*
 * Offers one mood as a button. A tap sends it to the server, sets it on the local avatar without
 * waiting for an answer, and then calls Chosen.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Social;

public sealed class ItemEmoticon : UiPart
{
    public const float Height = 74;

    private UIStateEmoticon look = null!;
    private SEmoticon emoticonInfo_;

    public required Action Chosen { get; init; }

    /// <summary>
    /// Takes a place in tableEmoticon, not an emoticon's number, and must run before a tap can
    /// choose the right mood.
    /// </summary>
    public void ScrollCellIndex(int _index)
    {
        emoticonInfo_ = EmoticonDataTable.GetEmoticonInfoFromIndex(_index);
        look.Set(emoticonInfo_);
    }

    protected override void Build() =>
        look = this.AddButton("panel_card").Fill().OnTap(Choose).AddPart(new UIStateEmoticon()).Fill(new Margins(18, 14, 8, 16));

    private void Choose()
    {
        ANetManager.ReplaceUserStateEmoticon(emoticonInfo_.emoticonId);
        PlayerInfo.Instance.avatar.SetEmoticonID(emoticonInfo_.emoticonId);
        Chosen();
    }
}
