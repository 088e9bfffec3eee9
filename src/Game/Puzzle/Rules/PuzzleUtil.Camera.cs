namespace GameLib;

public static partial class PuzzleUtil
{
    /// <summary>Shakes the puzzle's camera once, if there is one.</summary>
    public static void ShakeCamera(CameraShakeData shake) =>
        World.Current.Scenes.Active.Find("PuzzleCamera")?.GetOrAdd<CameraShaker>().Shake(shake);
}
