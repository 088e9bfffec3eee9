using R3;

namespace GameLib;

/// <summary>Has a menu scene drawn together with the main scene, and take input only when that does.</summary>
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
