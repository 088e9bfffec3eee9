using R3;

namespace GameLib.Engine;

/// <summary>Ties streams to the lifetime of components and to the frames of the current world.</summary>
public static class Streams
{
    /// <summary>Ends a subscription together with a component.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.Own(subscription);
        return subscription;
    }

    /// <summary>A value each frame for as long as somebody listens, after the per-frame updates.</summary>
    public static Observable<Unit> EveryFrame() => Observable.EveryUpdate(World.Current.Frames);
}
