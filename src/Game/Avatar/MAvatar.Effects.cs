/*
 * Glitter follows the worn outfit, since Refresh calls ShowGrades, while the token follows the
 * stage that SetAvatar and TakeOffAll pass in. Glitter is created once for a socket and then shown
 * or hidden; the token is destroyed when it no longer applies.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

// The particle effects round an avatar.
public sealed partial class MAvatar
{
    private const int FinestGrade = 3;

    private static readonly (string Socket, EAVATAR_PARTS Place)[] gradeNodes =
    [
        ("Fx_Hair", EAVATAR_PARTS.HAIR), ("Fx_Jacket", EAVATAR_PARTS.JACKET), ("Fx_Pants", EAVATAR_PARTS.PANTS),
        ("Fx_Shoes_L", EAVATAR_PARTS.SHOES), ("Fx_Shoes_R", EAVATAR_PARTS.SHOES),
    ];

    /// <summary>
    /// Keyed by socket, not by slot, because shoes glitter on both feet.
    /// </summary>
    private readonly Dictionary<string, SceneObject> gradeFx = [];
    private SceneObject? masterTokenFx;

    /// <summary>Lets clothes of the finest grade glitter.</summary>
    private void ShowGrades()
    {
        foreach (var (socket, place) in gradeNodes)
        {
            var isShown = outfit.In(place).dGrade == FinestGrade;
            if (!gradeFx.TryGetValue(socket, out var glitter))
            {
                // Nothing is stored for a missing bone, so the next call looks for it again.
                if (!isShown || GetAvatarBone(socket) is not { } node) continue;
                gradeFx[socket] = glitter = place == EAVATAR_PARTS.HAIR ? AvatarGlitter.OfHair(node) : AvatarGlitter.OfGrade(node);
            }
            glitter.IsShown = isShown;
        }
    }

    /// <summary>Shows the mark of a player who has mastered all present stages.</summary>
    private void ShowMasterToken(int stage)
    {
        var isShown = stage > 0 && PlayerInfo.Instance.avatar.GetMasterTokenState(stage) == EMasterTokenState.Exist;
        // An existing token stays as it is when the stage changes, say from 2 to 3; stage 0
        // removes it below.
        if (isShown && masterTokenFx == null && GetAvatarBone("Avatar_Root") is { } root) masterTokenFx = AvatarGlitter.OfMasterToken(root);
        if (isShown) return;
        masterTokenFx?.Destroy();
        masterTokenFx = null;
    }
}
