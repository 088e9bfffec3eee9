namespace GameLib;

/// <summary>Common movements of the puzzle.</summary>
public static class TweenUtil
{
    /// <summary>How long an effect object shows until effects bring their own length.</summary>
    private const float EffectSeconds = 1;

    /// <summary>Shows an effect object once.</summary>
    public static IEnumerator<Wait> PlayFxObject(SceneObject _fx)
    {
        _fx.IsShown = true;
        yield return Wait.Seconds(EffectSeconds);
        _fx.IsShown = false;
    }
}
