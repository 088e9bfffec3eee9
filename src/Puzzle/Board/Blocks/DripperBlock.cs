/*
 * Runs a two-cell obstacle whose upper cell is filled by a rented child that passes its hits on.
 * Init installs the damage and removal steps and rents the child. Pour then explodes the machine,
 * removes the child, reserves a target cell and puts a coffee there. Reset also removes a child
 * that is still held.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A coffee machine, two cells high. When it breaks, a coffee appears somewhere on the board.</summary>
public sealed class DripperBlock : StaticObstBlock
{
    private const float COFFEE_GEN_DURATION = 0.5f;
    private const float COFFEE_GEN_DELAY = 0.5f;
    private const float SteamSeconds = 1.5f;

    private static readonly Vector3 middle = new(0, PzlBoardManager.halfCellSize, 0);
    private static readonly Vector3 spout = new(0, 0.22f, 0);

    private readonly BlockQueue target = new();
    private BlockRental child;

    /// <summary>The block on the cell above.</summary>
    public ChildBlock? child_ => (ChildBlock?)child.Current;

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        // The base clears activeAction, so Pour has to be set after this call.
        base.Init(_baseTile, _init_pos);
        damageAction = () => ShowMachineDamage(ESOUND_EFFECT.ingame_coffee_charge);
        activeAction = Pour();
        var above = _baseTile == null ? null : PzlBoardManager.instance.GetUpTile(_baseTile);
        var rented = BlockManager.instance.Rent(EBlockProductID.Child, above, Vector3.Zero) as ChildBlock
            ?? throw new InvalidOperationException("A coffee machine needs a child block.");
        // Hits on the upper cell reach the machine through this link; without a parent the child
        // doesn't wear down.
        rented.parent = this;
        child = new BlockRental(rented);
    }

    public override void Reset()
    {
        base.Reset();
        // The machine may be removed while a coffee is on its way.
        child_?.KillSelfSilently(false);
    }

    private IEnumerator<Wait> Pour()
    {
        SetVisible(false);
        ShowMachineDamage(ESOUND_EFFECT.ingame_coffee_machine_break);
        yield return Wait.Seconds(SteamSeconds);
        Explode();
        child_?.KillSelfSilently(true);
        if (!FindTarget()) yield break;
        try
        {
            Looks.Now.FlyCoffee(Object.Position + spout, target.First()!.Object.Position, COFFEE_GEN_DELAY, COFFEE_GEN_DURATION);
            // Equals the flight's delay plus its duration, 0.5 + 0.5 = 1 s, so the swap comes 2.5
            // s after the steam began.
            yield return Wait.Seconds(COFFEE_GEN_DURATION + COFFEE_GEN_DELAY);
            if (target.Dequeue() is not { } replaced) yield break;
            if (BlockManager.instance.Rent(EBlockProductID.Juicy1, null, replaced.Object.Position) is not { } coffee) yield break;
            ReplaceThenKillSelfOld(replaced, coffee, true);
            Looks.Now.Play(ESOUND_EFFECT.ingame_coffee_machine_settledown);
        }
        finally
        {
            // Runs on the early exits too, so that a reservation isn't kept when no coffee is
            // made.
            target.Abandon();
        }
    }

    /// <summary>Reserves the cell highest up its flow, so that the coffee has the longest way to go.</summary>
    private bool FindTarget()
    {
        if (!PuzzleUtil.TryFindMainBlockReplCandiTiles(out var tiles)) return false;
        var highest = tiles.MinBy(static tile => tile.GetFlowDepth())!;
        // An empty cell has no main block to reserve, so a placeholder is rented to hold it.
        target.Enqueue(highest.GetMainBlock() ?? BlockManager.instance.Rent(EBlockProductID.PlaceHolder, highest, highest.Object.Position));
        return target.Any();
    }

    private void ShowMachineDamage(ESOUND_EFFECT sound)
    {
        Looks.Now.Play(sound);
        Looks.Now.Show(curProperty.destroyFxName, spriteRoot.Position + middle);
    }
}
