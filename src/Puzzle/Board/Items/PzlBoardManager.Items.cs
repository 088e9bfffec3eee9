using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>
/// The three items of the player. Each aims at one cell, whose block is locked until the item strikes; then all blocks of the cell are
/// destroyed at once.
/// </summary>
public partial class PzlBoardManager
{
    private const float ITEM_TOYHAMMER_CAST_TIME = 0.57f;
    private const float ITEM_YOYO_CAST_TIME = 0.6f;
    private const float ITEM_GLOVE_CAST_TIME = 1.12f;
    private const float YOYO_HIT_INTERVAL = 0.09f;

    private const float YoyoColumnDelay = 0.25f;
    private const float YoyoColumnShakeDelay = 0.5f;

    /// <summary>The columns from left to right and the rows from top to bottom that a yo-yo sweeps.</summary>
    private const int YoyoLeft = -7, YoyoRight = 6, YoyoTop = 7, YoyoBottom = -6;

    private static readonly HitSourceData itemHit = new(EBlockType.None, HitType.ByItem, 1);

    /// <summary>The cells around a glove's target, 5 × 5 without the corners, in the order of the blows.</summary>
    private static readonly Cell[] gloveOffsets =
    [
        new(-2, 0), new(-1, 0), new(1, 0), new(2, 0),
        new(-2, -1), new(-1, -1), new(0, -1), new(1, -1), new(2, -1),
        new(-2, 1), new(-1, 1), new(0, 1), new(1, 1), new(2, 1),
        new(-1, -2), new(0, -2), new(1, -2),
        new(-1, 2), new(0, 2), new(1, 2),
    ];

    /// <summary>Hits one cell.</summary>
    public IEnumerator<Wait> Crt_HitWithToyHammer(WorldTile? _tgt_tile) => Smash(
        _tgt_tile, PlayToyHammerItemFx, ESOUND_EFFECT.ingame_item_hammar, ITEM_TOYHAMMER_CAST_TIME,
        PuzzlePlayProps.inst.toyHammerPropData, []);

    /// <summary>Sweeps the row and the column of a cell.</summary>
    public IEnumerator<Wait> Crt_HitWithYoYo(WorldTile? _tgt_tile)
    {
        if (_tgt_tile is not { isVacant: false, block: { } block }) yield break;
        // On a wide board the sweeps may miss the target, so it is unlocked at the end in any case.
        using var target = new BlockLock(block);
        PlayItemTargetingFx(_tgt_tile.Object.Position);
        yield return Wait.Seconds(ITEM_YOYO_CAST_TIME);
        Start(Crt_YoYoHorizontally(_tgt_tile, itemHit, target));
        yield return Wait.Seconds(YoyoColumnDelay);
        yield return Wait.For(Crt_YoYoVertically(_tgt_tile, itemHit));
    }

    /// <summary>Hits one cell and the twenty around it.</summary>
    public IEnumerator<Wait> Crt_HitWithGlove(WorldTile? _tgt_tile) => Smash(
        _tgt_tile, PlayGloveItemFx, ESOUND_EFFECT.ingame_item_glove, ITEM_GLOVE_CAST_TIME,
        PuzzlePlayProps.inst.glovePropData, gloveOffsets);

    public void PlayItemTargetingFx(Vector3 _pos) => Looks.Now.AimItem(_pos);

    public void PlayToyHammerItemFx(Vector3 _pos) => Looks.Now.SwingHammer(_pos);

    public void PlayGloveItemFx(Vector3 _pos) => Looks.Now.StrikeGlove(_pos);

    public void PlayHoriYoyoFx(Vector3 _targetPos) => Looks.Now.ThrowYoYo(_targetPos, false);

    public void PlayVertYoyoFx(Vector3 _targetPos) => Looks.Now.ThrowYoYo(_targetPos, true);

    private IEnumerator<Wait> Smash(
        WorldTile? tile, Action<Vector3> playFx, ESOUND_EFFECT sound, float castTime, ItemPropData tuning, Cell[] around)
    {
        if (tile is not { isVacant: false, block: { } block }) yield break;
        using var target = new BlockLock(block);
        var place = tile.Object.Position;
        PlayItemTargetingFx(place);
        playFx(place);
        Looks.Now.Play(sound);
        yield return Wait.Seconds(castTime);
        PuzzleUtil.ShakeCamera(tuning.shakeCamData);
        target.Dispose();
        tile.HitDeeply(itemHit);
        foreach (var offset in around) HitOnTile(tile, offset, itemHit);
    }

    private IEnumerator<Wait> Crt_YoYoHorizontally(WorldTile tile, HitSourceData source, BlockLock target)
    {
        PlayHoriYoyoFx(tile.Object.Position);
        PuzzleUtil.ShakeCamera(PuzzlePlayProps.inst.yoyoPropData.shakeCamData);
        Looks.Now.Play(ESOUND_EFFECT.ingame_item_yoyo);
        var (column, row) = (tile.LocalPlace.X, tile.LocalPlace.Y);
        for (var x = YoyoLeft; x <= YoyoRight; x++)
        {
            if (x == column)
            {
                target.Dispose();
                tile.HitDeeply(source);
            }
            else
            {
                HitOnTile(x, row, source);
            }
            yield return Wait.Seconds(YOYO_HIT_INTERVAL);
        }
    }

    private IEnumerator<Wait> Crt_YoYoVertically(WorldTile tile, HitSourceData source)
    {
        PlayVertYoyoFx(tile.Object.Position);
        Object.After(YoyoColumnShakeDelay, static () => PuzzleUtil.ShakeCamera(PuzzlePlayProps.inst.yoyoPropData.shakeCamData));
        var column = tile.LocalPlace.X;
        for (var y = YoyoTop; y >= YoyoBottom; y--)
        {
            HitOnTile(column, y, source);
            yield return Wait.Seconds(YOYO_HIT_INTERVAL);
        }
    }
}
