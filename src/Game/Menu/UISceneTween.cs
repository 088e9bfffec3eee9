using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>
/// A window of the main menu. Its parts animate in together (see <see cref="Entrances"/>), and the main scene takes no input until they have.
/// </summary>
public abstract class UISceneTween : UiPart
{
    private UITween[]? tweens;
    private bool[] isTweenEnters_ = [];

    private UITween[] Tweens => tweens ??= FindTweens();

    /// <summary>Moves all parts back to where their animation starts.</summary>
    public virtual void Init()
    {
        foreach (var tween in Tweens) tween.Stop();
    }

    /// <summary>Animates the window in. The callback runs at the end.</summary>
    public void SceneEnter(Action? _callback = null)
    {
        var ways = Ways.instance;
        var stay = ways.Here;
        ways.Show(stay, ESceneStete.Enter);
        if (Tweens.Length > 0 && Object.IsVisible) Start(Enter(Arrive));
        else Arrive();

        void Arrive()
        {
            ways.Show(stay, ESceneStete.Idle);
            _callback?.Invoke();
        }
    }

    /// <summary>Animates the window out, and in again when it has changed.</summary>
    protected void SceneTurn(Action change)
    {
        var ways = Ways.instance;
        // A key can be pressed twice.
        if (ways.State.CurrentValue == ESceneStete.Exit) return;
        ways.Show(ways.Here, ESceneStete.Exit);
        var shown = Tweens.Where(static tween => tween.Object.IsVisible).ToArray();
        foreach (var tween in shown) tween.Exit();
        Object.After(shown.Max(static tween => tween.moveDelay + tween.moveTime), () =>
        {
            change();
            SceneEnter();
        }).RealTime();
    }

    private IEnumerator<Wait> Enter(Action arrived)
    {
        isTweenEnters_ = new bool[Tweens.Length];
        for (var i = 0; i < Tweens.Length; i++)
        {
            var at = i;
            Tweens[i].Enter(() => isTweenEnters_[at] = true);
        }
        yield return Wait.Until(HasEntered);
        arrived();
    }

    /// <summary>Endless animations and parts that were hidden meanwhile aren't waited for.</summary>
    private bool HasEntered()
    {
        for (var i = 0; i < Tweens.Length; i++)
        {
            if (!isTweenEnters_[i] && Tweens[i] is { HasEnd: true, IsRunning: true })
                return false;
        }
        return true;
    }

    private UITween[] FindTweens()
    {
        var found = new List<UITween>();
        Object.GetAllBelow(found);
        return [.. found.Where(static tween => tween.isStartControl)];
    }
}
