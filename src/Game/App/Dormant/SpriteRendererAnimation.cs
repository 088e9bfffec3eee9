namespace GameLib.App;

/// <summary>A flip book on a sprite in the world.</summary>
public sealed class SpriteRendererAnimation : FlipBook
{
    protected override Picture? Shown
    {
        get => Object.Get<Sprite>()?.Picture;
        set => Object.Get<Sprite>()?.Picture = value;
    }
}
