namespace GameLib;

/// <summary>The effects of one type that are not in use.</summary>
internal sealed class FxPool(EFxType type, FxRecipe recipe, SceneObject home) : Pool<FxBeh>(Factory(type, recipe, home), home)
{
    /// <summary>A flight that is cut short must not end for whoever rents the effect next.</summary>
    protected override void BeforeReturn(FxBeh item) => item.Object.CancelTweens();

    private static Func<FxBeh> Factory(EFxType type, FxRecipe recipe, SceneObject home)
    {
        var made = 0;
        return () => FxBeh.Compose(new SceneObject($"{type}_{++made}", home), type, recipe);
    }
}
