namespace GameLib;

public static partial class PuzzleUtil
{
    /// <summary>Shakes the puzzle's camera once, if there is one.</summary>
    public static void ShakeCamera(CameraShakeData shake) =>
        World.Current.Single<Cameras>().Find("PuzzleCamera")?.Object.GetOrAdd<CameraShake>()
            .Play(shake.magnitude * shake.posInfluence.Length(), shake.fadeInTime + shake.fadeOutTime);
}
