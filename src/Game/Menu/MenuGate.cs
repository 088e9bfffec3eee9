using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Menu;

/// <summary>A part of the game that unlocks at a player level.</summary>
public readonly record struct MenuGate(int OpensAt)
{
    public static readonly MenuGate SupportPack = new(OpeningLevels.SupportPack), Contest = new(OpeningLevels.Contest), TailorShop = new(OpeningLevels.TailorShop);

    public bool IsOpen => PlayerInfo.Instance.playerLv >= OpensAt;

    /// <summary>Whether the player may enter. If not, a notice tells the level that is needed.</summary>
    public bool Try()
    {
        if (!IsOpen) Notice("SYS_NOTICE_AVAILABLE_PLAYER_LEVEL", OpensAt);
        return IsOpen;
    }

    /// <summary>Shows a short notice without leaving the present screen.</summary>
    public static void Notice(string key, params object[] values) =>
        CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Hint, LanguageDataTable.GetSystemLanguage(key).With(values));
}
