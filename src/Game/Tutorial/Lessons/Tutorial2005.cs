/*
 * Explains a duel in the order time, rival, one move of the player's own, and the rival's gauge.
 * FillGauge takes over the gauge to demonstrate it and hands it back afterwards. Release hands it
 * back too, in case the lesson ends halfway.
 */
using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>The first duel: time, a score to beat, and a rival who strikes back.</summary>
public sealed class Tutorial2005 : TutorialOfStage
{
    private const int Parts = 5;

    public override int tutorialID => 2005;

    private static NpcSkillActuator Rival => Play.npcSkillActuator_;

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        yield return Rest();
        HoldSwipes();
        yield return Wait.For(AreaHoleAndTalk("TimeBase"));
        yield return Wait.For(AreaHoleAndTalk("TutorialNpcBattleHUDPivot"));
        yield return Wait.For(PuzzleHoleAndTalk(null));
        HoldSwipes();
        yield return Wait.For(AreaHoleAndTalk("TutorialNpcBattleHUDPivot"));
        yield return Wait.For(FillGauge());
        HoldSwipes();
        yield return Wait.For(NoHoleAndTalk());
    }

    protected override void Release()
    {
        // Looks the play up anew, since it may already be gone when the lesson is released.
        if (World.Find<PuzzleManager>() is { IsAlive: true } play) play.npcSkillActuator_.manualGaugeControl = false;
    }

    /// <summary>Shows how the gauge is filled. The clock stands still, since the demonstration must not cost the player's time.</summary>
    private IEnumerator<Wait> FillGauge()
    {
        // Must be on before the loop sets values by hand, and off again for the duel to go on.
        Rival.manualGaugeControl = true;
        var light = Point(new TutorialLight
        {
            Area = static () => TutorialPlaces.Find("NpcSkillGauge") is { } gauge ? TutorialPlaces.PixelsOf(gauge.Get<UiBox>()!) : null,
            Touched = static () => { },
            GoesOnByItself = true,
            Line = NextLine(),
        });
        for (var part = 1; part <= Parts; part++)
        {
            yield return Wait.Seconds(1);
            // Rises by a fifth each second: 1/5 after the first, full after the fifth. Multiplying
            // first matters, as part / Parts alone is integer division and gives 0 until the last
            // step.
            Rival.skillGauge.Value = NpcSkillActuator.SKILLGAUGE_FULL * part / Parts;
        }
        PointNoMore(light);
        Rival.manualGaugeControl = false;
        yield return Wait.Seconds(1.5f);
    }
}
