namespace GameLib.PlayScreen;

/// <summary>The flying pictures that are not in use.</summary>
public sealed class MsnObjectPool(SceneObject home) : Pool<Sprite>(Factory(home), home)
{
    /// <summary>Cancels an unfinished flight, whose callback must not run for the next renter.</summary>
    protected override void BeforeReturn(Sprite item) => item.Object.CancelTweens();

    private static Func<Sprite> Factory(SceneObject home)
    {
        var made = 0;
        return () => new SceneObject($"MsnObject_{++made}", home).Add<Sprite>();
    }
}
