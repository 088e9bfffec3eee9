using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The effects of one type that are not in use.</summary>
internal sealed class FxPool(EFxType type, FxRecipe recipe, SceneObject home) : Pool<FxBeh>(Factory(type, recipe, home), home)
{
    /// <summary>Cancels an unfinished flight, whose callback must not run for the next renter.</summary>
    protected override void BeforeReturn(FxBeh item) => item.Object.CancelTweens();

    private static Func<FxBeh> Factory(EFxType type, FxRecipe recipe, SceneObject home)
    {
        var made = 0;
        return () => FxBeh.Compose(new SceneObject($"{type}_{++made}", home), type, recipe);
    }
}
