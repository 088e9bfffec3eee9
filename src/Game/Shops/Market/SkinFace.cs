/*
 * Stacks a background, a selection mark and the player's face, and lets Set change the skin of the
 * face and show or hide the mark.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Shops;

/// <summary>The player's face in one of the skin colours.</summary>
public sealed class SkinFace : UiPart
{
    private SimpleProfileGenerator face = null!;
    private Image chosen = null!;

    public void Set(int skin, bool isChosen)
    {
        // The with expression changes a copy, so the player's own record stays as it is.
        face.SetProfile(PlayerInfo.Instance.avatar.GetAvatarInfo() with { k = skin });
        chosen.Shown(isChosen);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        chosen = this.AddImage("panel_card_selected").Untouchable().Fill();
        face = this.AddPart(new SimpleProfileGenerator()).Fill(4);
    }
}
