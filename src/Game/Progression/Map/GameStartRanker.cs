/*
 * Shows one row of a ranking: a place number fixed at creation, and the profile, name and score
 * that Set fills in. Set writes into parts that Build creates, so the row must be built first.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>A player among the best of a stage.</summary>
public sealed class GameStartRanker(string place) : UiPart
{
    private SimpleProfileGenerator profile = null!;
    private Label txtNick = null!, txtScore = null!;

    /// <summary>The player whose card a tap opens.</summary>
    public long Sn { get; set; }

    /// <summary>
    /// Leaves Sn alone, so the caller must set both; otherwise a tap would open the card of the
    /// row's former player.
    /// </summary>
    public void Set(SAvatarInfo _avatar, int _score)
    {
        profile.SetProfile(_avatar);
        txtNick.Text = _avatar.nick;
        txtScore.Text = "{0}".With(_score);
    }

    protected override void Build()
    {
        // Sn is read at the tap, not here, so one row can serve different players in turn.
        this.Size(540, 78).AddButton("panel_well").Fill().OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(Sn));
        this.AddLabel(place, Styles.Gold with { Size = 34 }).At(Anchor.Left, 14, 0).Size(50, 60);
        profile = this.AddPart(new SimpleProfileGenerator()).At(Anchor.Left, 70, 0).Size(70, 70);
        txtNick = this.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.Left, 156, 0).Size(210, 50).AsName();
        txtScore = this.AddLabel("", Styles.Gold with { Size = 28 }, Anchor.Right).At(Anchor.Right, -24, 0).Size(150, 50);
        txtScore.MinSize = 16;
    }
}
