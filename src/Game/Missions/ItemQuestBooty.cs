/*
 * Fills one cell of the list of prizes for battles. Build makes the parts; ScrollCellIndex then
 * fills them for a row of the booty table, and sets the state of each mark and button anew, since
 * a cell can be given another row. A tap on the button runs Take, which asks the server and books
 * the prize in the player's quest record. The list is then redrawn through bootyScrollRefresh,
 * which MainQuest sets while it is open.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A character, and the garment that a win against them gives.</summary>
public sealed class ItemQuestBooty : UiPart
{
    private const int PartSize = 104;

    private SimpleProfileGenerator profile = null!;
    private Label txtStage = null!, txtNpcName = null!;
    private UIItemPanel itemPanel = null!;
    private Gauge gauge = null!;
    private DoneMark clearPanel = null!;
    private SQuestBooty bootyInfo_;

    public Button btnRewrad { get; private set; } = null!;

    private static SQuest Quest => PlayerInfo.Instance.quest;

    public void ScrollCellIndex(int _idx)
    {
        bootyInfo_ = QuestMissionDataTable.instance.tableQuestBooty[_idx];
        var stage = bootyInfo_.bootyStage;
        var npc = NPCDataTable.GetNpcAvatarInfo(bootyInfo_.npcIdx);
        profile.SetProfile(npc);
        txtStage.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_CLEAR").With(stage);
        txtNpcName.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_NPC_BATTLE_WIN_PLAYER").With(npc.nick);
        var reward = PlayerInfo.Instance.avatar.IsMale ? bootyInfo_.mReward : bootyInfo_.fReward;
        itemPanel.Set(EPresentType.PARTS, reward, AvatarDataTable.GetAvatarPartsGrade(reward));

        // When there is no record for this stage, Find gives an empty state whose stage is 0.
        var state = Quest.bootyStates.Find(booty => booty.stage == stage);
        var isHeld = state.stage != 0;
        // A held record alone decides whether the prize can be taken. Without one, the last
        // cleared puzzle stage does: for stage 20, a last clear of 20 shows the button, and 19
        // shows the gauge "0/1".
        var isOpen = isHeld ? state.state == MissionState.RewardReady : PlayerInfo.Instance.puzzle.lastClearStage >= stage;
        gauge.Shown(!isHeld && !isOpen);
        clearPanel.Shown(state.state == MissionState.Rewarded);
        // Take switches the button off, so it is switched on again for each filling.
        btnRewrad.Shown(isOpen).IsInteractable = true;
    }

    protected override void Build()
    {
        var card = this.AddImage("panel_card").Untouchable().Fill();
        var frame = card.AddWell().Untouchable().At(Anchor.Left, 12, 0).Size(110, 110);
        profile = frame.AddPart(new SimpleProfileGenerator()).Size(102, 102);
        itemPanel = card.AddPart(new UIItemPanel { initSize_ = new(PartSize) }).At(Anchor.Right, -14, 0);
        var middle = card.AddBox("Texts").Fill(new Margins(134, 10, PartSize + 24, 12));
        txtStage = middle.AddLabel("", Styles.Heading with { Size = 22 }, Anchor.Left).Along(Edge.Top, 30);
        txtNpcName = middle.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).Along(Edge.Top, 26, new Margins(0, 30, 0, 0));
        (txtStage.MinSize, txtNpcName.MinSize) = (13, 12);
        gauge = middle.AddGauge("cyan").Along(Edge.Bottom, 24, new Margins(0, 0, 0, 10));
        gauge.Label.Text = "0/1";
        clearPanel = middle.AddPart(new DoneMark()).At(Anchor.BottomLeft, -12, 0).Size(150, 46);
        btnRewrad = middle.AddPrimary("mission_take").At(Anchor.Bottom, 0, -4).Size(180, 56).OnTap(Take, rest: 30);
    }

    private void Take()
    {
        btnRewrad.IsInteractable = false;
        // The stage is kept in a local, because the cell may show another row when the answer
        // comes.
        var stage = bootyInfo_.bootyStage;
        ANetManager.BootyObtain(stage, (_, obtains) =>
        {
            if (obtains == null)
            {
                MainQuest.StartOver();
                return;
            }
            // The record changes before Receive is called, since the refresh handed to it draws
            // the cells from that record.
            Quest.BootyObtain(stage);
            Possessions.Receive(obtains, static () => Quest.bootyScrollRefresh?.Invoke());
        });
    }
}
