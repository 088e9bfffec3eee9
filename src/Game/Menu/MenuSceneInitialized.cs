using GameLib.Foundation;
using R3;

namespace GameLib.Menu;

/// <summary>Draws a menu scene with the camera of the main scene, and disables its input together with that scene's.</summary>
public sealed class MenuSceneInitialized : Component
{
    private const int Order = 10;

    protected override void OnWake()
    {
        var canvas = Object.Get<Canvas>()!;
        canvas.Order = Order;
        if (CanvasMain.instance is not { } menu) return;
        canvas.Camera = menu.uiCamera;
        MainManager.sceneStete.Subscribe(canvas, static (state, canvas) => canvas.Group().IsInteractable = state == ESceneStete.Idle).AddTo(this);
    }
}
