namespace GameLib.Engine;

/// <summary>Ties streams to the lifetime of components.</summary>
public static class Streams
{
    /// <summary>Ends a subscription together with a component.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.Own(subscription);
        return subscription;
    }
}
