namespace GameLib.Live;

/// <summary>The screen where the player waits for friends. It knows whether the player could leave it for a friend's room.</summary>
public interface IWaitingRoom
{
    /// <summary>Whether the player asks this friend to come here, and has no answer yet.</summary>
    bool Asks(long friend);

    /// <summary>Whether the player could go to this friend without leaving anybody behind here.</summary>
    bool CanLeaveFor(long friend);

    /// <summary>Called when the player leaves this screen for a friend's room.</summary>
    void LeaveForFriend();
}
