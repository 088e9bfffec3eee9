using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>
/// The looks and sounds of a play. The rules report what happens and never wait for an answer, so that a play goes
/// the same whether anybody watches or not. Methods that aren't overridden show nothing.
/// </summary>
public interface IBoardLooks
{
    void Play(ESOUND_EFFECT sound) { }

    /// <summary>Shows an effect, which ends by itself or when it is returned.</summary>
    /// <param name="bearer">The object that the effect moves along with.</param>
    IEffect? Show(EFxType effect, Vector3 place, SceneObject? bearer = null) => null;

    /// <summary>An effect by the name that a block's look gives it.</summary>
    IEffect? Show(string effect, Vector3 place, SceneObject? bearer = null) => null;

    void Return(IEffect effect) { }

    /// <summary>Called when the board's shape has changed.</summary>
    void Reshape(PzlBoardManager board) { }

    /// <summary>Ends everything that still flies or glows.</summary>
    void Clear() { }

    /// <summary>The missile of a line bomb.</summary>
    void ShootMissile(Vector3 from, Cell direction, EMatchType colour) { }

    void FlyRocket(EBlockProductID bomb, Vector3 from, Vector3 to) { }

    void StrikeLightning(Vector3 from, Vector3 to, EMatchType colour) { }

    /// <param name="first">The left or upper one.</param>
    void MixBombs(Vector3 place, EBlockProductID first, EBlockProductID second, bool isRow) { }

    /// <summary>A beam of the bonus flies to the block that becomes a bomb.</summary>
    void FlyBonusBeam(Vector3 from, Vector3 to, float seconds) { }

    void FlyPower(EBlockProductID power, Vector3 from, Vector3 to, float seconds) { }

    void FlyButton(EBlockProductID button, Vector3 from, Vector3 to, float seconds) { }

    void FlyCoffee(Vector3 from, Vector3 to, float delay, float seconds) { }

    void FlyGift(Vector3 from, Vector3 to, float seconds) { }

    /// <summary>A removed block flies to the mission's counter.</summary>
    /// <param name="onArrived">Counts it.</param>
    void CollectBlock(BlockExploInfo block, Vector3 counter, Action onArrived) => onArrived();

    /// <summary>A soul flies to the skill that it charges.</summary>
    void FlySoul(EMatchType colour, Vector3 from, Vector3 to, float seconds) { }

    /// <param name="kind">Of the skill, from 1.</param>
    void FlySkillBomb(int kind, Vector3 from, Vector3 to, float seconds) { }

    void FlyDanceCard(EMatchType colour, Vector3 from, Vector3 to, float seconds) { }

    void ClearDanceCards() { }

    void ThrowBlock(EBlockProductID block, Vector3 from, Vector3 to, float seconds) { }

    /// <summary>An opponent's blow takes aim and strikes.</summary>
    void StrikeBlow(Vector3 from, Vector3 to, float delay, float seconds) { }

    /// <summary>An arrow shows which way a stretch of cells flows.</summary>
    void ShowFlow(WorldTile from, WorldTile to, float seconds, float delay) { }

    void Shuffle(Vector3 place) { }

    void AimItem(Vector3 target) { }

    void SwingHammer(Vector3 target) { }

    void StrikeGlove(Vector3 target) { }

    void ThrowYoYo(Vector3 target, bool isColumn) { }
}
