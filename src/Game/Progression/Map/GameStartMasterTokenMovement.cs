using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>The last stage is won: the avatar receives the master token, and the player learns how many came before.</summary>
public sealed class GameStartMasterTokenMovement() : MasterTokenFilm("tml_master_token_obtain", uiViewTime: 4, confirmAfterEndTime: 2)
{
    private Label regainSuccess = null!, txtTokenObtainCount = null!;
    private Action<bool>? movementEndCallback_;
    private bool isRegained;

    /// <summary>The callback gets whether the token had been lost before.</summary>
    public void Set(Action<bool> _callback) => CommonUIInstance.instance.SetFadeInOut(true, () =>
    {
        var player = PlayerInfo.Instance;
        movementEndCallback_ = _callback;
        isRegained = player.avatar.GetMasterTokenState() == EMasterTokenState.Extort;
        // Only the server's answer to the win says how many came before. It may have come in an earlier run of the game, and isn't known then.
        txtTokenObtainCount.Text = player.puzzle.masterAttainRank is > 0 and var rank
            ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_MASTER_TOKEN_OBTAIN").With($"<size=56>{rank}</size>")
            : LanguageDataTable.GetUILanguage("UI_MASTER_TOKEN_OBTAIN");
        regainSuccess.Shown(isRegained);
        txtTokenObtainCount.Fill(new Margins(0, 0, 0, isRegained ? 52 : 0));
        player.avatar.RenewalMasterToken();
        ChapterEnd.MarkCelebrated();
        Play();
    });

    protected override void Ended()
    {
        GameStartMain.ShowBar();
        CommonUIInstance.instance.SetFadeInOut(false, () => movementEndCallback_?.Invoke(isRegained));
    }

    protected override void Build()
    {
        base.Build();
        txtTokenObtainCount = Words.AddLabel("", Styles.Gold);
        (txtTokenObtainCount.MinSize, txtTokenObtainCount.HasMarkup) = (18, true);
        regainSuccess = Words.AddLabel("", Styles.Small).Along(Edge.Bottom, 52).Say("map_token_back");
    }
}
