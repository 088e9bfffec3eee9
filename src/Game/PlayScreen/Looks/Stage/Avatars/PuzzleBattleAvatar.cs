/*
 * Adds a knock-out to the pair of dancers. Each new score is compared with the level's three-star
 * score, and reaching it throws the rival back. isNpcKo_ remembers this until a restart and
 * decides how the rival acts when the play is cleared and when the result is shown.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The player against a character of the game, who is knocked out when the score reaches three stars.</summary>
public sealed class PuzzleBattleAvatar : PuzzlePairAvatar
{
    private const float FallTime = 0.2f;

    /// <summary>Where the rival is thrown.</summary>
    private static readonly Vector3 fallPos = otherPos_ + new Vector3(0, 0, -0.4f);

    private bool isNpcKo_;

    public override void PlayRestart()
    {
        isNpcKo_ = false;
        base.PlayRestart();
    }

    public override void PlayResultMotions()
    {
        // A rival who is down stays where it fell, since ShowResult would move it and trigger
        // NpcDefeat on top of the knock-out.
        if (isNpcKo_)
        {
            avatarController_?.PlayOnceAnim("Result");
            return;
        }
        ShowResult(isPlayerFirst: true);
    }

    public override void PlayOtherKoMotion()
    {
        // Later scores above the threshold also end up here, so the flag keeps the fall from
        // starting again.
        if (isNpcKo_ || otherAvatar_ == null) return;
        isNpcKo_ = true;
        otherAvatar_.Object.MoveLocal(fallPos, FallTime).Ease(Ease.OutQuad);
        otherAvatarController_!.PlayOnceAnim("NpcKo");
    }

    protected override void OnStart()
    {
        base.OnStart();
        PuzzleManager.instance.curScore.Subscribe(this, static (score, battle) =>
        {
            var (_, _, threeStarScore) = PuzzleDataTable.GetPuzzleLevelScore(PuzzleManager.instance.levelId.Value);
            // A score of 0 doesn't count, even if the threshold is 0.
            if (score > 0 && score >= threeStarScore) battle.PlayOtherKoMotion();
        }).AddTo(this);
        // Whoever has lost doesn't dance through the other's triumph.
        PuzzleManager.instance.state.Where(static state => state == EPuzzleState.Clear).Subscribe(this, static (_, battle) =>
        {
            if (!battle.isNpcKo_) battle.otherAvatarController_?.PlayOnceAnim("NpcDefeat");
        }).AddTo(this);
    }
}
