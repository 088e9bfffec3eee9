using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>
/// The requests of a play to the server. After an error the callback doesn't run, and the game usually returns to the main menu. Only the
/// callback of <see cref="UseItem"/> is told of a refusal.
/// </summary>
public interface IGameOperator
{
    /// <summary>Begins the chosen play on the board.</summary>
    void PlayGame();

    /// <summary>Called when the mission is done, before the bonus. <see cref="GameClear"/> follows after it.</summary>
    void GameWon() { }

    void GameClear(GameClearCallback? callback);

    /// <summary>Begins the stage after this one on the server.</summary>
    void GameNext(Action? callback);

    void GameFail(GameFailCallback? callback);

    void GameAbandon(Action? callback);

    /// <param name="_cnt">The number of this continue, as the failure's answer counted it.</param>
    /// <param name="_price">In rubies.</param>
    /// <param name="_adv">1 when a film was watched instead of paying.</param>
    /// <param name="callback">Gets the moves or seconds that are added.</param>
    void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback);

    /// <param name="_item_type">The item.</param>
    /// <param name="callback">Gets whether the item may be used.</param>
    void UseItem(EPuzzleItemType _item_type, Action<bool>? callback);
}
