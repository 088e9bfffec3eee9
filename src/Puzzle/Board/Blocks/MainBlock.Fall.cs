using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>
/// The fall. A block takes the next cell of its flow as soon as it passes the middle of its own, so that the one
/// behind can follow in the same frame, and slides aside into holes that no flow can fill.
/// </summary>
public partial class MainBlock
{
    /// <summary>
    /// The flows that the block has slid out of, and its place in each. It joins them again only further down: between flows that run
    /// against each other it would circle for ever.
    /// </summary>
    private readonly List<(List<WorldTile> Flow, int Place)> exits = [];

    private WorldTile? fallenTo;

    public override void _Update()
    {
        if (isLocked || baseTile is not { } cell) return;
        // Something else has moved the block, so its path starts again.
        if (cell != fallenTo) exits.Clear();
        if (state == State.Land && CanStart(cell)) SetState(State.Move);
        if (state == State.Move) Travel(cell, World.Clock.Delta);
        fallenTo = baseTile;
    }

    private bool CanStart(WorldTile cell)
    {
        if (cell.nextLink is { isVacant: true }) return true;
        return FindSlide(cell, EndsFall(cell)) != null;
    }

    private static bool EndsFall(WorldTile cell) =>
        cell.nextLink is not { } next || (!next.isVacant && next.block!.state == State.Land);

    /// <summary>The step that leads from one cell of a flow into the next. Out of a warp, blocks come along its exit's flow.</summary>
    private static Cell WayInto(WorldTile next, WorldTile from) => from.IsWarpIn() && !next.flowDir.IsZero ? next.flowDir : from.flowDir;

    /// <summary>The free cell that the block can slide into diagonally, if there is one.</summary>
    private WorldTile? FindSlide(WorldTile cell, bool atRest)
    {
        var flow = cell.flowDir;
        if (flow == Cell.Down)
        {
            return atRest ? TrySlides(cell, Vector2IntEx.rightdown, Vector2IntEx.leftdown)
                : TrySlides(cell, Vector2IntEx.leftdown, Vector2IntEx.rightdown);
        }
        if (flow == Cell.Up) return TrySlides(cell, Vector2IntEx.leftup, Vector2IntEx.rightup);
        if (flow == Cell.Left) return TrySlides(cell, Vector2IntEx.leftdown, Vector2IntEx.leftup);
        return flow == Cell.Right ? TrySlides(cell, Vector2IntEx.rightdown, Vector2IntEx.rightup) : null;
    }

    private WorldTile? TrySlides(WorldTile cell, Cell first, Cell second) =>
        PuzzleUtil.TryCheckDiagonalMovePossible(cell, first, out var aside) && !HasPassed(aside!)
        || PuzzleUtil.TryCheckDiagonalMovePossible(cell, second, out aside) && !HasPassed(aside!) ? aside : null;

    private bool HasPassed(WorldTile cell)
    {
        foreach (var (flow, place) in exits)
        {
            if (cell.flow == flow && flow.IndexOf(cell) >= place)
                return true;
        }
        return false;
    }

    private void Travel(WorldTile cell, float seconds)
    {
        var distance = seconds * spd + 0.5f * force * seconds * seconds;
        var rest = distance - Distance(Object.Position - cell.Object.Position);
        WorldTile? at = cell, before = null;
        while (rest > 0)
        {
            var next = at.nextLink;
            if (!EndsFall(at))
            {
                if (!moveDir.IsZero) moveDir = WayInto(next!, at);
            }
            else if (FindSlide(at, true) is { } aside)
            {
                next = aside;
                if (at.flow is { } left) exits.Add((left, left.IndexOf(at)));
                moveDir = aside.LocalPlace - at.LocalPlace;
            }
            rest -= PzlBoardManager.cellSize;
            before = at;
            at = next;
            if (at is not { isVacant: true }) break;
        }

        WorldTile behind;
        if (at == cell)
        {
            Object.Position += moveDir.ToVector() * distance;
            behind = cell;
        }
        else if (at is { isVacant: true })
        {
            SetTile(at);
            Object.Position = at.Object.Position + moveDir.ToVector() * rest;
            behind = at;
        }
        else if (at == null)
        {
            SetTile(before);
            SetState(State.Land);
            return;
        }
        else if (before == cell)
        {
            if (at.block is MainBlock { state: State.Move } slower) WaitFor(slower);
            else SetState(State.Land);
            return;
        }
        else
        {
            SetTile(before);
            Object.Position = before!.Object.Position;
            behind = before;
        }
        if (behind.formerBlock is { baseTile: { } ahead } former && PzlBoardManager.instance.IsNeiborTile(ahead, baseTile!)
            && KeepBehind(former, ahead))
        {
            // Held back by the block ahead, it takes over its speed.
            spd = former.spd;
            if (former.state == State.Land) SetState(State.Land);
        }
        else
        {
            spd += force * seconds;
        }
    }

    /// <summary>Waits on its cell for the block ahead, which hasn't left the next one yet.</summary>
    private void WaitFor(MainBlock slower)
    {
        Object.Position = baseTile!.Object.Position;
        KeepBehind(slower, slower.baseTile!);
        spd = slower.spd;
    }

    /// <summary>How far an offset lies along the way of travel.</summary>
    private float Distance(Vector3 offset) => moveDir.Y != 0 ? MathF.Abs(offset.Y) : moveDir.X != 0 ? MathF.Abs(offset.X) : 0;

    /// <summary>Keeps a cell of distance to the block ahead.</summary>
    /// <returns>Whether that one is in the way.</returns>
    private bool KeepBehind(MainBlock former, WorldTile formerCell)
    {
        if (moveDir.IsZero) return false;
        var gap = Vector3.Abs(former.Object.Position - formerCell.Object.Position);
        if (former.moveDir.X == 0) gap.X = gap.Y;
        else if (former.moveDir.Y == 0) gap.Y = gap.X;
        if (former.moveDir.IsZero) gap = Vector3.Zero;

        var middle = baseTile!.Object.Position;
        var position = Object.Position;
        var isHeld = Clamp(moveDir.X, ref position.X, middle.X, gap.X) & Clamp(moveDir.Y, ref position.Y, middle.Y, gap.Y);
        Object.Position = position;
        return isHeld;
    }

    private static bool Clamp(int direction, ref float position, float middle, float gap)
    {
        if (direction == 0) return true;
        var limit = middle - direction * gap;
        if ((position - limit) * direction < 0) return false;
        position = limit;
        return true;
    }
}
