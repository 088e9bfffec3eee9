using System.Numerics;

namespace GameLib.Puzzle;

public static partial class PuzzleUtil
{
    /// <summary>In cells. More of a shake hides what happens on the board.</summary>
    private const float WidestShake = 0.5f;

    /// <summary>Shakes the puzzle's camera once, if there is one.</summary>
    public static void ShakeCamera(CameraShakeData shake)
    {
        var widest = new Vector2(WidestShake);
        var reach = new Vector2(shake.posInfluence.X, shake.posInfluence.Y) * shake.magnitude;
        World.Current.Single<Cameras>().Find("PuzzleCamera")?.Object.GetOrAdd<CameraShake>()
            .Play(Vector2.Min(reach, widest), shake.roughness, shake.fadeInTime, shake.fadeOutTime);
    }
}
