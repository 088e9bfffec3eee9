namespace GameLib.Live;

/// <summary>The screen where the player waits for friends. It knows whether the player could go to a friend's instead.</summary>
public interface IWaitingRoom
{
    /// <summary>Whether the player asks this friend to come here, and has no answer yet.</summary>
    bool Asks(long friend);

    /// <summary>Whether nobody would be left behind here.</summary>
    bool CanLeaveFor(long friend);

    /// <summary>Runs as the player goes to a friend's.</summary>
    void LeaveForFriend();
}
