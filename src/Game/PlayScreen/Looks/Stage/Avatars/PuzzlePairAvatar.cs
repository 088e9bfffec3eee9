using System.Numerics;
using GameLib.Avatar;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>Two who dance against each other: one in front, the other a step behind.</summary>
public abstract class PuzzlePairAvatar : PuzzleAvatar
{
    private const float NameScale = 0.003f, LeastName = 24;

    /// <summary>The places at which both avatars have room beside the widest board, also for outstretched arms.</summary>
    protected static readonly Vector3 frontPos_ = new(-0.38f, 0, -0.4f), otherPos_ = new(-0.07f, 0, -1.5f);

    /// <summary>The places beside the result's window, which begins further to the left than the board.</summary>
    private static readonly Vector3 winnerPlace = new(-0.27f, 0, 0), loserPlace = new(0.1f, 0, -1.1f);

    private static readonly Vector4 rivalColour = new(1, 0.92f, 0.016f, 1);

    private SceneObject? otherSkillFx;

    protected MAvatar? otherAvatar_ { get; private set; }

    protected MainController? otherAvatarController_ { get; private set; }

    /// <summary>How far the player's own name stands to the right of the feet, beside the skill's button.</summary>
    protected virtual float NameAside => 0.28f;

    /// <summary>How near the camera begins. Any nearer, the window's edge would cut the avatar in front.</summary>
    public override float IntroDistance => 0.92f;

    /// <summary>The feet keep their place in the window. If they sank, the audience would cover the names there.</summary>
    public override bool KeepsFeet => true;

    /// <summary>How near the camera comes for the result. Any nearer, two avatars would have no room between the window's edge and the result.</summary>
    public override float ResultDistance => 1;

    public override void CreatePuzzleAvatar()
    {
        var rival = PuzzleRival.Record ?? default;
        (otherAvatar_, var other) = Make<BattlePuzzleNpcController>(rival, otherPos_);
        otherAvatarController_ = other;
        var controller = Create<BattlePuzzlePlayerController>(PlayerInfo.Instance.avatar.GetAvatarInfo());
        controller.RefreshOtherController(other);
        AddName(otherAvatar_, rival, NameScale, LeastName).SetNpcNicknameColor(rivalColour);
        AddName(avatar_!, PlayerInfo.Instance.avatar.GetAvatarInfo(), NameScale, LeastName).grade!.Aside = NameAside;
    }

    public override void PlayRestart()
    {
        Place(isPlayerFirst: true);
        ShowNames(true);
        otherAvatarController_?.PlayOnceAnim("Restart");
        base.PlayRestart();
    }

    public override void PlayOtherBlow() => (otherAvatarController_ as BattlePuzzleNpcController)?.Strike();

    public override void PlayOtherSkillFx()
    {
        PlayOtherBlow();
        Spark(ref otherSkillFx, otherAvatar_, "#49E6FF");
    }

    public override void AvatarTrickActive(bool _is_enable, bool _is_player_avatar_including)
    {
        if (_is_enable) Place(isPlayerFirst: true);
        else foreach (var one in (ReadOnlySpan<MAvatar?>)[avatar_, otherAvatar_]) one?.Object.LocalPosition = OutOfSight;
    }

    public override void OnExit()
    {
        otherAvatar_?.Object.Destroy();
        base.OnExit();
    }

    /// <summary>The winner celebrates in front of the loser, or of another winner.</summary>
    protected void ShowResult(bool isPlayerFirst, bool isShared = false)
    {
        Place(isPlayerFirst, winnerPlace, loserPlace);
        // The names aren't needed, since the result shows both, and the chat would cover one.
        ShowNames(false);
        if (isPlayerFirst) base.PlayResultMotions();
        else avatarController_?.PlayOnceAnim("NpcDefeat");
        otherAvatarController_?.PlayOnceAnim(isPlayerFirst && !isShared ? "NpcDefeat" : "Result");
    }

    protected void Place(bool isPlayerFirst) => Place(isPlayerFirst, frontPos_, otherPos_);

    private void Place(bool isPlayerFirst, Vector3 first, Vector3 second)
    {
        foreach (var (one, isFirst) in (ReadOnlySpan<(MAvatar?, bool)>)[(avatar_, isPlayerFirst), (otherAvatar_, !isPlayerFirst)])
        {
            if (one == null) continue;
            one.Object.CancelTweens();
            one.Object.LocalPosition = isFirst ? first : second;
        }
    }

    private void ShowNames(bool isShown)
    {
        foreach (var one in (ReadOnlySpan<MAvatar?>)[avatar_, otherAvatar_]) one?.Object.Get<GAvatarGradeUI>()?.isShowAvatarGradeUI = isShown;
    }
}
