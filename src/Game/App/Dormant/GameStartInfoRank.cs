/*
 * Shows one row of a ranking: picture, nickname and score. Build creates the parts once, and Set
 * can refill them for another player.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>One of the best players in a panel about a stage.</summary>
public sealed class GameStartInfoRank : UiPart
{
    private SimpleProfileGenerator profile = null!;
    private Label txtNick = null!, txtScore = null!;

    public void Set(SAvatarInfo _avatar, int _score)
    {
        txtNick.Text = _avatar.nick;
        txtScore.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_SCORE_NUM").With(_score);
        // A missing nickname marks a row without a known player. The picture is then hidden and
        // SetProfile is not called, while the score is still written.
        profile.Shown(_avatar.nick != null);
        if (_avatar.nick != null) profile.SetProfile(_avatar);
    }

    protected override void Build()
    {
        this.Size(360, 52).AddWell().Untouchable().Fill();
        profile = this.AddPart(new SimpleProfileGenerator()).At(Anchor.Left, 8, 0).Size(46, 46);
        txtNick = this.AddLabel("", Styles.Heading with { Size = 20 }, Anchor.Left).At(Anchor.Left, 64, 0).Size(140, 36);
        txtScore = this.AddLabel("", Styles.Gold with { Size = 20 }, Anchor.Right).At(Anchor.Right, -14, 0).Size(140, 36);
        // Both texts may shrink down to size 12, so that longer names and scores can fit their 140
        // units.
        txtNick.MinSize = txtScore.MinSize = 12;
    }
}
