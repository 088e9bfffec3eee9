using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>A speech balloon in which the player's avatar mentions an open mission.</summary>
public sealed class MainMenuPlayerMent : UiPart
{
    private const float StaySeconds = 5;

    private Label txtMent = null!;

    /// <summary>Mentions a random open mission, if there is one.</summary>
    public void SetQuestPlayerMent()
    {
        var mission = QuestMissionDataTable.GetQuestMission(PlayerInfo.Instance.GetNotClearQuestMissionInfo().msId);
        SetQuestPlayerMent(mission.missionType == 0 ? null : (EMissionType)mission.missionType);
    }

    /// <param name="missionType">The kind of the open mission; null when none is open.</param>
    public void SetQuestPlayerMent(EMissionType? missionType)
    {
        Object.CancelTweens();
        Object.IsShown = missionType != null;
        if (missionType == null) return;
        txtMent.Text = LanguageDataTable.GetUILanguage("missions_ment_{0:0#}".With((int)missionType));
        this.Scale(0);
        Object.ScaleTo(1, CommonModulesInstance.tweenTime).Ease(Ease.OutBack)
            .OnEnd(() => Object.ScaleTo(0, CommonModulesInstance.tweenTime).Delay(StaySeconds).Ease(Ease.InBack).OnEnd(() => Object.IsShown = false));
    }

    protected override void Build()
    {
        this.Size(330, 76);
        this.AddImage("panel_notice").Untouchable().Fill();
        txtMent = this.AddLabel("", Styles.Body with { Size = 21 }).Fill(new Margins(22, 6, 22, 10));
        txtMent.MinSize = 15;
    }

    protected override void OnHide() => Object.CancelTweens();
}
