/*
 * Drives the film's animator, either by a random number in State or by a named trigger.
 */
using GameLib.Avatar;

namespace GameLib.PlayScreen;

/// <summary>Moves an avatar in the film of a lost play.</summary>
public sealed class PuzzleFailController() : MainController("ac_PuzzleFailAvatar")
{
    private const int Ways = 5;

    public override void ResetTrigger() => animator_.ResetTrigger("restart");

    /// <summary>
    /// The upper bound is exclusive, so this gives 1 to 5.
    /// </summary>
    public override void PlayOnceAnim() => animator_["State"] = World.LooksRandom.Next(1, Ways + 1);

    public override void PlayOnceAnim(string _anim_trigger)
    {
        ResetTrigger();
        animator_.SetTrigger(_anim_trigger);
    }
}
