using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Live;

/// <summary>The base of duels and battle royals: the session, and how the loading scene hands over to the game.</summary>
public abstract class PvpCore : Component
{
    /// <summary>Set by the developer console: a match against the server's own players, at once.</summary>
    public bool isTestBot { get; set; }

    /// <summary>Removes the loading scene. Null until the game can be shown.</summary>
    public Action? loadingUnload { get; private set; }

    /// <summary>Whether the player's own puzzle is ready.</summary>
    public bool isLoadComplete { get; set; }

    /// <summary>Whether the game may begin its intro.</summary>
    public bool isPuzzleScenePlay { get; private set; }

    public required LiveSession live { get; init; }

    /// <inheritdoc cref="LiveSession.fee"/>
    public int usingHaertType
    {
        get => live.fee;
        set => live.fee = value;
    }

    /// <summary>By default only ends the connection to a former match.</summary>
    public virtual void PvPClientConnectToServer(EPuzzlePlayType playType, byte matchType) => live.Disconnect();

    /// <summary>Has the match, and the party that goes into it, end when the player leaves a place. See <see cref="LiveSession.BelongTo"/>.</summary>
    public void BelongTo(Stay? place)
    {
        live.BelongTo(place);
        CommonModulesInstance.instance.netRoomConnector.BelongTo(place);
    }

    /// <summary>Opens the match's loading scene, wherever the player is, unless the match is given up before.</summary>
    public void Open(ESCENE_TYPE loading)
    {
        World.Single<Display>().Call();
        live.entry.WhenLeft(InitPlayerInfo);
        Ways.instance.Insist(live.entry.Then(() =>
        {
            if (live.fee == MatchFee.Film) AdsManager.instance.UsingReward(EAdsKey.FREE_DUEL);
            BelongTo(null);
            CommonModulesInstance.instance.OpenMatch(loading);
        }));
    }

    /// <summary>Forgets the match.</summary>
    public virtual void InitPlayerInfo() => BeginLoading();

    /// <summary>From now on the loading scene and the game wait for each other.</summary>
    public void BeginLoading()
    {
        isLoadComplete = false;
        isPuzzleScenePlay = false;
        loadingUnload = null;
    }

    /// <summary>Lets the game begin, which removes the loading scene when it is ready.</summary>
    public void HandOver(Action unload) => (loadingUnload, isPuzzleScenePlay) = (unload, true);

    /// <summary>Removes the loading scene, once.</summary>
    public void UnloadLoadingScene()
    {
        var unload = loadingUnload;
        loadingUnload = null;
        unload?.Invoke();
    }

    /// <summary>Books the heart that an entry costs. The server takes it as soon as the player is in, and says so with the match's first state.</summary>
    protected void PayEntry()
    {
        if (live.fee == MatchFee.Heart && RecordBook.Instance.Stamp.IsChange) Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.HEART, 1)));
    }

    /// <summary>Tells the player when the connection breaks.</summary>
    /// <param name="leave">Runs when the player has read it.</param>
    /// <param name="lost">Runs at once.</param>
    /// <param name="inGame">
    /// True for the game itself, which tells the player once the loading screen has handed over; false for the loading screen, which does
    /// so until then.
    /// </param>
    public IDisposable OnLost(Action leave, Action? lost = null, bool inGame = false) => live.state.Subscribe(state =>
    {
        if (state != LiveState.Lost || isPuzzleScenePlay != inGame) return;
        lost?.Invoke();
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_NETWORK_TIMEOUT_WAITING_GAME_OUT"), () =>
        {
            // The message promises the main screen, so the menu must not open on the lobby.
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
            leave();
        });
    });
}
