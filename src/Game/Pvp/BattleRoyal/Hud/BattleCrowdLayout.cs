using System.Numerics;

namespace GameLib.Pvp;

/// <summary>
/// Where the players of a battle stand in an area: the fewer still fight, the larger they are. Those who are out lie below in
/// small rows.
/// </summary>
public readonly record struct BattleCrowdLayout(int Living, float Side)
{
    public const float Width = 360, Height = 180;

    private const float SmallSide = 18;

    private const int MostColumns = 10, FewestColumns = 5, SmallColumns = 20;

    /// <summary>The layout with the largest places that has room for everybody.</summary>
    public static BattleCrowdLayout For(int living, int others)
    {
        var rest = Height - Rows(others, SmallColumns) * SmallSide;
        for (var columns = FewestColumns; columns < MostColumns; columns++)
        {
            if (Rows(living, columns) * Width / columns <= rest)
                return new(living, Width / columns);
        }
        return new(living, Width / MostColumns);
    }

    /// <summary>The middle and the side of a place, from the area's upper left corner; those who fight come first.</summary>
    public (Vector2 Middle, float Side) this[int place]
    {
        get
        {
            var isSmall = place >= Living && Side > Width / MostColumns;
            var (side, first) = isSmall ? (SmallSide, Living) : (Side, 0);
            var columns = (int)MathF.Round(Width / side);
            var (column, row) = ((place - first) % columns, (place - first) / columns);
            var top = isSmall ? Rows(Living, (int)MathF.Round(Width / Side)) * Side : 0;
            return (new((column + 0.5f) * side, -top - (row + 0.5f) * side), side);
        }
    }

    private static int Rows(int count, int columns) => (count + columns - 1) / columns;
}
