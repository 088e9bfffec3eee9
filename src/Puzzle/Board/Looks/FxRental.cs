namespace GameLib.Puzzle;

/// <summary>
/// One rental of an effect. Disposing it gives the effect back, unless it has returned by itself and serves somebody
/// else by now.
/// </summary>
public readonly struct FxRental(IEffect? effect) : IDisposable
{
    private readonly IEffect? effect = effect;
    private readonly Rental rental = effect == null ? default : Rental.Of(effect.Object);

    public IEffect? Current => rental.IsCurrent ? effect : null;

    public void Dispose()
    {
        if (Current is { } still) Looks.Now.Return(still);
    }
}
