using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>A player's mood: a face, and beside it a word where there is room.</summary>
public sealed class UIStateEmoticon(bool hasText = true) : UiPart
{
    private const float Widest = 190, BeforeWord = 52;

    private Image imgEmoticon = null!;
    private Label txtState = null!;

    /// <summary>Whether it is only as wide as its own word, so that it can stand in the middle of something.</summary>
    public bool IsCentred { get; init; }

    public void Set(int _state_id) => Set(EmoticonDataTable.GetEmoticonInfoFromStateId(_state_id));

    public void Set(in SEmoticon emoticon)
    {
        (imgEmoticon.Picture, txtState.Text) = EmoticonDataTable.GetStateEmoticon(emoticon);
        if (IsCentred) Box.Width = MathF.Min(Widest, BeforeWord + txtState.WidthWithin(0));
    }

    protected override void Build()
    {
        this.Size(hasText ? Widest : 44, 44);
        imgEmoticon = this.AddImage(null, "Face").Untouchable().At(Anchor.Left).Size(44, 44);
        txtState = this.AddLabel("", Styles.Heading with { Size = 20 }, Anchor.Left).Fill(new Margins(BeforeWord, 0, 0, 2)).Shown(hasText);
        txtState.MinSize = 13;
    }
}
