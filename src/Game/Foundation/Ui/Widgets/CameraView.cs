using System.Numerics;

namespace GameLib;

/// <summary>What a camera sees, as a part of a window. It moves, scales and fades with that.</summary>
public sealed class CameraView(Camera camera) : UiPart, ILateUpdated
{
    private RawImage image = null!;
    private LivePicture? picture;

    /// <summary>Makes the picture as fine as the window shows it.</summary>
    public void LateUpdate()
    {
        var scale = Object.GetAbove<Canvas>()?.PixelsPerUnit ?? 1;
        var (width, height) = (Math.Max(1, (int)(Box.Width * scale)), Math.Max(1, (int)(Box.Height * scale)));
        if (picture?.Size == new Vector2(width, height)) return;
        picture?.Dispose();
        camera.Target = picture = new LivePicture(width, height);
        image.Picture = picture.Picture;
    }

    protected override void Build() => image = this.AddPart(new RawImage()).Fill();

    protected override void OnDestroy() => picture?.Dispose();
}
