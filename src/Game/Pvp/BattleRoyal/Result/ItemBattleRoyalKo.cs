using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>A frame of the film: somebody who was put out, or nobody.</summary>
public sealed class ItemBattleRoyalKo(BattleRoyalPresenter presenter) : UiPart
{
    public const float Width = 250;

    private SimpleProfileGenerator profile = null!;
    private Label txtNickname = null!;
    private Image stamp = null!;
    private int shown = -1;

    public void Set(int _idx, bool isStamped)
    {
        var isThere = _idx < presenter.playerKills.Count;
        profile.Shown(isThere);
        var who = isThere ? OtherInfo.instance.GetDirectOtherInfo(presenter.playerKills[_idx]).avatar : default;
        if (isThere && shown != _idx) profile.SetProfile(who);
        txtNickname.Text = isThere ? who.nick : "";
        var isNew = isStamped && shown == _idx && !stamp.Object.IsShown;
        stamp.Shown(isStamped);
        if (isNew) stamp.Throb(2, 0.35f);
        shown = _idx;
    }

    protected override void Build()
    {
        this.AddImage("panel_well").Untouchable().Fill();
        profile = this.AddBox("Face").At(0, 20).Size(190, 190).AddPart(new SimpleProfileGenerator()).Fill();
        txtNickname = this.AddLabel("", Styles.Body with { Size = 26 }).Along(Edge.Bottom, 44, new Margins(8, 0, 8, 8)).AsName();
        stamp = this.AddImage("word_ko").Untouchable().At(56, -44).Size(150, 90).Turn(-14).Hidden();
        stamp.KeepsShape = true;
    }
}
