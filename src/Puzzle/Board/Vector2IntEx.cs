/*
 * Names the diagonal steps, with Y growing upwards; RailTile measures its corner's turn from
 * leftup.
 */
namespace GameLib.Puzzle;

/// <summary>The four diagonal steps.</summary>
public static class Vector2IntEx
{
    public static Cell leftup => new(-1, 1);

    public static Cell leftdown => new(-1, -1);

    public static Cell rightup => new(1, 1);

    public static Cell rightdown => new(1, -1);
}
