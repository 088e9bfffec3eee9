/*
 * Shows one mission of the selected quest. ScrollCellIndex compares the selected quest with the
 * current one: the current quest takes live progress from the player's record through ShowCurrent,
 * while other quests have just the table's row, drawn as done or as 0 of the goal. The buttons
 * work for the current quest alone: Go leads to where the mission is played, and Take collects
 * rewards through TakeNext, then has the screen refreshed or started over.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A mission of the shown quest. Those of earlier quests count as done, those of later ones as not begun.</summary>
public sealed class ItemQuestMission : MissionCard
{
    private const string Progress = "{0}/{1}";

    private UiBox gradeMission = null!;
    private AGradeMark_UI grade = null!;
    /// <summary>
    /// Stays empty unless the cell shows a known mission of the current quest.
    /// </summary>
    private SQuestMissionInfo missionInfo;
    private EMissionType missionType_;

    public Button btnGo { get; private set; } = null!;

    public Button btnMissionClear { get; private set; } = null!;

    /// <summary>Whether a reward can be taken here.</summary>
    public bool isMissionClear => missionInfo.state != MissionState.Rewarded && missionInfo.curr >= missionInfo.max;

    private static SQuest Quest => PlayerInfo.Instance.quest;

    public void ScrollCellIndex(int index)
    {
        // Everything is hidden first and the branches below show just what they need, so nothing
        // remains from the mission that the cell held before.
        foreach (var part in (ReadOnlySpan<IUi>)[gradeMission, txtTitle, txtMission, gauge, clear, btnGo, btnMissionClear]) part.Hidden();
        btnGo.IsInteractable = btnMissionClear.IsInteractable = true;
        missionInfo = default;
        var (shown, current) = (Quest.currSelectQuestId, Quest.questInfo.qId);
        // An index past the end yields an empty entry instead of an exception, so the cell can be
        // filled even when the list has become shorter.
        var mission = shown == current ? ShowCurrent(Quest.questMissionInfos.ElementAtOrDefault(index))
            : QuestMissionDataTable.GetQuestMission(Quest.currMissionIds.ElementAtOrDefault(index));
        if (shown != current) ShowAsked(mission.missionType, mission.missionValue);
        if (shown < current) clear.Shown(true);
        if (shown > current)
        {
            gauge.Shown(true);
            SetProgress(0, mission.missionValue, Progress);
        }
        SetReward(mission.rewardType, mission.rewardValue);
    }

    protected override void Build()
    {
        base.Build();
        // The box is put into the parent of the title, so it lies over the same text area.
        // ShowAsked shows either this box or the two labels.
        gradeMission = txtTitle.Box.Object.Parent!.Get<UiBox>()!.AddBox("Grade").Fill(new Margins(0, 0, 0, 24));
        gradeMission.AddLabel("", txtTitle.Style, Anchor.Left).Fill(new Margins(0, 0, 70, 0)).Say("quest_mission_explain_lang_0002_01").MinSize = 14;
        grade = gradeMission.AddPart(new AGradeMark_UI()).At(Anchor.Right).Scale(0.66f);
        btnGo = AddAction("mission_go", isPrimary: false);
        btnGo.OnClick(Go);
        btnMissionClear = AddAction("mission_take", isPrimary: true);
        btnMissionClear.OnClick(Take);
    }

    private SQuestMission ShowCurrent(in SQuestMissionInfo info)
    {
        var mission = QuestMissionDataTable.GetQuestMission(info.msId);
        // Id 0 means that the table has no such mission. The cell then keeps its progress, mark
        // and buttons hidden.
        if (mission.missionID == 0) return mission;
        missionInfo = info;
        var isReached = info.curr >= info.max;
        ShowAsked(mission.missionType, info.max);
        // A grade is reached or not, so it is written as 0/1 or 1/1: grade 3 of 5 gives 0/1, not
        // 3/5.
        if (missionType_ == EMissionType.UserGrade) SetProgress(isReached ? 1 : 0, 1, Progress);
        else SetProgress(info.curr, info.max, Progress);
        if (info.state == MissionState.Rewarded)
        {
            clear.Shown(true);
            return mission;
        }
        gauge.Shown(true);
        btnMissionClear.Shown(isReached);
        // An attendance mission has no place to go to, so its button is shown but can't be tapped.
        btnGo.Shown(!isReached).IsInteractable = missionType_ != EMissionType.Attendance;
        return mission;
    }

    private void ShowAsked(int type, int value)
    {
        missionType_ = (EMissionType)type;
        var isGrade = missionType_ == EMissionType.UserGrade;
        gradeMission.Shown(isGrade);
        txtTitle.Shown(!isGrade);
        txtMission.Shown(!isGrade);
        if (isGrade) grade.Set(value);
        txtTitle.Text = QuestMissionDataTable.GetMissionTitleLanguageFromMissionType(type);
        txtMission.Text = QuestMissionDataTable.GetMissionCountLanguageFromMissionType(type).With(value);
    }

    private void Go()
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
        btnGo.IsInteractable = false;
        CanvasMain.instance?.GoToMissionPlace(missionType_);
    }

    private void Take()
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
        btnMissionClear.IsInteractable = false;
        // One tap isn't limited to this cell's mission: TakeNext looks through the whole list of
        // the current quest. If the taking doesn't complete, the quests are fetched again.
        Possessions.ReceiveAll(TakeNext, static isComplete =>
        {
            if (isComplete) Quest.questMissionRefresh?.Invoke();
            else MainQuest.StartOver();
        });
    }

    /// <summary>Takes the reward of any mission that is done. Returns false when there is none.</summary>
    private static bool TakeNext(Action<List<SObtain>?> took)
    {
        // With no match, Find gives an empty entry whose msId is 0. The pattern rejects it, and
        // false tells the caller that nothing is left.
        if (Quest.questMissionInfos.Find(static mission => mission.state != MissionState.Rewarded && mission.curr >= mission.max) is not { msId: > 0 and var id }) return false;
        ANetManager.MissionClear(Quest.questInfo.qId, id, (_, obtains) =>
        {
            // The record is updated before took is called, because the next search reads the same
            // list. After a refusal the record stays as it is, and took gets null.
            if (obtains != null) Quest.RefreshClearMission(id);
            took(obtains);
        });
        return true;
    }
}
