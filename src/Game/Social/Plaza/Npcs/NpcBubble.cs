using System.Numerics;

namespace GameLib;

/// <summary>A speech bubble of a game character, which opens now and then, and a button to talk to them.</summary>
/// <param name="line">Finds something to say.</param>
/// <param name="answer">What the button says.</param>
/// <param name="talk">Runs when the player answers.</param>
public sealed class NpcBubble(Func<string> line, string answer, Action talk) : UiPart
{
    /// <summary>All in seconds.</summary>
    private const float FoldTime = 0.15f, Staying = 4, Pause = 20;

    private UiBox talkPanel = null!;
    private Label txtComment = null!;
    private Button btnEnter = null!;

    /// <summary>Whether there is anything to talk about.</summary>
    public bool IsOpenToTalk
    {
        set => btnEnter.Shown(value);
    }

    protected override void Build()
    {
        this.Size(380, 410);
        talkPanel = this.AddBox("Talk").Along(Edge.Top, 104).Pivot(0.5f, 0);
        talkPanel.AddImage("panel_tooltip").Untouchable().Fill();
        talkPanel.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -20).Size(36, 26);
        txtComment = talkPanel.AddLabel("", Styles.Body with { Size = 22, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(18, 8, 18, 10));
        txtComment.MinSize = 14;
        btnEnter = this.AddPrimary(answer).Named("Talk to").At(Anchor.Bottom).Size(190, 64).OnTap(talk, rest: 30);
    }

    protected override void OnShow() => Start(Talk());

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
