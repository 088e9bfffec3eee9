/*
 * Shows and hides the cell's part pictures and rents the portal effects. The setters change play
 * state along with the look: IsEnabledTile reads litStageTile.IsShown for a cell with a power
 * switch, and PowerOn and PowerOff also unseal and seal the blocks held. InitLook, run at the end
 * of Init, brings a reused cell back to a plain ground. The warp and exit setters read flowDir
 * only when called, so the flow must be set before them and a later change needs another call.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The pictures of the cell's state: ground, rails, stage light, warps and exits.</summary>
public partial class WorldTile
{
    private const float Half = PzlBoardManager.halfCellSize;

    /// <summary>
    /// Owned by the cell: the setters return the old rental before they take another, so repeated
    /// calls don't pile up effects.
    /// </summary>
    private FxRental idleWarpInFx, activeWarpInFx, idleWarpOutFx, activeWarpOutFx;
    private bool isWarpIn, isWarpOut, isCollectionExit;

    /// <summary>One of the two grounds that make the checkerboard; the other is <see cref="tile2"/>.</summary>
    public SceneObject tile1 { get; private set; } = null!;

    public SceneObject tile2 { get; private set; } = null!;

    public SceneObject railDishTile { get; private set; } = null!;

    /// <summary>Shown while a dark stage cell is lit.</summary>
    public SceneObject litStageTile { get; private set; } = null!;

    public SceneObject warpIn { get; private set; } = null!;

    public SceneObject warpOut { get; private set; } = null!;

    public SceneObject collectionExit { get; private set; } = null!;

    public bool IsWarpIn() => isWarpIn;

    public bool IsWarpOut() => isWarpOut;

    public bool IsCollectionExit() => isCollectionExit;

    /// <summary>
    /// Turning it off clears only the flag; the dish and the hidden grounds stay as they are until
    /// InitLook.
    /// </summary>
    public void SetFloating(bool on)
    {
        isFloating = on;
        if (!on) return;
        railDishTile.IsShown = true;
        tile1.IsShown = tile2.IsShown = false;
    }

    public void SetPowerSwitch(bool on)
    {
        hasPowerSwitch = on;
        if (!on) return;
        // Starts the cell dark and seals the blocks it holds now; blocks added later are not
        // sealed by this.
        PowerOff();
        tile1.IsShown = tile2.IsShown = false;
    }

    public void PowerOn()
    {
        // Without a switch the cell was never dark, so there is nothing to light or unseal.
        if (!hasPowerSwitch) return;
        litStageTile.IsShown = true;
        foreach (var held in slots) held?.SetUnsealed();
    }

    public void PowerOff()
    {
        litStageTile.IsShown = false;
        foreach (var held in slots) held?.SetSealed();
    }

    public void SetCollectionExit(bool on)
    {
        isCollectionExit = on;
        collectionExit.IsShown = on;
        // Without a flow there is no direction to turn to, and the picture keeps its last angle.
        if (!flowDir.IsZero) collectionExit.Angle = flowDir.Angle + 90;
    }

    /// <summary>Marks where blocks leave for the far end of a warp.</summary>
    public void SetWarpIn(bool on)
    {
        isWarpIn = on;
        Return(ref idleWarpInFx);
        Return(ref activeWarpInFx);
        if (!on) return;
        // Drawn on the side towards which the blocks leave.
        idleWarpInFx = Rent(EFxType.Fx_Pzl_Portal_In_Idle, flowDir.ToVector() * Half / 2);
        idleWarpInFx.Current?.Turn(TurnTo(flowDir));
        // Sits half a cell out along the flow, but only a quarter when the flow goes up.
        activeWarpInFx = Rent(
            ByFlow(EFxType.Fx_Pzl_Portal_In_Active_D, EFxType.Fx_Pzl_Portal_In_Active_U,
                EFxType.Fx_Pzl_Portal_In_Active_R, EFxType.Fx_Pzl_Portal_In_Active_L),
            flowDir.ToVector() * (flowDir == Cell.Up ? Half / 2 : Half));
    }

    /// <summary>Marks where blocks come out of a warp.</summary>
    public void SetWarpOut(bool on)
    {
        isWarpOut = on;
        Return(ref idleWarpOutFx);
        Return(ref activeWarpOutFx);
        if (!on) return;
        // Negated because blocks enter from the side opposite to the flow. With a downward flow
        // that is the upper side, which again gets the shorter offset below.
        idleWarpOutFx = Rent(EFxType.Fx_Pzl_Portal_Out_Idle, -flowDir.ToVector() * Half / 2);
        idleWarpOutFx.Current?.Turn(TurnTo(-flowDir));
        activeWarpOutFx = Rent(
            ByFlow(EFxType.Fx_Pzl_Portal_Out_Active_D, EFxType.Fx_Pzl_Portal_Out_Active_U,
                EFxType.Fx_Pzl_Portal_Out_Active_R, EFxType.Fx_Pzl_Portal_Out_Active_L),
            -flowDir.ToVector() * (flowDir == Cell.Down ? Half / 2 : Half));
    }

    public void PlayActiveWarpInFx() => activeWarpInFx.Current?.Play();

    public void PlayActiveWarpOutFx() => activeWarpOutFx.Current?.Play();

    internal static WorldTile Compose(SceneObject o) => o.Add(new WorldTile
    {
        tile1 = BoardArt.Part(o, nameof(tile1), "Tile_Ground1"),
        tile2 = BoardArt.Part(o, nameof(tile2), "Tile_Ground2"),
        railDishTile = BoardArt.Part(o, nameof(railDishTile), "Tile_Dish"),
        litStageTile = BoardArt.Part(o, nameof(litStageTile), "Tile_Lit"),
        warpIn = BoardArt.Part(o, nameof(warpIn), "Tile_WarpIn"),
        warpOut = BoardArt.Part(o, nameof(warpOut), "Tile_WarpOut"),
        collectionExit = BoardArt.Part(o, nameof(collectionExit), "Tile_CollectionExit"),
    });

    private void InitLook()
    {
        railDishTile.IsShown = litStageTile.IsShown = warpIn.IsShown = warpOut.IsShown = false;
        SetWarpIn(false);
        SetWarpOut(false);
        SetCollectionExit(false);
        // Neighbouring cells differ by one in the sum and so alternate: (2, 1) gives 3, which is
        // odd and shows tile2.
        var isEven = Math.Abs(LocalPlace.X + LocalPlace.Y) % 2 == 0;
        tile1.IsShown = isEven;
        tile2.IsShown = !isEven;
    }

    /// <summary>
    /// A zero or diagonal flow matches no side and gives None.
    /// </summary>
    private EFxType ByFlow(EFxType down, EFxType up, EFxType right, EFxType left) =>
        flowDir == Cell.Down ? down
        : flowDir == Cell.Up ? up
        : flowDir == Cell.Right ? right
        : flowDir == Cell.Left ? left
        : EFxType.None;

    /// <summary>
    /// The place is worked out once from the cell's present position.
    /// </summary>
    private FxRental Rent(EFxType effect, Vector3 offset) => new(Looks.Now.Show(effect, Object.Position + offset));

    /// <summary>The clockwise turn in radians of a portal that was drawn looking up.</summary>
    private static float TurnTo(Cell side) => side.IsZero ? 0 : (90 - side.Angle) * MathF.PI / 180;

    /// <summary>
    /// Taken by ref so that the field itself is emptied and can't be disposed twice as the same
    /// rental. InitLook also passes fields that were never rented, so disposing a default rental
    /// must stay harmless.
    /// </summary>
    private static void Return(ref FxRental effect)
    {
        effect.Dispose();
        effect = default;
    }
}
