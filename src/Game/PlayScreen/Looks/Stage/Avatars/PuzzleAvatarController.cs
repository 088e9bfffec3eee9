using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// Dances on the stage of a puzzle: three dances in a row, then three others. What happens in the play is answered in
/// between.
/// </summary>
public class PuzzleAvatarController() : MainController("ac_PuzzleAvatar")
{
    public const string MIDDLE_ASSET_NAME = "anim_ingame_middle_01";

    /// <summary>The end of this state is the sign to choose other dances.</summary>
    private const string LastDance = "DanceC";

    private const string trgEnter_ = "Enter", danceState_ = "DanceState";
    private const int OfflineSkill = 101;

    protected static readonly string[] Dances = ["MMotionA", "MMotionB", "MMotionC"];

    private static readonly string[] answers = ["Hop", "Clap", "Leap", "Worry"];
    private static readonly string[] endings = ["Result", "Restart", "PerfSkill", "Triumph", "Plead"];

    private MotionClip[] middleAnims_ = [];
    private IDisposable? ends;

    /// <summary>Whether it dances: 0 while it rests or celebrates.</summary>
    public int state_ { get; private set; }

    /// <summary>Whether one of the dances plays, so that an answer would be seen.</summary>
    public bool IsDancing => animator_.State.StartsWith("Dance", StringComparison.Ordinal) || animator_.State == "Groove";

    public override void Init()
    {
        middleAnims_ = ResourcesLoader.GetAvatarAnimations<MotionClip>(MIDDLE_ASSET_NAME);
        ends?.Dispose();
        ends = animator_.Left.Where(static state => state == LastDance).Subscribe(this, static (_, dancer) => dancer.SetMiddle());
    }

    /// <summary>Takes over the skill that the player has chosen for the play that begins.</summary>
    public void LearnSkill() => SetPerfSkillAnim(PlayerInfo.Instance.puzzle.skillIdx is > 0 and var skill ? skill : OfflineSkill);

    /// <summary>Chooses the movement that shows the player's skill.</summary>
    public void SetPerfSkillAnim(int _skill_idx)
    {
        if (PerfSkillDataTable.GetPerfomanceSkillAnim(_skill_idx) is { Length: > 0 } name)
            animator_.Replace("PuzzleSkill", ResourcesLoader.GetAvatarAnimation<MotionClip>(name));
    }

    public override void SetState(int _state)
    {
        animator_.ResetTrigger(trgEnter_);
        animator_[danceState_] = _state;
        SetMiddle();
    }

    protected void Begin()
    {
        animator_[danceState_] = 1;
        animator_.SetTrigger(trgEnter_);
    }

    /// <summary>Draws three dances, all different where there are enough, and begins them.</summary>
    public virtual void SetMiddle()
    {
        var left = new List<MotionClip>();
        foreach (var place in Dances)
        {
            if (middleAnims_.Length == 0) break;
            if (left.Count == 0) left.AddRange(middleAnims_);
            var drawn = World.LooksRandom.Next(left.Count);
            animator_.Replace(place, left[drawn]);
            left.RemoveAt(drawn);
        }
        animator_.SetTrigger(trgEnter_);
    }

    /// <summary>Begins to dance, unless it does already.</summary>
    public override void PlayOnceAnim()
    {
        if (state_ != 0) return;
        state_ = 1;
        SetState(state_);
    }

    public override void PlayOnceAnim(string _anim_trigger)
    {
        ResetAnimatorParameters();
        if (_anim_trigger is "Result" or "Restart" or "Triumph" or "Plead") state_ = 0;
        animator_.SetTrigger(_anim_trigger);
    }

    public void ResetAnimatorParameters()
    {
        foreach (var trigger in endings) animator_.ResetTrigger(trigger);
        foreach (var trigger in answers) animator_.ResetTrigger(trigger);
    }

    protected override void OnDestroy() => ends?.Dispose();
}
