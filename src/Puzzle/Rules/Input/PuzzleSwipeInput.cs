namespace GameLib.Puzzle;

/// <summary>Reads swipes that begin on a block. One touch gives at most one swipe.</summary>
public sealed class PuzzleSwipeInput : BoardInput<PuzzleSwipeInput>
{
    private Finger? swipingFinger;

    /// <summary>Handles a swipe: the cell and the direction.</summary>
    public Action<WorldTile, Cell>? onSwiped { get; set; }

    /// <summary>The cell on which the last finger came down.</summary>
    public WorldTile? swipedTile { get; set; }

    public Cell swipedDir { get; set; }

    public void OnFingerDown(Finger finger)
    {
        if (IsIgnored(finger)) return;
        var board = PzlBoardManager.instance;
        swipedTile = board.GetTile(board.WorldPointToCell(PlaceOf(finger)));
        if (swipedTile?.block != null) swipingFinger = finger;
    }

    public void OnFingerSet(Finger finger)
    {
        // Buttons and windows block a swipe only if they lie over its start: a quick one may have left the board already.
        if (finger != swipingFinger || World.Single<UiInput>().Find(finger.StartScreenPosition) != null) return;
        var way = finger.ScreenPosition - finger.StartScreenPosition;
        var isVertical = MathF.Abs(way.Y) >= MathF.Abs(way.X);
        if (MathF.Abs(isVertical ? way.Y : way.X) <= PuzzlePlayProps.inst.data.swipeInputSenstivity) return;
        swipingFinger = null;
        if (isVertical && way.Y > 0) OnSwipedUp();
        else if (isVertical) OnSwipedDown();
        else if (way.X > 0) OnSwipedRight();
        else OnSwipedLeft();
    }

    public void OnFingerUp(Finger finger)
    {
        if (finger == swipingFinger) swipingFinger = null;
    }

    public void OnSwipedUp() => OnSwiped(Cell.Up);

    public void OnSwipedDown() => OnSwiped(Cell.Down);

    public void OnSwipedRight() => OnSwiped(Cell.Right);

    public void OnSwipedLeft() => OnSwiped(Cell.Left);

    public void OnSwiped(Cell direction)
    {
        if (swipedTile is not { block: ISwipe } tile) return;
        swipedDir = direction;
        onSwiped?.Invoke(tile, direction);
    }

    protected override void Down(Finger finger) => OnFingerDown(finger);

    protected override void Held(Finger finger) => OnFingerSet(finger);

    protected override void Up(Finger finger) => OnFingerUp(finger);

    protected override void OnHide()
    {
        swipingFinger = null;
        base.OnHide();
    }
}
