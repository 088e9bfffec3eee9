/*
 * Turns events on the board into effects, flying pictures and sounds, most of them by passing the
 * call on to FxUtil or by renting an object from FxManager or MsnBlockFactory. The component
 * enters itself in Looks.Now when it first wakes and withdraws at the end. Its methods start a
 * movement and come back without waiting for it; what they rent and move here goes back to its
 * pool in the callback at the end of the flight. The six effect objects held as properties are set
 * from outside and used again for each showing, and while one is null its method shows nothing.
 * Clear ends what is running.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Shows a play: hands what happens on the board to the effects, the flying pictures and the sounds.</summary>
public sealed class PuzzleLooks : SingleComponent<PuzzleLooks>, IBoardLooks
{
    /// <summary>
    /// With a flight of 1 second, a button grows to 1.5 times its size in the first 0.2 seconds and
    /// shrinks back in the other 0.8.
    /// </summary>
    private const float SwellShare = 0.2f, Swollen = 1.5f;
    private const float ArrowRestSeconds = 0.5f;
    /// <summary>
    /// The flight runs from one end to the other, so from -14 to 14: 28 units in 1.26 seconds,
    /// about 22 units a second.
    /// </summary>
    private const float YoyoFlightSeconds = 1.26f, YoyoFlightEnd = 14;

    /// <summary>How long a collected block flies. Before that, it pops up.</summary>
    private const float CollectSeconds = 1;

    /// <summary>The effect of the shuffle, which the play's interface sets.</summary>
    public SceneObject? shuffleFx { get; set; }

    public SceneObject? itemFx { get; set; }

    public SceneObject? hammerFx { get; set; }

    public SceneObject? gloveFx { get; set; }

    public SceneObject? yoyoHoriFx { get; set; }

    public SceneObject? yoyoVertFx { get; set; }

    public void Play(ESOUND_EFFECT sound) => SoundManager.PlayOneShot(sound);

    public IEffect? Show(EFxType effect, Vector3 place, SceneObject? bearer = null) => FxManager.instance.Rent(effect, place, null, bearer);

    public IEffect? Show(string effect, Vector3 place, SceneObject? bearer = null) => FxManager.instance.Rent(effect, place, null, bearer);

    public void Return(IEffect effect) => FxManager.instance.Return(effect);

    public void Reshape(PzlBoardManager board) => BoardMask.Apply(board);

    /// <summary>
    /// Two kinds of playback must be ended: StopRoutines reaches what PlayOnce started on this
    /// component, while the yoyos move by tweens on their own objects, which are cancelled one by
    /// one.
    /// </summary>
    public void Clear()
    {
        StopRoutines();
        foreach (var effect in (ReadOnlySpan<SceneObject?>)[shuffleFx, itemFx, hammerFx, gloveFx, yoyoHoriFx, yoyoVertFx])
        {
            // Skips an effect that was never set as well as one whose object has already been
            // destroyed.
            if (effect is not { IsAlive: true }) continue;
            effect.CancelTweens();
            effect.IsShown = false;
        }
        FxManager.instance.ReturnAll(true);
        MsnBlockFactory.instance.ReturnAll(true);
    }

    public void ShootMissile(Vector3 from, Cell direction, EMatchType colour) => FxUtil.PlayMissileTailFx(from, direction, colour);

    public void FlyRocket(EBlockProductID bomb, Vector3 from, Vector3 to) => FxUtil.PlayRocketFx(bomb, from, to);

    public void StrikeLightning(Vector3 from, Vector3 to, EMatchType colour) => FxUtil.PlayLightningFx(from, to, colour);

    public void MixBombs(Vector3 place, EBlockProductID first, EBlockProductID second, bool isRow) =>
        FxManager.instance.Rent(isRow ? EFxType.fx_mix_BnB_horizontal : EFxType.fx_mix_BnB_vertical, place)?.Object.Get<BombMixFx>()?.SetCombinedBombs(first, second);

    public void FlyBonusBeam(Vector3 from, Vector3 to, float seconds) => FxUtil.PlayBonusBeamFx(from, to, seconds);

    public void FlyPower(EBlockProductID power, Vector3 from, Vector3 to, float seconds) => FxUtil.PlayPowerFx(power, from, to, seconds);

    public void FlyButton(EBlockProductID button, Vector3 from, Vector3 to, float seconds)
    {
        var factory = MsnBlockFactory.instance;
        if (factory.Rent(button, from) is not { } flying) return;
        flying.MoveInArc(to, seconds).OnEnd(() => factory.Return(flying));
        flying.ScaleTo(Swollen, seconds * SwellShare).Ease(Ease.OutExpo);
        // The delay equals the length of the swelling, and the two shares add up to 1, so the
        // button is back at its normal size just as the arc ends.
        flying.ScaleTo(1, seconds * (1 - SwellShare)).Delay(seconds * SwellShare).Ease(Ease.InSine);
    }

    public void FlyCoffee(Vector3 from, Vector3 to, float delay, float seconds)
    {
        var factory = MsnBlockFactory.instance;
        // The cup is rented at once, so it is already out of the factory while the delay runs.
        if (factory.Rent(EBlockProductID.Juicy1, from) is { } cup) cup.Move(to, seconds).Delay(delay).Ease(Ease.OutQuad).OnEnd(() => factory.Return(cup));
    }

    public void FlyGift(Vector3 from, Vector3 to, float seconds)
    {
        var effects = FxManager.instance;
        if (effects.Rent(EFxType.Fx_Pzl_Bonus_Beam_Tail, from) is { } beam) beam.Object.MoveInArc(to, seconds).OnEnd(() => effects.Return(beam));
    }

    /// <summary>
    /// The caller hears of the arrival in either case: at the end of the flight, or at once and
    /// without a sound if there is no object to fly.
    /// </summary>
    public void CollectBlock(BlockExploInfo block, Vector3 counter, Action onArrived)
    {
        if (FxUtil.RentMissionBlockObject(block.productID, block.finalPos) is not { } flying)
        {
            onArrived();
            return;
        }
        if (block.blockType == EBlockType.CollectionCoffee) Play(ESOUND_EFFECT.ingame_get_coffee);
        else if (block.blockType == EBlockType.FigureTrophy) Play(ESOUND_EFFECT.ingame_get_trophy);
        TweenUtil.CollectMissionBlock(flying, block.finalPos, counter, CollectSeconds, () =>
        {
            onArrived();
            MsnBlockFactory.instance.Return(flying);
        });
    }

    public void FlySoul(EMatchType colour, Vector3 from, Vector3 to, float seconds) => FxUtil.PlaySkillSoulFx(colour, from, to, seconds);

    public void FlySkillBomb(int kind, Vector3 from, Vector3 to, float seconds) => FxUtil.PlaySkillBombFx(kind, from, to, seconds);

    public void FlyDanceCard(EMatchType colour, Vector3 from, Vector3 to, float seconds) => FxUtil.PlayDanceCardFx(colour, from, to, seconds);

    public void ClearDanceCards() => World.Find<DanceSoulFactory>()?.ReturnAll(true);

    public void ThrowBlock(EBlockProductID block, Vector3 from, Vector3 to, float seconds) => FxUtil.PlayThrownBlockFx(block, from, to, seconds);

    /// <summary>
    /// The delay applies to the flying effect only; PlayOtherBlow is called straight away, if there
    /// is a PuzzleWorld.
    /// </summary>
    public void StrikeBlow(Vector3 from, Vector3 to, float delay, float seconds)
    {
        FxUtil.PlayImpedimentFx(from, to, delay, seconds);
        World.Find<PuzzleWorld>()?.PlayOtherBlow();
    }

    public void ShowFlow(WorldTile from, WorldTile to, float seconds, float delay)
    {
        var effects = FxManager.instance;
        if (effects.Rent(EFxType.Fx_pzl_direction, from.Object.Position) is not { } arrow) return;
        var o = arrow.Object;
        o.Get<DrawGroup>()!.Order = BoardOrder.Flow;
        // Hidden until its movement begins. With a delay of 0.3 and a flight of 0.4 seconds, the
        // arrow appears at 0.3, arrives at 0.7 and is returned at 1.2, after its rest.
        o.IsShown = false;
        o.Angle = from.flowDir.Angle;
        o.Move(to.Object.Position, seconds).Delay(delay).OnBegin(() => o.IsShown = true)
            .OnEnd(() => o.After(ArrowRestSeconds, () => effects.Return(arrow)));
    }

    public void Shuffle(Vector3 place) => PlayOnce(shuffleFx, place);

    public void AimItem(Vector3 target) => PlayOnce(itemFx, target);

    public void SwingHammer(Vector3 target) => PlayOnce(hammerFx, target);

    public void StrikeGlove(Vector3 target) => PlayOnce(gloveFx, target);

    /// <summary>
    /// Only the coordinate along the flight is replaced. For a target at X 2, Y 3, a column throw
    /// goes from (2, 14) to (2, -14) and a row throw from (-14, 3) to (14, 3).
    /// </summary>
    public void ThrowYoYo(Vector3 target, bool isColumn)
    {
        if (isColumn) FlyAcross(yoyoVertFx, target with { Y = YoyoFlightEnd }, target with { Y = -YoyoFlightEnd });
        else FlyAcross(yoyoHoriFx, target with { X = -YoyoFlightEnd }, target with { X = YoyoFlightEnd });
    }

    protected override void OnFirstWake() => Looks.Now = this;

    protected override void OnLastDestroy() => Looks.Now = null;

    private void PlayOnce(SceneObject? effect, Vector3 place)
    {
        if (effect == null) return;
        effect.Position = place;
        Start(TweenUtil.PlayFxObject(effect));
    }

    private static void FlyAcross(SceneObject? effect, Vector3 from, Vector3 to)
    {
        if (effect == null) return;
        effect.IsShown = true;
        effect.Position = from;
        effect.Move(to, YoyoFlightSeconds).OnEnd(() => effect.IsShown = false);
    }
}
