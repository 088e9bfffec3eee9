namespace GameLib;

public static partial class PuzzleUtil
{
    /// <summary>In cells. More of a shake hides what happens on the board.</summary>
    private const float WidestShake = 0.5f;

    /// <summary>Shakes the puzzle's camera once, if there is one.</summary>
    public static void ShakeCamera(CameraShakeData shake) =>
        World.Current.Single<Cameras>().Find("PuzzleCamera")?.Object.GetOrAdd<CameraShake>()
            .Play(MathF.Min(WidestShake, shake.magnitude * shake.posInfluence.Length()), shake.fadeInTime + shake.fadeOutTime);
}
