namespace GameLib.Foundation;

/// <summary>Knows which sceneries and avatars are still being loaded, so that no scene is uncovered before it is complete.</summary>
public sealed class Arrivals
{
    private readonly HashSet<Component> awaited = [];

    /// <summary>Whether everything that would be seen is loaded.</summary>
    public bool AreOver
    {
        get
        {
            awaited.RemoveWhere(static one => !one.IsAlive);
            return !awaited.Any(static one => one.Object.IsVisible);
        }
    }

    public void Await(Component one) => awaited.Add(one);

    public void Arrive(Component one) => awaited.Remove(one);
}
