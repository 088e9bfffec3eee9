/*
 * Shows the avatar window and a speech bubble that starts out hidden. Each OnShow starts Greet,
 * which waits for the scene to settle, shows a random line and then hides the bubble again.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.Shops;

/// <summary>The tailor, who greets the player.</summary>
public sealed class TailorShopNpc : UiPart
{
    private const int Tailor = 3, Greetings = 5;

    private const float StaySeconds = 4;

    private AvatarWindow window = null!;
    private UiBox dialog = null!;
    private Label txtDialog = null!;

    protected override void Build()
    {
        window = this.AddPart(new AvatarWindow { Section = (-0.02f, 1.62f) }).Fill(new Margins(0, 40, 0, 0));
        dialog = this.AddImage("panel_tooltip").Untouchable().At(Anchor.Top, 10, 0).Size(340, 66).Hidden().Box;
        dialog.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -20).Size(36, 24);
        txtDialog = dialog.AddLabel("", Styles.Body with { Size = 21, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(20, 4, 20, 8));
        txtDialog.MinSize = 14;
    }

    protected override void OnWake() => window.Frame.SetAsync<StyleShopNPCController>(NPCDataTable.GetNpcAvatarInfo(Tailor), "AVATAR");

    protected override void OnShow() => Start(Greet());

    /// <summary>Speaks once the player sees the shop.</summary>
    private IEnumerator<Wait> Greet()
    {
        // Hidden first, so that no bubble stands there during the wait below.
        dialog.Hidden();
        // A null instance fails the pattern too, so the wait also lasts until the common UI
        // exists.
        yield return Wait.Until(static () => MainManager.sceneStete.CurrentValue == ESceneStete.Idle && CommonUIInstance.instance is { isSceneLoading: false, IsFading: false });
        // The upper bound of Next is exclusive, hence the + 1: numbers run from 1 to 5, and 3
        // gives cuttingroom_ment_03.
        txtDialog.Say("cuttingroom_ment_{0:0#}".With(World.LooksRandom.Next(1, Greetings + 1)));
        dialog.Shown(true).SpringOpen();
        yield return Wait.Seconds(StaySeconds);
        dialog.SpringClosed(() => dialog.Hidden());
    }
}
