using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Social;

/// <summary>A picture to be sent by a tap.</summary>
public sealed class UIEmoticonItem(Action<ushort> choose) : UiPart
{
    private Image emoticonImage = null!;
    private ushort emoticonID;

    /// <param name="_id">0 leaves the place empty.</param>
    public void Set(ushort _id)
    {
        emoticonID = _id;
        emoticonImage.Picture = EmoticonDataTable.Pictures.GetValueOrDefault(_id);
        this.Shown(_id != 0);
    }

    protected override void Build()
    {
        var selectButton = this.AddButton().Fill().OnTap(() => choose(emoticonID), ESOUND_EFFECT.button_choice);
        emoticonImage = selectButton.AddImage(null, "Emoticon").Untouchable().Fill(6);
    }
}
