/*
 * Draws one quest of the list by comparing its id with two others: that of the player's current
 * quest, for the check mark or lock, and that of the selected one, for the frame. A tap stores the
 * selection in the shared quest record and calls questMissionRefresh, through which MainQuest
 * redraws the missions and this list.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A quest in the list: done, current or locked.</summary>
public sealed class ItemQuestGrade : UiPart
{
    private AGradeMark_UI grade = null!;
    private Label txtQuest = null!;
    private Image select = null!, lockTack = null!, clearTack = null!;
    private SQuestData questData_;

    public Button btnSelect { get; private set; } = null!;

    private static SQuest Quest => PlayerInfo.Instance.quest;

    public void ScrollCellIndex(int _idx)
    {
        questData_ = QuestMissionDataTable.GetQuestDataFromIndex(_idx);
        var (id, current) = (questData_.questID, Quest.questInfo.qId);
        grade.Set(questData_.gradeIndex);
        txtQuest.Text = LanguageDataTable.GetUILanguage("quest_number").With(id);
        // Only the alpha changes, so the text keeps its colour. With current quest 5, quest 6 is
        // drawn at 0.6, and quests 4 and 5 at 1.
        txtQuest.Tint = txtQuest.Tint with { W = id > current ? 0.6f : 1 };
        select.Shown(id == Quest.currSelectQuestId);
        clearTack.Shown(id < current);
        lockTack.Shown(id > current);
    }

    protected override void Build()
    {
        btnSelect = this.AddButton("panel_card").Fill().OnTap(Select);
        select = btnSelect.AddImage("panel_card_selected").Untouchable().Fill();
        grade = btnSelect.AddPart(new AGradeMark_UI()).At(Anchor.Left, 4, 0).Scale(0.66f);
        txtQuest = btnSelect.AddLabel("", Styles.Heading with { Size = 23 }, Anchor.Left).Fill(new Margins(86, 4, 44, 8));
        txtQuest.MinSize = 14;
        clearTack = btnSelect.AddImage("icon_check").Untouchable().At(Anchor.Right, -12, 0).Size(32, 32).Tint(Colour.Parse("#9CFF60"));
        lockTack = btnSelect.AddImage("icon_lock").Untouchable().At(Anchor.Right, -12, 0).Size(32, 32).Opacity(0.7f);
    }

    private void Select()
    {
        // The id and the mission ids belong together, and both must be set before the refresh: the
        // mission cells take their rows from currMissionIds when the selected quest isn't the
        // current one.
        Quest.currSelectQuestId = questData_.questID;
        Quest.currMissionIds = GameDataTable.ConvertStringToIntArray(questData_.missions);
        Quest.questMissionRefresh?.Invoke();
    }
}
