namespace GameLib.Engine;

/// <summary>A kind of body data in the bundles: raw data whose name ends with its kind, so that a model and a clip may share a name.</summary>
internal sealed record BodyData(Type Type, string Ending, Func<byte[], Func<string, Picture?>, object> Read)
{
    public const string ModelEnding = ".model", SurfaceEnding = ".surface", SkeletonEnding = ".skeleton", ClipEnding = ".clip";

    private static readonly BodyData[] all =
    [
        new(typeof(Model), ModelEnding, Model.Read),
        new(typeof(Surface), SurfaceEnding, Surface.Read),
        new(typeof(RigSkeleton), SkeletonEnding, static (data, _) => RigSkeleton.Read(data)),
        new(typeof(MotionClip), ClipEnding, static (data, _) => MotionClip.Read(data)),
    ];

    public static BodyData? Find(Type type) => Array.Find(all, kind => kind.Type == type);
}
