using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>The background of a screen: the picture of its section, as soon as it is loaded.</summary>
public sealed class SectionGround(MenuSection section) : UiPart
{
    private const float FadeSeconds = 0.2f;

    protected override void Build()
    {
        this.AddFill(section.Ground).Fill();
        var place = this.AddImage(null, section.Place).Untouchable().Fill().Opacity(0);
        ResourcesLoaderAsync.LoadAsset<Picture>(section.Place, section.Place, true, BundlePriority.Scene, picture =>
        {
            if (!IsAlive) return;
            place.Picture = picture;
            place.FadeTo(1, FadeSeconds);
        });
    }
}
