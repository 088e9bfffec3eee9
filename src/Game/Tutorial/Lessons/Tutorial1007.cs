/*
 * Has the player claim each finished mission and then the quest's own reward. Next looks up the
 * claim button afresh for every round, and the loop ends when it finds none. The lesson is saved
 * only after the quest has changed.
 */
using GameLib.Missions;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>Shows how the player claims the rewards of finished missions and of the whole quest.</summary>
public sealed class Tutorial1007 : TutorialStep
{
    public override int tutorialID => 1007;

    protected override IEnumerator<Wait> Step()
    {
        yield return Wait.For(ButtonTouchAndTalk("QUEST", around: "QUEST"));
        yield return Wait.For(AreaHoleAndTalk("TutorialQuestRightAreaPivot"));
        // The list is sorted anew after each claim.
        while (Next() != null)
        {
            // Passes the method itself, not a button found earlier, which might belong to another
            // mission by now.
            yield return Wait.For(Touch(Next, isSilent: true));
            yield return Wait.Frames(2);
            yield return Wait.Until(static () => !Ui.IsBusy);
        }
        // Noted before the claim, because a different id afterwards is the sign that it succeeded.
        var quest = Player.quest.questInfo.qId;
        yield return Wait.For(ButtonTouchAndTalk("btnQuestReward"));
        // Also ends when the quest area is gone; with the id unchanged, the lesson then stops
        // unsaved.
        yield return Wait.Until(() => !Ui.IsBusy && Player.quest.questInfo.qId != quest || TutorialPlaces.Find("TutorialQuestRightAreaPivot") == null);
        if (Player.quest.questInfo.qId == quest) yield break;
        yield return Wait.For(AreaHoleAndTalk("TutorialQuestGradeAreaPivot"));
        Save(ETutorialNumbering.TrainingReward);
    }

    private static Button? Next()
    {
        var missions = new List<ItemQuestMission>();
        TutorialPlaces.Find("TutorialQuestRightAreaPivot")?.GetAllBelow(missions);
        return missions.Find(static mission => mission is { isMissionClear: true, btnMissionClear.Object.IsVisible: true })?.btnMissionClear;
    }
}
