using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>A film about the master token. In its middle the player reads the words and confirms them.</summary>
/// <param name="film">Its timeline.</param>
/// <param name="uiViewTime">When the film waits for the player, in seconds.</param>
/// <param name="confirmAfterEndTime">How long it goes on after that, in seconds.</param>
public abstract class MasterTokenFilm(string film, float uiViewTime, float confirmAfterEndTime) : UiPart
{
    /// <summary>How long the light behind the token takes to turn once. It also turns while the film waits.</summary>
    private const float RayTurnTime = 24;

    private Button btnConfirm = null!;
    private Image uiPanel = null!;

    protected FilmView timeline { get; private set; } = null!;

    /// <summary>The box with the text that the player reads.</summary>
    protected UiBox Words { get; private set; } = null!;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Runs when the screen is dark again and the film gone.</summary>
    protected abstract void Ended();

    /// <summary>Call it while the screen is covered.</summary>
    protected void Play(SAvatarInfo? rival = null)
    {
        Object.CancelTweens();
        Object.IsShown = true;
        uiPanel.Hidden();
        Ui.topMenu.Disable();
        timeline.Load(() =>
        {
            Ui.SetFadeInOut(false);
            timeline.Play();
            Object.After(uiViewTime, () =>
            {
                btnConfirm.IsInteractable = true;
                uiPanel.Shown(true).SpringOpen();
            });
        }, rival);
    }

    protected override void Build()
    {
        this.AddFill(Colour.Black).Fill();
        timeline = this.AddPart(new FilmView(film, EPuzzleWorldType.MasterChallenge) { PausesAt = uiViewTime }).Fill();
        var rays = timeline.AddBox("Shine").At(0, 292).Hidden().AddImage("rays_white").Untouchable().Size(460, 460).Opacity(0.75f).Tint(Colour.Parse("#FFE9A8")).Object;
        rays.Spin(RayTurnTime);
        var burst = timeline.AddSparks(HudSparks.Burst with { Count = 90, Life = 1.6f, Speed = 1000, Radius = 50, Size = 44 }).Object;
        (burst.Name, burst.LocalPosition) = ("Burst", new Vector3(0, 250, 0));
        timeline.AddImage(UIIconHelper.instance.GetIcon(EPresentType.MASTER_STAR, true), "Token").Untouchable().Size(110, 110);
        // The panel stands at the side, so that it doesn't cover the dancers, who are seen from head to foot.
        uiPanel = this.AddImage("panel_popup").At(Anchor.Right, -34, -30).Size(370, 320);
        btnConfirm = uiPanel.AddPrimary("UI_CONFIRM").At(Anchor.Bottom, 0, 26).Size(230, 78).OnTap(Confirm);
        Words = uiPanel.AddBox("Words").Fill(new Margins(28, 22, 28, 116));
    }

    /// <summary>The back key has no effect during the film.</summary>
    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, static () => { });

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Confirm()
    {
        btnConfirm.IsInteractable = false;
        timeline.Resume();
        uiPanel.Hidden();
        Object.After(confirmAfterEndTime, () => Ui.SetFadeInOut(true, () =>
        {
            timeline.Stop();
            Object.IsShown = false;
            Ended();
        }));
    }
}
