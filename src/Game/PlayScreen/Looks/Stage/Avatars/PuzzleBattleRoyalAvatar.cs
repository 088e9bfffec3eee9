using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The player and three opponents in a battle royal, who dance the same as the player until they are out.</summary>
public sealed class PuzzleBattleRoyalAvatar : PuzzleAvatar
{
    private const int Shown = 3;

    /// <summary>The first number of the made-up dancers who stand in where too few take part.</summary>
    private const long FirstFiller = -9999;

    private const float NameScale = 0.0028f, LeastName = 34;

    /// <summary>Beside the board and so far back that a hat stays below the portraits; the others stand farther behind, where no arm reaches another dancer.</summary>
    private static readonly Vector3 playerPlace = new(-0.41f, 0, -3.8f);

    /// <summary>So far back that the chat's strip doesn't cover the feet.</summary>
    private static readonly Vector3 resultPlace = new(0, 0, -0.5f);

    private static readonly Vector3[] otherPlaces = [new(-2.53f, 0, -4.8f), new(-1.27f, 0, -4.8f), new(-2.11f, 0, -5.4f)];

    private readonly Dictionary<long, BattleRoyalOtherController> otherUserSnControllerDic_ = [];
    private readonly MAvatar?[] others = new MAvatar?[Shown];
    private int? reaction;

    /// <summary>How near the camera begins: not so near that any of the four is out of sight.</summary>
    public override float IntroDistance => 0.84f;

    public override void CreatePuzzleAvatar()
    {
        var chosen = GetAliveOtherInfo();
        for (var i = 0; i < Shown; i++)
        {
            (var avatar, var controller) = Make<BattleRoyalOtherController>(chosen[i].avatar, otherPlaces[i]);
            others[i] = avatar;
            otherUserSnControllerDic_.TryAdd(chosen[i].sn, controller);
            AddName(avatar, chosen[i].avatar, NameScale, LeastName);
        }
        var me = PlayerInfo.Instance.avatar.GetAvatarInfo();
        Create<BattleRoyalPlayerController>(me).Lead([.. otherUserSnControllerDic_.Values]);
        avatar_!.Object.LocalPosition = playerPlace;
        AddName(avatar_, me, NameScale, LeastName);
    }

    /// <summary>Restarts all dancers in the same frame. One that began a frame earlier would be a beat ahead.</summary>
    public override void PlayRestart()
    {
        foreach (var other in otherUserSnControllerDic_.Values) other.PlayOnceAnim("Restart");
        base.PlayRestart();
    }

    /// <summary>Four other players of the battle, friends first. Where too few take part, made-up dancers fill the places.</summary>
    public static SOtherInfo[] GetAliveOtherInfo()
    {
        var real = PlayerInfo.Instance.puzzle.companions.Where(static sn => !OtherInfo.IsPlayerSn(sn)).Distinct().Take(Shown + 1).ToArray();
        return [.. Enumerable.Range(0, Shown + 1).Select(i => i < real.Length
            ? OtherInfo.instance.GetDirectOtherInfo(real[i])
            : new SOtherInfo { sn = FirstFiller - i, avatar = NPCDataTable.GetRandomNpcAvatarInfo() })];
    }

    public override void SetBattleRoyalResultMotion(int _type)
    {
        reaction = _type;
        StepBesideResult();
        base.SetBattleRoyalResultMotion(_type);
    }

    /// <summary>Plays the reaction to the player's place in the battle, since only a winner leaps for joy.</summary>
    public override void PlayResultMotions()
    {
        // The film about the winner has put everybody back to where they played, partly behind the result.
        AvatarTrickActive(false, false);
        StepBesideResult();
        if (reaction is { } place) base.SetBattleRoyalResultMotion(place);
        else base.PlayResultMotions();
    }

    public override void SetOtherDead(long _sn)
    {
        if (otherUserSnControllerDic_.TryGetValue(_sn, out var controller)) controller.SetDead();
    }

    public override void AvatarTrickActive(bool _is_enable, bool _is_player_avatar_including)
    {
        for (var i = 0; i < Shown; i++) others[i]?.Object.LocalPosition = _is_enable ? otherPlaces[i] : OutOfSight;
        if (_is_player_avatar_including || _is_enable) avatar_?.Object.LocalPosition = _is_enable ? playerPlace : OutOfSight;
    }

    public override SceneObject[] GetTimelineAvatars() => [.. others.Prepend(avatar_).OfType<MAvatar>().Select(static avatar => avatar.Object)];

    public override void OnExit()
    {
        foreach (var other in others) other?.Object.Destroy();
        base.OnExit();
    }

    private void StepBesideResult()
    {
        if (avatar_ == null) return;
        avatar_.Object.LocalPosition = resultPlace;
        // The nameplate isn't needed, since the result shows the player's name.
        avatar_.Object.Get<GAvatarGradeUI>()?.isShowAvatarGradeUI = false;
    }
}
