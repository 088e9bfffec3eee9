using GameLib.Net;

namespace GameLib.Player;

/// <summary>Celebrates new player and fashion levels.</summary>
public sealed class PlayerLevelManager
{
    private readonly LevelCheck user = new(new(
        static () => Math.Min(Player.avatar.GetExp(), LevelDataTable.GetMaxLevelExp()), LevelDataTable.GetUserLevelFromExp,
        static () => Player.playerOldLv, static level => Player.playerOldLv = level,
        static then => ANetManager.LevelInquiry((_, answer) => then(answer == null ? null : (answer.lvl, answer.obtains))),
        static (obtains, then) => LevelUpShow.Play(isFashion: false, obtains, then)));

    private readonly LevelCheck fashion = new(new(
        static () => Math.Min(Player.avatar.GetFashionPoint(), LevelDataTable.GetMaxFashionLevelFp()), LevelDataTable.GetFashionLevelFromFp,
        static () => Player.playerOldFashionLv, static level => Player.playerOldFashionLv = level,
        static then => ANetManager.FashionLevelInquiry((_, answer) => then(answer == null ? null : (answer.fLvl, answer.obtains))),
        static (obtains, then) => LevelUpShow.Play(isFashion: true, obtains, then)));

    public static PlayerLevelManager instance => World.Current.Single<PlayerLevelManager>();

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>Calls back when the player has seen a new level, or at once without one.</summary>
    public static void LevelUpCheck(Action? _callback) => instance.Check(instance.user, _callback);

    public static void FashionLevelUpCheck(Action? _callback) => instance.Check(instance.fashion, _callback);

    public void Forget()
    {
        user.Forget();
        fashion.Forget();
    }

    private void Check(LevelCheck level, Action? callback)
    {
        if (ANetManager.Instance.isOnline) level.Run(callback);
        else callback?.Invoke();
    }
}
