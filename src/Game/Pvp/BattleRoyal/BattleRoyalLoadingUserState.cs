/*
 * Draws one player's place in the loading grid, with a face, a name and a highlight for the
 * player's own entry. Build prepares it, and Show fills and reveals it once the player is known.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A player in the crowd that loads a battle.</summary>
public sealed class BattleRoyalLoadingUserState(BattleRoyalLoading loading) : PVPLoadingUserState(loading, 21)
{
    private SimpleProfileGenerator face = null!;
    private Image mine = null!;

    public void Show(SOtherInfo who)
    {
        this.Shown(true);
        mine.Shown(PlayerInfo.Instance.IsMe(who.sn));
        face.SetProfile(who.avatar);
        Init(who.sn, who.avatar.nick);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        mine = this.AddImage("panel_card_selected").Untouchable().Fill().Hidden();
        face = this.AddPart(new SimpleProfileGenerator()).At(Anchor.Left, 8, 0).Size(44, 44);
        // Comes last, so that what the base class adds is built after the background and the face.
        base.Build();
    }
}
