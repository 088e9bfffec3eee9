namespace GameLib.App;

/// <summary>A flip book on an image of the interface.</summary>
public sealed class UIImageAnimation : FlipBook
{
    protected override Picture? Shown
    {
        get => Object.Get<Image>()?.Picture;
        set => Object.Get<Image>()?.Picture = value;
    }
}
