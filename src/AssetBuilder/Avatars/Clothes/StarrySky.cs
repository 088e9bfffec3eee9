/*
 * Paints stars over a ground colour by cutting the cloth into square cells with at most one star
 * each, all derived from the cell's numbers, so the same place gives the same star.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Stars scattered over any cloth.</summary>
internal static class StarrySky
{
    private const float Cell = 0.034f;

    public static Vector4 At(Vector3 place, Vector3 normal, Vector4 ground, Dyes dyes)
    {
        var isSide = MathF.Abs(normal.X) > 0.75f;
        // The offsets give front, back and sides different cells.
        float x = isSide ? place.Z + 2 * MathF.Sign(place.X) : place.X + (normal.Z > 0 ? 0.7f : 0), y = place.Y;
        int column = (int)MathF.Floor(x / Cell), row = (int)MathF.Floor(y / Cell);
        var chance = Random(column, row, 1);
        if (chance > 0.62f) return ground;
        var size = 0.0032f + 0.0062f * Random(column, row, 2) * Random(column, row, 5);
        // The centre keeps 10.2 mm from the cell's edges, more than the largest size, 9.4 mm.
        float dx = x - (column + 0.3f + 0.4f * Random(column, row, 3)) * Cell, dy = y - (row + 0.3f + 0.4f * Random(column, row, 4)) * Cell;
        var isStar = size > 0.0048f ? Emblems.Star(dx / size, dy / size) : dx * dx + dy * dy < size * size * 0.16f;
        return isStar ? new(chance < 0.3f ? dyes.Light : dyes.Trim, 0.55f) : ground;
    }

    private static float Random(int x, int y, int salt)
    {
        // Relies on overflow wrapping round.
        var bits = (uint)(x * 374761393 + y * 668265263 + salt * 1442695041);
        bits = (bits ^ bits >> 13) * 1274126177;
        return ((bits ^ bits >> 16) & 0xFFFF) / 65535f;
    }
}
