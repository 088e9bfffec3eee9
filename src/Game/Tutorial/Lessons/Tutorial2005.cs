namespace GameLib;

/// <summary>The first duel: time, a score to beat, and a rival who strikes back.</summary>
public sealed class Tutorial2005 : TutorialStep
{
    public override int tutorialID => 2005;

    private static NpcSkillActuator Rival => Play.npcSkillActuator_;

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        yield return Rest();
        HoldSwipes();
        Play.singleGameTimer.PauseTimer();
        yield return Wait.For(AreaHoleAndTalk("TimeBase"));
        yield return Wait.For(AreaHoleAndTalk("TutorialNpcBattleHUDPivot"));
        foreach (var swipe in (STutorialShuffleBlock[])[new(default, default, [])]) yield return Wait.For(PuzzleHoleAndTalk(swipe));
        HoldSwipes();
        yield return Wait.For(AreaHoleAndTalk("TutorialNpcBattleHUDPivot"));
        Rival.manualGaugeControl = true;
        var light = Point(new TutorialLight { Area = static () => TutorialPlaces.Find("NpcSkillGauge") is { } gauge ? TutorialPlaces.PixelsOf(gauge.Get<UiBox>()!) : null, Touched = static () => { }, Line = NextLine() });
        for (var fifth = 1; fifth <= 5; fifth++)
        {
            yield return Wait.Seconds(0.6f);
            Rival.skillGauge.Value = NpcSkillActuator.SKILLGAUGE_FULL * fifth / 5;
        }
        PointNoMore(light);
        Rival.manualGaugeControl = false;
        yield return Wait.Seconds(1.5f);
        yield return Wait.For(NoHoleAndTalk());
    }

    protected override void Release()
    {
        if (World.Find<PuzzleManager>() is not { IsAlive: true } play) return;
        play.npcSkillActuator_.manualGaugeControl = false;
        if (!IsResult && !play.singleGameTimer.isRunning) play.singleGameTimer.ResumeTimer();
    }
}
