using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Tutorial;

/// <summary>The words of a character, with the name on the speaker's side. The text is written letter by letter.</summary>
public sealed class StoryBoard : UiPart, IUpdated
{
    /// <summary>The height at which the panel is seen.</summary>
    private const float Shown = -407;

    /// <summary>The height at which the panel waits out of sight.</summary>
    private const float Gone = -718;

    /// <summary>How long the panel takes to slide in or out.</summary>
    private const float Seconds = 0.2f;

    /// <summary>The distance from the middle to the name of a speaker.</summary>
    private const float NameAside = 500;

    private UiBox pannel = null!;
    private Image namePlate = null!, touchArrow = null!;
    private Label txtNickname = null!;
    private Typewriter typing = null!;
    private EStoryDirection currDirection = EStoryDirection.ERROR;

    public Label txtDialogue { get; private set; } = null!;

    /// <summary>Whether the text stands there whole, so that the next touch leads on.</summary>
    public bool isDialogueSkip => typing.IsDone;

    /// <summary>Shows a line. If the speaker has another place than the last one, the panel comes in anew.</summary>
    public void Set(EStoryDirection direction, string name, string line)
    {
        var isMoved = !pannel.Object.IsShown || direction != currDirection;
        currDirection = direction;
        var isMine = name == PlayerInfo.Instance.avatar.GetNickname();
        txtNickname.Text = name;
        namePlate.Picture = World.Single<Skin>().Picture(isMine ? "ribbon_pink" : "ribbon_violet");
        namePlate.At(Anchor.Top, direction is EStoryDirection.LEFT_A or EStoryDirection.LEFT_B ? -NameAside : NameAside, 44);
        if (isMoved) PannelEnter();
        typing.Type(line, isMoved ? Seconds : 0);
    }

    /// <summary>Slides out before somebody speaks from another place.</summary>
    public IEnumerator<Wait> MakeWay(EStoryDirection direction)
    {
        if (direction == currDirection) yield break;
        PannelExit();
        yield return Wait.Until(() => !pannel.Object.IsShown);
    }

    public void Skip() => typing.Complete();

    /// <summary>The arrow asks for a touch once the line is written.</summary>
    public void Update() => touchArrow.Shown(isDialogueSkip);

    public void PannelExit()
    {
        if (!pannel.Object.IsShown) return;
        typing.Complete();
        Slide(Gone).OnEnd(() => pannel.Hidden());
    }

    protected override void Build()
    {
        pannel = this.AddBox("Panel").At(0, Gone).Size(1560, 250).Hidden();
        pannel.AddImage("panel_popup").Untouchable().Fill().BorderScale = 1.4f;
        namePlate = pannel.AddImage("ribbon_violet").Untouchable().At(Anchor.Top, -NameAside, 44).Size(420, 92);
        txtNickname = namePlate.AddLabel("", Styles.Heading with { Size = 40 }).Fill(new Margins(50, 4, 50, 16));
        txtNickname.MinSize = 20;
        txtDialogue = pannel.AddLabel("", Styles.Body with { Size = 46 }, Anchor.Left).Fill(new Margins(90, 56, 90, 40));
        txtDialogue.MinSize = 28;
        typing = txtDialogue.Object.Add(new Typewriter());
        touchArrow = pannel.AddImage("icon_arrow_down").Untouchable().At(Anchor.BottomRight, -44, 30).Size(56, 56);
        touchArrow.Object.MoveLocal(touchArrow.Object.LocalPosition with { Y = touchArrow.Object.LocalPosition.Y - 12 }, 0.4f).Ease(Ease.InOutSine).PingPong();
    }

    private void PannelEnter()
    {
        pannel.Shown(true).At(0, Gone);
        Slide(Shown);
    }

    private Tween Slide(float to)
    {
        pannel.Object.CancelTweens();
        return pannel.Object.Vary(pannel.Offset.Y, to, Seconds, y => pannel.Offset = new(0, y)).Ease(Ease.OutQuad);
    }
}
