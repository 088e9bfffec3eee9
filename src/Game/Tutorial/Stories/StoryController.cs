using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The animations of a character in a dialogue. Each motion has a beginning and then goes on in a loop, or is one clip for both.</summary>
public sealed class StoryController() : MainController("ac_StoryAvatar")
{
    private bool rotation;

    private string Ending => avatar_?.gender == EAVATAR_GENDER.MALE ? "_M" : "_F";

    /// <param name="_anim_trigger">A key of the dialogues' motions; "0" changes nothing.</param>
    public override void PlayOnceAnim(string _anim_trigger)
    {
        if (DialogDataTable.GetDialogAnimName(_anim_trigger) is not { } name || FindClip(name) is not { } single) return;
        // One pair of states fades out while the other fades in.
        rotation = !rotation;
        var pair = rotation ? "A" : "B";
        animator_.Replace("Ready" + pair, FindClip(name + "_ready") ?? single);
        animator_.Replace("Loop" + pair, FindClip(name + "_loop") ?? single);
        animator_.SetTrigger("Enter" + pair);
    }

    public override void ResetTrigger()
    {
        animator_.ResetTrigger("EnterA");
        animator_.ResetTrigger("EnterB");
    }

    /// <summary>A clip for the speaker's sex, or one for all.</summary>
    private MotionClip? FindClip(string name)
    {
        var found = Array.Find([name + Ending, name], static known => AvatarAnimDataTable.GetAnimationBundleName(known) is { Length: > 0 });
        return found != null ? ResourcesLoader.GetAvatarAnimation<MotionClip>(found) : null;
    }
}
