using System.Numerics;

namespace GameLib.Foundation;

/// <summary>
/// Shows within the interface what a camera sees: it moves, scales and fades with the window that it is in. Of several
/// views of one camera only one may be visible.
/// </summary>
public sealed class CameraView(Camera camera) : UiPart, ILateUpdated
{
    private RawImage image = null!;
    private LivePicture? picture;

    /// <summary>Multiplied with what the camera sees.</summary>
    public Vector4 Colour
    {
        set => image.Tint(value);
    }

    /// <summary>Matches the resolution of the picture to its size on the screen.</summary>
    public void LateUpdate()
    {
        var scale = Object.GetAbove<Canvas>()?.PixelsPerUnit ?? 1;
        var (width, height) = (Math.Max(1, (int)(Box.Width * scale)), Math.Max(1, (int)(Box.Height * scale)));
        if (picture?.Size != new Vector2(width, height))
        {
            picture?.Dispose();
            picture = new LivePicture(width, height);
            image.Picture = picture.Picture;
        }
        camera.Target = picture;
    }

    protected override void Build() => image = this.AddPart(new RawImage()).Fill();

    /// <summary>Creates the picture that the camera draws into. Without it, the camera would draw on the whole screen in the first frame.</summary>
    protected override void OnShow() => LateUpdate();

    protected override void OnDestroy() => picture?.Dispose();
}
