using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// Lets an avatar dance on the stage of a puzzle, three dances in a row. After those, or after a reaction to the play, it begins three
/// others.
/// </summary>
public class PuzzleAvatarController() : MainController("ac_PuzzleAvatar")
{
    public const string MIDDLE_ASSET_NAME = "anim_ingame_middle_01";

    protected const string trgEnter_ = "Enter";

    /// <summary>The state in which it keeps the beat between the dances.</summary>
    private const string Groove = "Groove";

    private const string danceState_ = "DanceState";
    private const int OfflineSkill = 101;

    protected static readonly string[] Dances = ["MMotionA", "MMotionB", "MMotionC"];

    private static readonly string[] answers = ["Hop", "Clap", "Leap", "Worry"];
    private static readonly string[] endings = ["Result", "Restart", "PerfSkill", "Triumph", "Plead"];

    private MotionClip[] middleAnims_ = [], drawn = [];
    private IDisposable? ends;

    /// <summary>Whether it dances: 0 while it rests or celebrates.</summary>
    public int state_ { get; private set; }

    /// <summary>Whether one of the dances plays, so that the avatar can react to the play.</summary>
    public bool IsDancing => animator_.State.StartsWith("Dance", StringComparison.Ordinal) || animator_.State == Groove;

    public override void Init()
    {
        middleAnims_ = ResourcesLoader.GetAvatarAnimations<MotionClip>(MIDDLE_ASSET_NAME);
        AwaitEnds();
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

    /// <summary>Picks three dances at random and begins them. If there are enough, all are different and none is one of the last three.</summary>
    public virtual void SetMiddle()
    {
        drawn = [.. middleAnims_.OrderBy(drawn.Contains).ThenBy(_ => World.LooksRandom.Next()).Take(Dances.Length)];
        for (var i = 0; i < Dances.Length && drawn.Length > 0; i++) animator_.Replace(Dances[i], drawn[i % drawn.Length]);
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

    /// <summary>Subscribes to the end of the three dances and of each reaction, to go on from there.</summary>
    protected void AwaitEnds()
    {
        ends?.Dispose();
        ends = animator_.Entered.Where(static state => state == Groove).Subscribe(this, static (_, dancer) => dancer.GoOn());
    }

    protected virtual void GoOn() => SetMiddle();

    protected override void OnDestroy() => ends?.Dispose();
}
