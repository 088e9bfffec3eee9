using System.Numerics;
using GameLib.Avatar;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>The avatars beside the list: the player alone, somebody else alone, or both dancing.</summary>
public sealed class FriendAvatar : UiPart
{
    private const int duoAnimLength_ = 3, soloAnimLength_ = 4;

    /// <summary>How high above the hips a nameplate is.</summary>
    private const float LowPlate = 0.9f;

    /// <summary>The scale of the nameplate above a single avatar.</summary>
    private const float Plate = 0.0032f;

    /// <summary>The scale of the nameplates when two avatars dance.</summary>
    private const float SmallPlate = 0.0025f;

    /// <summary>Where the two stand: the friend a little to the front.</summary>
    private static readonly Vector3 playerPlace = new(-0.36f, 0, -0.2f), friendPlace = new(0.36f, 0, 0.1f);

    private AvatarSetupFrame player = null!, friend = null!;

    public void SetPlayerSolo(SAvatarInfo _info)
    {
        friend.Init();
        Show(player, _info, Vector3.Zero);
        Play(player, World.LooksRandom.Next(duoAnimLength_), FriendController.Alone);
    }

    public void SetFriendSolo(SAvatarInfo _info)
    {
        player.Init();
        Show(friend, _info, Vector3.Zero);
        Play(friend, World.LooksRandom.Next(soloAnimLength_), FriendController.Alone);
    }

    /// <summary>Both dance, each with a different animation.</summary>
    public void SetFriendDuo(SAvatarInfo _info)
    {
        if (player.avatar_ == null) Show(player, PlayerInfo.Instance.avatar.GetAvatarInfo(), playerPlace);
        player.Object.LocalPosition = playerPlace;
        Show(friend, _info, friendPlace);
        // The names don't fit side by side, so one hangs higher.
        player.avatarGrade_!.grade!.Change(LowPlate, SmallPlate);
        friend.avatarGrade_!.grade!.Change(LowPlate + 0.2f, SmallPlate);
        var motion = World.LooksRandom.Next(duoAnimLength_);
        Play(player, motion, FriendController.Together);
        Play(friend, (motion + 1 + World.LooksRandom.Next(duoAnimLength_ - 1)) % duoAnimLength_, FriendController.Together);
    }

    protected override void Build()
    {
        // The picture is high enough for the name above somebody who jumps.
        var window = this.AddPart(new AvatarWindow { Section = (-0.05f, 2.12f) }).Fill();
        player = window.Frame;
        friend = window.AddFrame("Friend");
        friend.Object.LocalTurn = player.Object.LocalTurn;
    }

    private static void Show(AvatarSetupFrame frame, SAvatarInfo info, Vector3 place)
    {
        frame.SetAsync<FriendController>(info, "AVATAR");
        frame.CreateGrade(info, LowPlate, Plate, "AVATAR");
        frame.Object.LocalPosition = place;
    }

    private static void Play(AvatarSetupFrame frame, int motion, int state)
    {
        frame.avatarController_!.PlayOnceLoopAnim(motion);
        frame.avatarController_.SetState(state);
    }
}
