using System.Diagnostics;

namespace GameLib.Engine;

/// <summary>
/// Brings bodies and their textures to the device a little each frame, before what they belong to is shown, so that no frame has to wait for
/// all of them. Without a device everything counts as there.
/// </summary>
public sealed class Uploads
{
    private const double MillisecondsEach = 2;

    private readonly Queue<(PicturePage? Page, bool IsFlat, ModelMesh? Mesh, Action? Then)> queue = [];

    /// <summary>Whether something draws the world.</summary>
    public bool HasDevice { get; internal set; }

    /// <summary>Whether the last frame showed all pictures and letters that belong to it.</summary>
    public bool IsComplete { get; internal set; }

    /// <summary>Runs an action when the device has all of this: at once, if it has it already.</summary>
    /// <param name="models">Models, whose surfaces and textures are included.</param>
    /// <param name="surfaces">More surfaces, for bodies that are there already.</param>
    /// <param name="then">The action, which runs between frames if it has to wait.</param>
    public void Prepare(IEnumerable<Model> models, IEnumerable<Surface> surfaces, Action then)
    {
        var before = queue.Count;
        if (HasDevice)
        {
            foreach (var model in models)
            {
                Add(model.Surfaces);
                foreach (var mesh in model.Meshes)
                {
                    if (mesh.DeviceMesh == null)
                        queue.Enqueue((null, false, mesh, null));
                }
            }
            Add(surfaces);
        }
        if (before > 0 || queue.Count > before) queue.Enqueue((null, false, null, then));
        else then();
    }

    /// <summary>Runs an action when the device has all of these pictures, for those that lie on several pages and are to appear together.</summary>
    public void Prepare(IEnumerable<Picture> pictures, Action then)
    {
        var before = queue.Count;
        if (HasDevice)
            foreach (var picture in pictures) Add(picture.Page, isFlat: true);
        if (queue.Count > before) queue.Enqueue((null, false, null, then));
        else then();
    }

    /// <summary>Brings pages and meshes from the queue to the device, for as long as a frame can spare.</summary>
    internal void Work(World world, PageTextures textures, BodyPainter bodies)
    {
        HasDevice = true;
        var start = Stopwatch.GetTimestamp();
        while (queue.TryPeek(out var next))
        {
            // Other threads are still unpacking the page.
            if (next.Page?.Prepare() is { } preparing && !world.HasEnded(preparing)) return;
            queue.Dequeue();
            if (next.Page != null) textures.Of(next.Page, next.IsFlat);
            if (next.Mesh != null) bodies.DeviceMeshOf(next.Mesh);
            if (next.Then != null) world.Post(next.Then);
            if (!world.IsPatient && Stopwatch.GetElapsedTime(start).TotalMilliseconds > MillisecondsEach) return;
        }
    }

    private void Add(IEnumerable<Surface> surfaces)
    {
        foreach (var surface in surfaces)
        {
            if (surface.Texture?.Page is { } page)
                Add(page, isFlat: false);
        }
    }

    private void Add(PicturePage page, bool isFlat)
    {
        if (page.DeviceTexture != null || page.IsLive) return;
        _ = page.Prepare();
        queue.Enqueue((page, isFlat, null, null));
    }
}
