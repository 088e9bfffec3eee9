using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A speech bubble of a game character, which opens now and then, and a button to talk to them.</summary>
/// <param name="line">Finds something to say.</param>
/// <param name="answer">The text of the button.</param>
/// <param name="talk">Runs when the player answers.</param>
public sealed class NpcBubble(Func<string> line, string answer, Action talk) : UiPart
{
    /// <summary>All in seconds.</summary>
    private const float FoldTime = 0.15f, Staying = 4, Pause = 20;

    private UiBox talkPanel = null!;
    private Label txtComment = null!;
    private Button btnEnter = null!;
    private Image tag = null!;
    private Label txtPrice = null!;

    /// <summary>Whether there is anything to talk about.</summary>
    public required Func<bool> IsOpenToTalk { get; init; }

    /// <summary>The price of the character's goods in rubies, shown before the player walks in; 0 for none.</summary>
    public required Func<int> Price { get; init; }

    protected override void Build()
    {
        this.Size(380, 410);
        talkPanel = this.AddBox("Talk").Along(Edge.Top, 66).Pivot(0.5f, 0);
        talkPanel.AddImage("panel_tooltip").Untouchable().Fill();
        talkPanel.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -20).Size(36, 26);
        txtComment = talkPanel.AddLabel("", Styles.Body with { Size = 22, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(18, 5, 18, 7));
        txtComment.MinSize = 14;
        btnEnter = this.AddPrimary(answer).Named("Talk to").At(Anchor.Bottom, 168, 0).Size(190, 64).OnTap(talk, rest: 30);
        tag = btnEnter.AddImage("panel_counter").Untouchable().At(Anchor.Top, 0, 34).Size(176, 40).Hidden();
        tag.AddImage(UIIconHelper.instance.GetIcon(EPresentType.RUBY, _is_obtain: false), "Ruby").Untouchable().At(Anchor.Left, 10, 0).Size(28, 28);
        txtPrice = tag.AddLabel("", Styles.Gold with { Size = 20 }).Fill(new Margins(40, 2, 10, 4));
        txtPrice.MinSize = 12;
    }

    protected override void OnShow()
    {
        btnEnter.Shown(IsOpenToTalk());
        tag.Shown(Price() > 0);
        txtPrice.Text = LanguageDataTable.GetUILanguage("vendor_price").With(Price());
        Start(Talk());
    }

    private IEnumerator<Wait> Talk()
    {
        while (true)
        {
            txtComment.Text = line();
            talkPanel.Object.LocalScale = new Vector3(1, 0, 1);
            yield return Wait.For(talkPanel.Object.ScaleTo(Vector3.One, FoldTime).Ease(Ease.OutBack));
            yield return Wait.Seconds(Staying);
            yield return Wait.For(talkPanel.Object.ScaleTo(new Vector3(1, 0, 1), FoldTime).Ease(Ease.InBack));
            yield return Wait.Seconds(Pause);
        }
    }
}
