using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The name above a game character, and beside them what they say now and then, and a button to talk to them.</summary>
/// <param name="line">Finds something to say.</param>
/// <param name="answer">The text of the button.</param>
/// <param name="talk">Runs when the player answers.</param>
public sealed class NpcBubble(Func<string> line, string answer, Action talk) : UiPart
{
    private const float FoldSeconds = 0.15f, StaySeconds = 4, PauseSeconds = 20;

    /// <summary>The style of a character's name, in colours that no player's name has.</summary>
    private static readonly TextStyle nameStyle = Styles.Heading with { Size = 22, Colour = Colour.Parse("#FFE34A"), OutlineColour = Colour.Parse("#B0102A") };

    private StreetPlate plate = null!;
    private UiBox talkPanel = null!;
    private Label txtComment = null!;
    private Button btnEnter = null!;
    private Image tag = null!;
    private Label txtPrice = null!;

    /// <summary>Whether there is anything to talk about.</summary>
    public required Func<bool> IsOpenToTalk { get; init; }

    /// <summary>The price of the character's goods in rubies, shown before the player walks in; 0 for none.</summary>
    public required Func<int> Price { get; init; }

    public void Name(in SAvatarInfo who) => plate.Set(who);

    protected override void Build()
    {
        this.Size(0, 0);
        plate = this.AddPart(new StreetPlate { Name = nameStyle });
        talkPanel = this.AddBox("Talk").At(206, -62).Size(256, 84).Pivot(0, 0.5f);
        talkPanel.AddImage("panel_tooltip").Untouchable().Fill();
        talkPanel.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Left, -27, 0).Size(36, 26).Turn(-90);
        txtComment = talkPanel.AddLabel("", Styles.Body with { Size = 22, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(18, 5, 18, 7));
        txtComment.MinSize = 14;
        btnEnter = this.AddPrimary(answer).Named("Talk to").At(174, -240).Size(190, 64).OnTap(talk, rest: 30);
        tag = btnEnter.AddImage("panel_counter").At(Anchor.Top, 0, 34).Size(176, 40).Hidden();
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
            talkPanel.Object.LocalScale = new Vector3(0, 1, 1);
            yield return Wait.For(talkPanel.Object.ScaleTo(Vector3.One, FoldSeconds).Ease(Ease.OutBack));
            yield return Wait.Seconds(StaySeconds);
            yield return Wait.For(talkPanel.Object.ScaleTo(new Vector3(0, 1, 1), FoldSeconds).Ease(Ease.InBack));
            yield return Wait.Seconds(PauseSeconds);
        }
    }
}
