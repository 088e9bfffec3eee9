namespace GameLib.Foundation;

public static class StayExtensions
{
    extension(Component part)
    {
        /// <summary>The stay at the place that it is a part of. It names that place to whoever is asked to lead on.</summary>
        public Stay Stay => Ways.instance.Of(part);
    }

    /// <summary>Ends a subscription when the player leaves.</summary>
    public static void AddTo(this IDisposable subscription, Stay stay) => stay.Own(subscription);
}
