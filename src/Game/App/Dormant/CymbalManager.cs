/*
 * Creates three cymbals once, hidden, and lights them one after another whenever Play runs.
 * Touches enter through OnScreenTouched, and the cymbals send their verdicts on this object, where
 * OnCymbalHitAsObservable picks them up. Play has to run as a routine, and isActivated is true
 * from its start until the last cymbal has finished.
 */
using System.Numerics;
using GameLib.Puzzle;
using R3;

namespace GameLib.App;

/// <summary>A short game of timing: three cymbals, one after another.</summary>
public sealed class CymbalManager : SingleComponent<CymbalManager>
{
    private const float BeforeSeconds = 0.3f, StepSeconds = 1;

    private static readonly Vector3[] places = [new(-6, 0, 0), new(-5, -2, 0), new(-4, 1, 0)];

    public List<Cymbal> cymbals { get; } = [];

    /// <summary>Whether a turn is on.</summary>
    public ReactiveProperty<bool> isActivated { get; } = new(false);

    public Observable<CymbalHitInfo> OnCymbalHitAsObservable() => Object.On<CymbalHitInfo>();

    /// <summary>Plays one turn.</summary>
    public IEnumerator<Wait> Play()
    {
        isActivated.Value = true;
        yield return Wait.Seconds(BeforeSeconds);
        foreach (var cymbal in cymbals)
        {
            cymbal.Activate();
            yield return Wait.Seconds(StepSeconds);
        }
        // Turns overlap, since a cymbal is busy for 1.5 + 0.2 + 0.6 = 2.3 s by default and the
        // next starts after 1 s. Lit at about 0.3, 1.3 and 2.3 s, the last one ends at about 4.6
        // s.
        yield return Wait.Until(() => !cymbals.Exists(static cymbal => cymbal.IsActivating()));
        foreach (var cymbal in cymbals) cymbal.Inactivate();
        isActivated.Value = false;
    }

    /// <summary>Gives a touch to the first cymbal that it meets.</summary>
    public void OnScreenTouched(Vector3 _touched_pos) => cymbals.Find(cymbal => cymbal.IsTouched(_touched_pos))?.OnTouched(_touched_pos);

    protected override void OnFirstWake()
    {
        Object.Add(new DrawGroup { Order = BoardOrder.Flight });
        foreach (var place in places)
        {
            // Count is read before the cymbal joins the list, so id_ equals its index: 0, 1, 2.
            var cymbal = new SceneObject("Cymbal", Object).Add(new Cymbal { id_ = cymbals.Count });
            cymbal.Object.Position = place;
            cymbal.Inactivate();
            cymbals.Add(cymbal);
        }
    }

    protected override void OnLastDestroy() => isActivated.Dispose();
}
