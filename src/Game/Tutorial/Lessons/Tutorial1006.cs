using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>Stage 2: hearts charge the skill, and three dance cards bring dance time.</summary>
public sealed class Tutorial1006 : TutorialStep
{
    private const int Charge = 9, Swipes = 1;

    /// <summary>How long dance time runs before it is explained: until the dance has scored.</summary>
    private const float FilmSeconds = DanceActuator.ScoreSeconds + 0.5f;

    private static readonly Cell[] perfSkillTarget = [new(-3, -1), new(3, -1)], danceSouls = [new(-1, -2), new(1, -2), new(0, -3)];

    private int initPerfGuage_;

    public override int tutorialID => 1006;

    private static PerfSkillActuator Skill => Play.perfSkillActuator_;

    public override void Set()
    {
        DesignationMode.On = true;
        DesignationMode.Clear();
        foreach (var cell in perfSkillTarget) DesignationMode.perfSkillTargetQ.Enqueue(cell);
        foreach (var cell in danceSouls) DesignationMode.danceSoulTargetQ.Enqueue(cell);
        base.Set();
    }

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        yield return Rest();
        var swipes = TutorialDataTable.GetSwipes(tutorialID);
        if (Skill.fillSoulCnt > 0)
        {
            HoldSwipes();
            yield return Wait.For(AreaHoleAndTalk("PerfSkill"));
            (initPerfGuage_, Skill.fillSoulCnt) = (Skill.fillSoulCnt, Charge);
            foreach (var swipe in swipes.Take(Swipes)) yield return Wait.For(PuzzleHoleAndTalk(swipe));
            if (!IsResult) yield return Wait.For(Launch());
        }
        count = 1 + Swipes + 1;
        if (!IsResult)
        {
            foreach (var swipe in swipes.Skip(Swipes)) yield return Wait.For(PuzzleHoleAndTalk(swipe));
            HoldSwipes();
            // The cards are still on their way.
            var end = World.Clock.Time + 3;
            var dance = Play.danceActuator_;
            yield return Wait.Until(() => dance.IsDanceTimeNow || dance.GetSoulCount() < DanceActuator.COLLECT_MAX_CNT || World.Clock.Time > end);
            if (dance.IsDanceTimeNow) yield return Wait.For(Explain());
        }
        Play.danceActuator_.DealsCards = true;
        StopGuidingPlay();
        // The lesson is saved only when the result is there, which means that the server has accepted the play.
        yield return Seen("Btn_GoMain");
        Save(ETutorialNumbering.PerfSkillDescription);
        yield return Wait.For(LeaveResult());
    }

    protected override void Release()
    {
        DesignationMode.On = false;
        DesignationMode.Clear();
        if (World.Find<PuzzleManager>() is not { IsAlive: true } play) return;
        if (initPerfGuage_ > 0) play.perfSkillActuator_.fillSoulCnt = initPerfGuage_;
        if (World.Clock.Scale == 0) World.Clock.Scale = 1;
    }

    private IEnumerator<Wait> Launch()
    {
        HoldSwipes();
        // Waits for the last hearts, which are still flying to the skill. If they are too few, because a swipe has burst fewer than planned, the
        // skill is filled up.
        var end = World.Clock.Time + 3;
        yield return Wait.Until(() => Skill.isPerfSkillReady.CurrentValue || World.Clock.Time > end);
        if (!Skill.isPerfSkillReady.CurrentValue) Skill.FillUpWithSouls();
        yield return Wait.For(ButtonTouchAndTalk("Button_PerfSkillLaunch", isSilent: true));
        Skill.fillSoulCnt = initPerfGuage_;
        yield return Wait.Seconds(1.2f);
        yield return Rest();
        yield return Wait.For(NoHoleAndTalk());
    }

    /// <summary>Explains dance time. The dance stands still meanwhile, and stays lit.</summary>
    private IEnumerator<Wait> Explain()
    {
        yield return Wait.Seconds(FilmSeconds);
        yield return Rest();
        if (IsResult) yield break;
        World.Clock.Scale = 0;
        yield return Wait.For(Look(TutorialLight.Everywhere));
        yield return Wait.For(Look(TutorialLight.Everywhere));
        World.Clock.Scale = 1;
    }
}
