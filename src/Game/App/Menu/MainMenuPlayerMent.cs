using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>A speech balloon in which the player's avatar mentions an open mission.</summary>
public sealed class MainMenuPlayerMent : UiPart, ILateUpdated
{
    private const float StaySeconds = 5;

    /// <summary>Half of the widest hair, in units.</summary>
    private const float HalfHead = 78;

    private Label txtMent = null!;

    /// <summary>Mentions a random open mission, if there is one.</summary>
    public void SetQuestPlayerMent() => SetQuestPlayerMent(World.Single<MissionThoughts>().Next());

    /// <param name="missionType">The kind of the open mission; null when none is open.</param>
    public void SetQuestPlayerMent(EMissionType? missionType)
    {
        Object.CancelTweens();
        Object.IsShown = missionType != null;
        if (missionType == null) return;
        txtMent.Text = LanguageDataTable.GetUILanguage("missions_ment_{0:0#}".With((int)missionType));
        // Puts the balloon at the dancer's head before the first frame shows it.
        LateUpdate();
        this.Scale(0);
        Object.ScaleTo(1, CommonModulesInstance.tweenTime).Ease(Ease.OutBack)
            .OnEnd(() => Object.ScaleTo(0, CommonModulesInstance.tweenTime).Delay(StaySeconds).Ease(Ease.InBack).OnEnd(() => Object.IsShown = false));
    }

    /// <summary>Keeps the balloon at the dancer's head, which moves with the window's shape and with the camera.</summary>
    public void LateUpdate()
    {
        if (MainAvatar.Instance is not { } dancer || Object.GetAbove<Canvas>() is not { } canvas) return;
        var crown = canvas.Camera.ToWorld(dancer.avatarObtainPos);
        var place = canvas.Box.ToLocal(new Vector2(crown.X, crown.Y));
        this.At(place.X + HalfHead + Box.Width / 2, place.Y - Box.Height / 2);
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
