/*
 * Lists the texts that DisplayBoardManager keeps in lastTexts, the oldest at the top. OnShow
 * copies them into a list, because rows are filled by index, so a text that arrives while this is
 * open appears only after the next OnShow.
 */
using GameLib.Foundation;

namespace GameLib.Social;

public sealed class UIDisplayBoardHistory : UiPart
{
    private readonly List<SDisplayTextInfo> texts = [];
    private ListView<UIDisplayTextItem> list = null!;
    private UiBox displayTextNotExist = null!;

    protected override void Build()
    {
        list = this.AddWell().Fill().AddList(
            UIDisplayTextItem.Height, static parent => parent.AddPart(new UIDisplayTextItem()), (row, at) => row.Setup(texts[at]),
            spacing: 6, padding: new Margins(4, 4, 14, 4)).Fill(8);
        list.View.AddScrollBar();
        displayTextNotExist = this.AddNothingHere("board", "board_empty");
    }

    protected override void OnShow()
    {
        texts.Clear();
        texts.AddRange(CommonUIInstance.instance.chatPresenter.displayBoardManager.lastTexts);
        list.Count = texts.Count;
        // The newest text is the last row. The count must be set before this, and an empty list is
        // skipped since its last index would be -1.
        if (texts.Count > 0) list.ScrollTo(texts.Count - 1, 1);
        displayTextNotExist.Shown(texts.Count == 0);
    }
}
