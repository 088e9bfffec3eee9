using System.Numerics;

namespace GameLib.Puzzle;

public static partial class PuzzleUtil
{
    /// <summary>In cells. More of a shake hides what happens on the board, and makes its colours flicker.</summary>
    private const float WidestShake = 0.1f;

    /// <summary>Shakes the puzzle's camera once, if there is one.</summary>
    public static void ShakeCamera(CameraShakeData shake)
    {
        var reach = new Vector2(shake.posInfluence.X, shake.posInfluence.Y) * shake.magnitude;
        if (reach.Length() > WidestShake) reach *= WidestShake / reach.Length();
        World.Current.Single<Cameras>().Find("PuzzleCamera")?.Object.GetOrAdd<CameraShake>().Play(reach, shake.roughness, shake.fadeInTime + shake.fadeOutTime);
    }
}
