/*
 * Surrounds the board with two rims of the same shape, made of pieces on the empty cells next to
 * it. SetupBoardOutlines builds both through MakeBoardOutlines, which asks MakeOutline about each
 * cell of a range. The alert pieces share one material, so a change to its tint or strength shows
 * on the whole alert rim at once. The alert methods fade that rim in, let it pulse and hide it.
 */
namespace GameLib.Puzzle;

/// <summary>Draws the board's rim, and over it a second one that glows as an alert.</summary>
public partial class PzlBoardManager
{
    /// <summary>How long the alert takes to light up.</summary>
    private const float AlertSeconds = 0.3f;

    private readonly Material dangerOutlineMaterial = new();
    private readonly Material npcBtlOutlineMat = new() { Tint = Colour.Parse("#FFD9A0") };
    private readonly List<OutlineTile> outlines = [];
    private readonly List<OutlineTile> alertOutlines = [];
    /// <summary>
    /// ImportStage replaces this for each board; the alert pieces get it when SetupBoardOutlines
    /// runs.
    /// </summary>
    private Material selectOutlineMat = new();
    /// <summary>
    /// Keeps the latest pulse, so that hiding the rim or starting another pulse can cancel it.
    /// </summary>
    private Tween alertTween;

    public IReadOnlyList<OutlineTile> Outlines_ => outlines;

    public IReadOnlyList<OutlineTile> alertOutlines_ => alertOutlines;

    public void SetupBoardOutlines(int _start_x, int _end_x, int _start_y, int _end_y)
    {
        MakeBoardOutlines(outlines, EWorldTileType.Ground_Outline, _start_x, _end_x, _start_y, _end_y);
        MakeBoardOutlines(alertOutlines, EWorldTileType.Ground_Outline, _start_x, _end_x, _start_y, _end_y);
        // Pieces are reused and may have belonged to the other rim.
        foreach (var piece in outlines) piece.SetMaterial(null);
        foreach (var piece in alertOutlines) piece.SetMaterial(selectOutlineMat);
    }

    public void MakeBoardOutlines(
        List<OutlineTile> _list, EWorldTileType _outline_type, int _start_x, int _end_x, int _start_y, int _end_y)
    {
        // The old pieces go back first, so the new rim can reuse them. The list may hold only
        // pieces that are still lent to it.
        foreach (var piece in _list) PzTileManager.instance.Return(piece);
        _list.Clear();
        for (var x = _start_x; x <= _end_x; x++)
        {
            for (var y = _start_y; y <= _end_y; y++)
            {
                if (MakeOutline(new Cell(x, y), _outline_type) is { } piece)
                    _list.Add(piece);
            }
        }
    }

    /// <summary>The rim piece of an empty cell next to the board; null for any other cell.</summary>
    public OutlineTile? MakeOutline(Cell _local_place, EWorldTileType _outline_type)
    {
        if (AnyTileExist(_local_place)) return null;
        var (left, right, up, down) = (Has(Cell.Left), Has(Cell.Right), Has(Cell.Up), Has(Cell.Down));
        var (upLeft, upRight) = (Has(Vector2IntEx.leftup), Has(Vector2IntEx.rightup));
        var (downLeft, downRight) = (Has(Vector2IntEx.leftdown), Has(Vector2IntEx.rightdown));
        // Without a neighbour among the eight cells around it nothing is rented, so a range that
        // is too wide costs only time.
        if (!(left || right || up || down || upLeft || upRight || downLeft || downRight)) return null;

        var piece = (OutlineTile)PzTileManager.instance.Rent(_outline_type, _local_place);
        if (left) piece.Show(OutlinePart.leftLongLine);
        if (right) piece.Show(OutlinePart.rightLongLine);
        if (up) piece.Show(OutlinePart.topLongLine);
        if (down) piece.Show(OutlinePart.bottomLongLine);
        // A corner depends on its two sides and the diagonal. With a tile only at the upper left,
        // no long line is shown, and this call gets false, false, true.
        piece.ShowCorner(OutlinePart.topLeftHShortLine, left, up, upLeft);
        piece.ShowCorner(OutlinePart.topRightHShortLine, right, up, upRight);
        piece.ShowCorner(OutlinePart.bottomLeftHShortLine, left, down, downLeft);
        piece.ShowCorner(OutlinePart.bottomRightHShortLine, right, down, downRight);
        return piece;

        bool Has(Cell step) => AnyTileExist(_local_place + step);
    }

    public void ShowAlertOutlines()
    {
        // The movement below holds on to this local, so it goes on changing the same material even
        // if another one is selected meanwhile.
        var material = selectOutlineMat;
        // Made transparent before the pieces are shown, so they don't flash up in the previous
        // tint.
        material.Tint = material.Tint with { W = 0 };
        Object.Vary(0, 1, AlertSeconds, share => material.Tint = material.Tint with { W = share });
        foreach (var piece in alertOutlines) piece.Object.IsShown = true;
    }

    public void HideAlertOutlines()
    {
        foreach (var piece in alertOutlines) piece.Object.IsShown = false;
        StopAlertOulines();
    }

    /// <summary>Makes the alert rim pulse; each count doubles the speed.</summary>
    public void PlayAlertOutlines(float _strength, int _pingpong_cnt)
    {
        // Otherwise the earlier pulse would go on writing to the strength next to the new one.
        StopAlertOulines();
        var material = selectOutlineMat;
        // One sweep from 0 to the strength takes 1 second for a count of 0, 0.5 for 1 and 0.125
        // for 3.
        alertTween = Object.Vary(0, _strength, MathF.Pow(0.5f, _pingpong_cnt), value => material.Strength = value).PingPong();
    }

    public void StopAlertOulines() => alertTween.Cancel();
}
