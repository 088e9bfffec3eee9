using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>
/// The requests of a play to the server. After an error the play is left for the main menu and nobody is
/// called back; only the use of an item always gets its answer.
/// </summary>
public interface IGameOperator
{
    /// <summary>Begins the chosen play on the board.</summary>
    void PlayGame();

    /// <summary>The mission is done. The bonus follows, then <see cref="GameClear"/>.</summary>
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
