/*
 * Shows the overlays that open and close a play, and sends the puzzle on when each is over. Intros
 * go on from EPuzzleState.Intro: normalStart when its playableDirector stops, battleStart through
 * the callback passed to Set. The clear overlays all end in StartBonus, which goes on from
 * EPuzzleState.Clear. They share one background, which Dim darkens and releases.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The overlays at the beginning and at the end of a play. When an overlay is over, the play goes on.</summary>
public sealed class UIPuzzleFxHud : UiPart
{
    private const float KoSeconds = 1.5f;
    private const float Darkness = 0.6f, DimSeconds = 0.18f;

    private Image background = null!;
    private SceneObject normalClear = null!, battleClear = null!;
    private Shout battleKoClear = null!;

    public UIBlockMissionStartPopup normalStart { get; private set; } = null!;

    public UIBattleMissionStartPopup battleStart { get; private set; } = null!;

    /// <summary>Hides all overlays, and cancels what would have followed them.</summary>
    public void Clear()
    {
        // Both are needed: the routine drops what Play has started, the tweens the delay in
        // BattleKoClear. Either could otherwise still call StartBonus after the overlays are
        // hidden.
        StopRoutines();
        Object.CancelTweens();
        foreach (var overlay in (ReadOnlySpan<SceneObject>)[normalStart.Object, battleStart.Object, normalClear, battleClear, battleKoClear.Object]) overlay.IsShown = false;
        DisableModal();
    }

    /// <summary>
    /// Returns at once. The play goes on only through the subscription in OnStart, which also lifts
    /// the darkness.
    /// </summary>
    public void NormalIntro()
    {
        normalStart.UpdatePopup();
        EnableModal(false);
        normalStart.Shown(true);
    }

    public void CountIntro() => battleStart.Set(static () => PuzzleManager.instance.GoOnFrom(EPuzzleState.Intro));

    public void NormalClear()
    {
        EnableModal(false);
        Play(normalClear);
    }

    /// <summary>
    /// Skips EnableModal, so the background isn't darkened as it is in NormalClear.
    /// </summary>
    public void BattleClear() => Play(battleClear);

    public void BattleKoClear()
    {
        battleKoClear.Shown(true);
        // Without a PuzzleWorld only the camera is left out; the shout and the bonus still follow.
        World.Find<PuzzleWorld>()?.SetBattleKoCamera();
        Object.After(KoSeconds, () =>
        {
            battleKoClear.Hidden();
            StartBonus();
        });
    }

    public void EnableModal(bool _is_top_menu)
    {
        Dim(Darkness);
        if (!_is_top_menu) CommonUIInstance.instance.topMenu.Disable();
    }

    /// <summary>
    /// Disables the top menu as EnableModal(false) does, so closing an overlay doesn't bring the
    /// menu back.
    /// </summary>
    public void DisableModal()
    {
        Dim(0);
        CommonUIInstance.instance.topMenu.Disable();
    }

    protected override void Build()
    {
        background = this.AddBlocker(0).Untouchable();
        var board = UIPuzzleCommonHud.AddBoardColumn(this, "Board");
        normalStart = board.AddPart(new UIBlockMissionStartPopup()).Hidden();
        battleStart = board.AddPart(new UIBattleMissionStartPopup()).Hidden();
        normalClear = board.AddPart(new ClearOverlay("word_clear")).Hidden().Object;
        battleClear = board.AddPart(new ClearOverlay("word_win")).Hidden().Object;
        battleKoClear = this.AddPart(new Shout("word_ko", 1.3f));
    }

    protected override void OnStart() => normalStart.playableDirector.Stops.Subscribe(this, static (_, hud) =>
    {
        hud.normalStart.Leave();
        hud.DisableModal();
        PuzzleManager.instance.GoOnFrom(EPuzzleState.Intro);
    });

    /// <summary>Darkens what is behind the overlays, or fades that out again. Touches pass through as soon as the fading out begins.</summary>
    private void Dim(float darkness)
    {
        background.IsTouchable = darkness > 0;
        // Stops a fade that is still running, so that darkening right after a release ends at 0.6
        // and isn't pulled back to 0.
        background.Object.CancelTweens();
        background.FadeTo(darkness, DimSeconds);
    }

    private static void StartBonus() => PuzzleManager.instance.GoOnFrom(EPuzzleState.Clear);

    /// <summary>
    /// The background is released before the state changes, so the bonus doesn't begin behind a
    /// layer that catches touches.
    /// </summary>
    private void Play(SceneObject overlay) => Start(TweenUtil.PlayFxObject(overlay, null, () =>
    {
        DisableModal();
        StartBonus();
    }));
}
