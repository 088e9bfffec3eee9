using System.Numerics;

namespace GameLib.PlayScreen;

/// <summary>Moves thrown objects across the board in an arc.</summary>
public static class Arc
{
    /// <summary>Moves evenly to the side, while the climb or fall slows down towards the end.</summary>
    public static Tween MoveInArc(this SceneObject thrown, Vector3 to, float seconds)
    {
        var from = thrown.Position;
        return thrown.Vary(0, 1, seconds, share => thrown.Position = new Vector3(
            float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, Ease.OutCirc.At(share)), from.Z));
    }
}
