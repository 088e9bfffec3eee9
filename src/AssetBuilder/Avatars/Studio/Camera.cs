using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Looks at a point from a distance.</summary>
/// <param name="Turn">Degrees round the figure; 0 sees its face, 90 its left side.</param>
/// <param name="Height">The height that fits into the picture from top to bottom at the point looked at, in metres.</param>
internal sealed record Camera(Vector3 Target, float Height, float Turn = 0, float Pitch = 3, float Distance = 4)
{
    public Vector3 Eye => Target - Forward * Distance;

    public Vector3 Forward
    {
        get
        {
            float turn = Turn * MathF.PI / 180, pitch = Pitch * MathF.PI / 180;
            return -new Vector3(MathF.Sin(turn) * MathF.Cos(pitch), MathF.Sin(pitch), MathF.Cos(turn) * MathF.Cos(pitch));
        }
    }

    public Vector3 Right => Vector3.Normalize(Vector3.Cross(Forward, Vector3.UnitY));

    public Vector3 Up => Vector3.Cross(Right, Forward);
}
