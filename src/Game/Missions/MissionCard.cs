using GameLib.Foundation;

namespace GameLib.Missions;

/// <summary>A mission on a card: what it asks for, how far it is, what it gives, and what can be done about it.</summary>
public abstract class MissionCard : UiPart
{
    protected const float margin = 12;

    private const float ButtonWidth = 144;

    private Label txtRewardCount = null!;
    private UIItemPanel itemPanel = null!;

    protected Image Card { get; private set; } = null!;

    protected Label txtTitle { get; private set; } = null!;

    protected Label txtMission { get; private set; } = null!;

    protected Gauge gauge { get; private set; } = null!;

    /// <summary>Says that the reward has been taken.</summary>
    protected DoneMark clear { get; private set; } = null!;

    protected virtual float RewardSize => 84;

    /// <summary>The room for buttons at the right edge.</summary>
    protected virtual float ActionWidth => ButtonWidth + margin;

    /// <param name="type">The server's code of the reward.</param>
    /// <param name="value">How much of it.</param>
    protected void SetReward(int type, int value)
    {
        itemPanel.Set(type, -1);
        txtRewardCount.Text = "{0}".With(value);
    }

    /// <param name="count">May be more than the goal.</param>
    /// <param name="goal">The amount that the mission asks for.</param>
    /// <param name="format">How the two are written.</param>
    protected void SetProgress(int count, int goal, string format)
    {
        gauge.Share = goal > 0 ? (float)count / goal : 0;
        gauge.Label.Text = format.With(Math.Clamp(count, 0, goal), goal);
    }

    /// <summary>A button at the right edge.</summary>
    protected Button AddAction(string text, bool isPrimary)
    {
        var button = isPrimary ? Card.AddPrimary(text) : Card.AddSecondary(text);
        return button.At(Anchor.Right, -margin - 2, 0).Size(ButtonWidth, 62);
    }

    protected override void Build()
    {
        Card = this.AddImage("panel_card").Untouchable().Fill();
        itemPanel = Card.AddPart(new UIItemPanel { initSize_ = new(RewardSize) }).At(Anchor.Left, margin + 2, 0);
        txtRewardCount = Card.AddLabel("", Styles.Gold with { Size = 22, Outline = 3 }, Anchor.BottomRight).At(Anchor.Left, margin, -RewardSize / 2 + 14).Size(RewardSize - 2, 30);
        txtRewardCount.MinSize = 14;
        var texts = Card.AddBox("Texts").Fill(new Margins(RewardSize + 2 * margin + 6, 10, ActionWidth + margin + 4, 10));
        txtTitle = texts.AddLabel("", Styles.Heading with { Size = 23 }, Anchor.Left).Along(Edge.Top, 30);
        txtMission = texts.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).Fill(new Margins(0, 29, 0, 29));
        txtTitle.Wraps = false;
        txtTitle.MinSize = 13;
        txtMission.Wraps = false;
        txtMission.MinSize = 11;
        gauge = texts.AddPart(new Gauge("cyan") { GlideSeconds = 0 }).Along(Edge.Bottom, 29);
        clear = Card.AddPart(new DoneMark()).At(Anchor.Right, -margin - 2, 0).Size(ButtonWidth, 56).Hidden();
    }
}
