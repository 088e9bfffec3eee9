/*
 * Opens a room invitation in the shared UI, declines it by its button, and then switches the
 * waiting state on and off by direct calls, so that no invitation has to be accepted for it.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The window of an invitation.</summary>
public sealed class InvitationScene : UiScene
{
    protected override void Compose()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var invitation = CommonUIInstance.instance.roomInvitation;
        Step("a friend with a long name invites", () => invitation.OpenPopup(1, "무지개빛댄서별이", ENetRoomType.BattleRoyal), invitation.IsOpened);
        Step("declined, and told", () => Click(invitation.declineButton), () => !invitation.IsOpened());
        Step("an accepted one connects", invitation.DoWaiting);
        Step("and is there", invitation.ReleaseWaiting);
    }
}
