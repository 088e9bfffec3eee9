namespace GameLib.Foundation;

/// <summary>The game's logo. It covers the window from the first frame until a whole scene is ready behind it.</summary>
public sealed class OpeningSign : Component
{
    public const string BundleName = "img_start";

    private const float LiftSeconds = 0.3f;

    /// <summary>How far above the middle the logo is: the same as in the launcher, so that the change between them isn't seen.</summary>
    public const float Height = 96;

    public static OpeningSign Show()
    {
        var cover = new SceneObject("Opening");
        cover.KeepAcrossScenes();
        cover.Add(new Canvas { Order = CommonUIInstance.CanvasOrder + 1 });
        return cover.Add<OpeningSign>();
    }

    /// <summary>Fades the logo out. From now on the game no longer counts as loading.</summary>
    public void Lift()
    {
        World.Unregister(this);
        var group = Object.Get<DrawGroup>()!;
        Object.Vary(1, 0, LiftSeconds, opacity => group.Tint = new(opacity)).Ease(Ease.InOutSine).OnEnd(Object.Destroy);
    }

    protected override void OnWake()
    {
        World.Register(this);
        var canvas = Object.Get<Canvas>()!;
        canvas.AddFill(Styles.Ground).Fill();
        canvas.AddImage(ResourcesLoader.Load<Picture>(BundleName, "logo", BundlePriority.Timed), "Sign").At(0, Height);
    }
}
