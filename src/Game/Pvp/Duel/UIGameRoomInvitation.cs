namespace GameLib;

/// <summary>Invites the player to a room. Nobody invites yet.</summary>
public sealed class UIGameRoomInvitation : UiPart
{
    public void Init() { }
}
