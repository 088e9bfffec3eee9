/*
 * Shows an icon for the kind of reward, followed by the basic amount and the bonus, which Set
 * fills in once Build has made the labels.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>A reward of a play, with its amount and the bonus on it.</summary>
public sealed class ResultReward(EPresentType kind) : UiPart
{
    private Label basic = null!, extra = null!;

    /// <summary>
    /// The two amounts stay apart and aren't added up: 100 and 20 appear as 100 and +20. A bonus of
    /// 0 leaves its label empty.
    /// </summary>
    public void Set(int _basic, int _extra)
    {
        basic.Text = _basic.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
        extra.Text = _extra == 0 ? "" : "+" + _extra.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        var icon = this.AddImage(EnumHelper.GetPresentSprite(kind), "Icon").Untouchable().At(Anchor.Left, 14).Size(54, 54);
        icon.KeepsShape = true;
        var row = this.AddRow(8, Anchor.Center).Fill(new Margins(68, 0, 10, 0));
        basic = row.AddLabel("", Styles.Heading).Fit(width: true);
        extra = row.AddLabel("", Styles.Gold with { Size = 24 }).Fit(width: true);
    }
}
