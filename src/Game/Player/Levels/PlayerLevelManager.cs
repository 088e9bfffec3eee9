/*
 * Keeps one LevelCheck for player levels and one for fashion levels, which differ only in the
 * points, table, last shown level and server request that they are given. Check runs one of them
 * and then leaves the callback to Celebrations.
 */
using GameLib.Net;

namespace GameLib.Player;

/// <summary>Celebrates new player and fashion levels.</summary>
public sealed class PlayerLevelManager
{
    /// <summary>
    /// Points beyond the last row are cut to its need, which still gives the highest level. A
    /// failed inquiry is passed on as null, so the level stays unseen and the next check asks
    /// again.
    /// </summary>
    private readonly LevelCheck user = new(new(
        Celebration.Level, static () => Math.Min(Player.avatar.GetExp(), LevelDataTable.GetMaxLevelExp()), LevelDataTable.GetUserLevelFromExp,
        static () => Player.playerOldLv, static level => Player.playerOldLv = level,
        static then => ANetManager.LevelInquiry((_, answer) => then(answer == null ? null : (answer.lvl, answer.obtains)))));

    private readonly LevelCheck fashion = new(new(
        Celebration.FashionLevel, static () => Math.Min(Player.avatar.GetFashionPoint(), LevelDataTable.GetMaxFashionLevelFp()), LevelDataTable.GetFashionLevelFromFp,
        static () => Player.playerOldFashionLv, static level => Player.playerOldFashionLv = level,
        static then => ANetManager.FashionLevelInquiry((_, answer) => then(answer == null ? null : (answer.fLvl, answer.obtains)))));

    public static PlayerLevelManager instance => World.Current.Single<PlayerLevelManager>();

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>Celebrates a new player level, if there is one. The callback runs when there is nothing left to celebrate, which may be at once.</summary>
    public static void LevelUpCheck(Action? _callback) => Check(instance.user, _callback);

    public static void FashionLevelUpCheck(Action? _callback) => Check(instance.fashion, _callback);

    /// <summary>
    /// Makes both checks ask the server at their next run, even if the level seems unchanged.
    /// </summary>
    public void Forget()
    {
        user.Forget();
        fashion.Forget();
    }

    /// <summary>
    /// The check runs first, so that the callback is queued behind it. Offline, only the callback
    /// is handled.
    /// </summary>
    private static void Check(LevelCheck level, Action? callback)
    {
        if (ANetManager.Instance.isOnline) level.Run();
        if (callback != null) Celebrations.WhenOver(callback);
    }
}
