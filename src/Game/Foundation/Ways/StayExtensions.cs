namespace GameLib.Foundation;

public static class StayExtensions
{
    extension(Component part)
    {
        /// <summary>
        /// The player's stay at the place that this component belongs to. Code that leads on from there passes it along, so that nothing
        /// happens if the player has left meanwhile.
        /// </summary>
        public Stay Stay => Ways.instance.Of(part);
    }

    /// <summary>Ends a subscription when the player leaves.</summary>
    public static void AddTo(this IDisposable subscription, Stay stay) => stay.Own(subscription);
}
