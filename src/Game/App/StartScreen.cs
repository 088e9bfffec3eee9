using System.Numerics;

namespace GameLib;

/// <summary>The game's sign and a button that begins a play. It stands in for the launcher and for the main menu.</summary>
public sealed class StartScreen : UiPart
{
    /// <summary>How far the sign swells with each beat, and how long a beat lasts in seconds.</summary>
    private const float swell = 1.03f, beat = 0.5f;

    public static void Open()
    {
        new SceneObject("Camera").Add(new Camera { Background = GameStart.Ground });
        new SceneObject("Start").Add(new Canvas()).AddPart(new StartScreen()).Fill();
    }

    protected override void Build()
    {
        this.AddImage("rays").Size(1500, 1500).Opacity(0.1f);
        var sign = this.AddImage("logo").At(0, 80);
        sign.Object.ScaleTo(new Vector3(swell), beat).Ease(Ease.InOutSine).PingPong();
        this.AddButton("button_primary", "시작").At(0, -210).Size(300, 92).OnClick(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME));
    }
}
