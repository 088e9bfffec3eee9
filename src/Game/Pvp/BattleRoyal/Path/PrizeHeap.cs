using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A prize as a heap, which is larger the more there is of it.</summary>
public sealed class PrizeHeap : UiPart
{
    private const int Most = 7;

    /// <summary>The side of a piece that lies alone.</summary>
    private const float Side = 84;

    /// <summary>How much smaller each further piece makes all of them.</summary>
    private const float Less = 5;

    /// <summary>The distance between two pieces, as a share of their side.</summary>
    private const float Across = 0.5f, Up = 0.5f;

    private readonly Image[] pieces = new Image[Most];

    public void Set(EPresentType kind, int amount)
    {
        var count = Math.Clamp(amount / PieceOf(kind), 1, Most);
        var columns = count < 2 ? 1 : count < 4 ? 2 : count < 7 ? 3 : 4;
        var (above, side) = (count - columns, Side - Less * (count - 1));
        var picture = UIIconHelper.instance.GetIcon(kind, _is_obtain: false);
        for (var i = 0; i < Most; i++)
        {
            pieces[i].Shown(i < count).Picture = picture;
            // Those behind lie higher.
            var (place, row, floor) = i < above ? (i, above, 1) : (i - above, columns, 0);
            pieces[i].At((place - (row - 1) / 2f) * side * Across, (floor - (above > 0 ? 0.5f : 0)) * side * Up).Size(side, side);
        }
        var (width, height) = (side * (1 + (columns - 1) * Across), side * (above > 0 ? 1 + Up : 1));
        this.Scale(MathF.Min(1, MathF.Min(Box.Width / width, Box.Height / height)));
    }

    protected override void Build()
    {
        for (var i = 0; i < Most; i++)
        {
            pieces[i] = this.AddImage(null, "Piece").Untouchable();
            pieces[i].KeepsShape = true;
        }
    }

    /// <summary>How much one piece stands for.</summary>
    private static int PieceOf(EPresentType kind) => kind switch
    {
        EPresentType.DEN => 200,
        EPresentType.RUBY => 5,
        EPresentType.FABRIC_RED or EPresentType.FABRIC_BLUE or EPresentType.FABRIC_GREEN => 25,
        _ => 1,
    };
}
