using System.Numerics;
using GameLib.Wire;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// The player's performance skill. Blocks of its colour leave souls that charge it; once it is full, the player has it
/// drop its bombs onto blocks of that colour.
/// </summary>
public sealed partial class PerfSkillActuator : Component
{
    private const float SoulSeconds = 1.8f, BombSeconds = 0.7f;

    private readonly ReactiveProperty<int> foundSouls = new(0);
    private readonly ReactiveProperty<bool> isFull = new(false), isWanted = new(false);
    private int perfSkillTypeIdx_;

    /// <summary>The colour whose blocks charge the skill.</summary>
    public EMatchType soulMatchType_ { get; private set; }

    /// <summary>The normal block that charges the skill; none without a skill.</summary>
    public EBlockProductID soulProductID { get; private set; } = EBlockProductID.None;

    /// <summary>The bomb that the skill makes.</summary>
    public EBlockProductID bombProductID { get; private set; } = EBlockProductID.None;

    /// <summary>How many bombs the skill makes.</summary>
    public int perfSkillGenCnt { get; private set; }

    /// <summary>Souls released since the skill was last used.</summary>
    public ReadOnlyReactiveProperty<int> curSoulGenCnt => foundSouls;

    /// <summary>Souls that have reached the skill since it was last used.</summary>
    public ReactiveProperty<int> curSoulCollCnt { get; } = new(0);

    /// <summary>How many souls fill the skill; 0 without a skill. A lesson may ask for fewer.</summary>
    public int fillSoulCnt { get; set; }

    public ReadOnlyReactiveProperty<bool> isPerfSkillReady => isFull;

    /// <summary>Whether the player has called for the skill while the board was busy. It is used when the board next rests.</summary>
    public ReadOnlyReactiveProperty<bool> isCalled => isWanted;

    public bool IsSoulFullyCollected => curSoulCollCnt.Value >= fillSoulCnt;

    /// <summary>The skill for the next play; an empty row for none.</summary>
    public void SetPerfSkill(SPerfSkill _skill)
    {
        ClearPerfSkill();
        perfSkillTypeIdx_ = _skill.type;
        (fillSoulCnt, perfSkillGenCnt) = (_skill.needBlock, _skill.bombNum);
        var colours = PuzzleUtil.GetMatchTypesArray();
        soulMatchType_ = _skill.block >= 1 && _skill.block <= colours.Length ? colours[_skill.block - 1] : EMatchType.None;
        soulProductID = OfColour(EBlockType.Norm);
        bombProductID = BombTemplates.OfSkill(_skill.type) is { } bomb ? OfColour(bomb.Type) : EBlockProductID.None;
    }

    /// <summary>Uses the skill as soon as the board rests.</summary>
    public void Call() => isWanted.Value = isFull.Value;

    /// <summary>Uses the skill.</summary>
    public void Act()
    {
        ClearPerfSkill();
        Object.Send(new PerfSkillActInfo());
        BaseBlock[] candidates = [.. PzlBoardManager.instance.EnabledAllTilesQuery().Select(static tile => tile.block).OfType<BaseBlock>()
            .Where(block => block.isReplacable && block.productID == soulProductID)];
        foreach (var i in PuzzleUtil.PickRandomNumbersInRange(0, candidates.Length, perfSkillGenCnt))
            Start(Launch(Designated() ?? candidates[i]));
    }

    public void ClearPerfSkill()
    {
        StopRoutines();
        foundSouls.Value = curSoulCollCnt.Value = 0;
        isWanted.Value = isFull.Value = false;
    }

    /// <summary>Charges the skill at once, for testing.</summary>
    public void FillUpWithSouls()
    {
        foundSouls.Value = fillSoulCnt;
        isFull.Value = true;
    }

    protected override void OnStart() =>
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(this, static (block, skill) => skill.TakeSoul(block)).AddTo(this);

    private static BaseBlock? Designated() => DesignationMode.On ? DesignationMode.DequeuePerfSkillTargetBlock() as NormBlock : null;

    private EBlockProductID OfColour(EBlockType type) =>
        soulMatchType_ == EMatchType.None ? EBlockProductID.None : PuzzleUtil.GetBombProductID(type, soulMatchType_);

    private void TakeSoul(BlockExploInfo block)
    {
        var play = PuzzleManager.instance;
        if (perfSkillTypeIdx_ == 0 || block.productID != soulProductID || foundSouls.Value >= fillSoulCnt) return;
        if (play.state.CurrentValue != EPuzzleState.Play || play.challengeRule == EChallengeRule.NoPerfSkill) return;
        foundSouls.Value++;
        Start(Collect(block.finalPos));
    }

    private IEnumerator<Wait> Collect(Vector3 from)
    {
        Looks.Now.FlySoul(soulMatchType_, from, Looks.Spots.perfSkillSrcCollSpot, SoulSeconds);
        yield return Wait.Seconds(SoulSeconds);
        curSoulCollCnt.Value++;
        if (IsSoulFullyCollected) isFull.Value = true;
    }

    private IEnumerator<Wait> Launch(BaseBlock chosen)
    {
        var board = PzlBoardManager.instance;
        var (cell, place) = (chosen.baseTile!.LocalPlace, chosen.Object.Position);
        using var target = new BlockLock(chosen);
        using (board.BeginWork())
        {
            Looks.Now.FlySkillBomb(perfSkillTypeIdx_, Looks.Spots.perfSkillSrcCollSpot, place, BombSeconds);
            yield return Wait.Seconds(BombSeconds);
        }
        PuzzleUtil.ShakeCamera(PuzzlePlayProps.inst.squareBombData.shakeCamData);
        target.Dispose();
        if (target.Block is not { } struck || board.GetTile(cell) == null || BlockManager.instance.Rent(bombProductID, null, place) is not { } bomb) yield break;
        BaseBlock.ReplaceThenKillSelfOld(struck, bomb, true);
        PuzzleManager.instance.HandleFrozen();
    }
}
