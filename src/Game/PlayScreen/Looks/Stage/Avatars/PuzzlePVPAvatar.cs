using System.Numerics;
using GameLib.Avatar;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Two players in a duel. They change places as the lead changes.</summary>
public sealed class PuzzlePVPAvatar : PuzzlePairAvatar
{
    /// <summary>How long the players take to change places, in seconds.</summary>
    private const float tweenTime_ = 0.25f;

    /// <summary>How far apart the players pass each other.</summary>
    private const float corr_ = 0.5f;

    private SceneObject? fxPlayerDanceTime_, fxOtherDanceTime_;
    private bool isVictoryShared;

    /// <summary>Whether the player leads the duel and therefore stands in front.</summary>
    public bool isPlayerEnter_ { get; private set; } = true;

    /// <summary>The name needn't stand aside, since the skill's button is elsewhere in a duel.</summary>
    protected override float NameAside => 0;

    public override void PlayRestart()
    {
        (isPlayerEnter_, isVictoryShared) = (true, false);
        base.PlayRestart();
    }

    public override void PlayResultMotions() => ShowResult(isPlayerEnter_, isVictoryShared);

    public override void PlayerAvatarEnter() => ChangePlaces(isPlayerFirst: true);

    public override void PlayerAvatarExit() => ChangePlaces(isPlayerFirst: false);

    public override void ShareVictory() => isVictoryShared = true;

    public override void PlayPlayerDanceTimeFx() => Shine(ref fxPlayerDanceTime_, avatar_);

    public override void StopPlayerDanceTimeFx() => fxPlayerDanceTime_?.IsShown = false;

    public override void PlayOtherDanceTimeFx() => Shine(ref fxOtherDanceTime_, otherAvatar_);

    public override void StopOtherDanceTimeFx() => fxOtherDanceTime_?.IsShown = false;

    private static void Shine(ref SceneObject? light, MAvatar? dancer)
    {
        if (dancer == null) return;
        light ??= AvatarGlitter.OfDanceTime(dancer.Object);
        light.IsShown = true;
    }

    private void ChangePlaces(bool isPlayerFirst)
    {
        if (PuzzleManager.instance.state.CurrentValue is EPuzzleState.Ready or EPuzzleState.Intro || isPlayerFirst == isPlayerEnter_) return;
        isPlayerEnter_ = isPlayerFirst;
        // They pass on opposite sides.
        var side = new Vector3(World.LooksRandom.Next(2) == 0 ? corr_ : -corr_, 0, 0) / 2;
        Walk(avatar_, isPlayerFirst ? frontPos_ : otherPos_, side);
        Walk(otherAvatar_, isPlayerFirst ? otherPos_ : frontPos_, -side);
    }

    private static void Walk(MAvatar? dancer, Vector3 to, Vector3 side)
    {
        if (dancer?.Object is not { } walker) return;
        walker.CancelTweens();
        var from = walker.LocalPosition;
        walker.MoveAlong(new Spline(from, from, (from + to) / 2 + side, to, to), tweenTime_).Ease(Ease.InOutSine);
    }
}
