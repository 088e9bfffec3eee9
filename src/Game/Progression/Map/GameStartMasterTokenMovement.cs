using GameLib.Foundation;
using GameLib.Menu;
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
        txtTokenObtainCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_MASTER_TOKEN_OBTAIN").With(player.puzzle.masterAttainRank);
        regainSuccess.Shown(isRegained);
        player.avatar.RenewalMasterToken();
        Play();
    });

    protected override void Ended()
    {
        var ui = CommonUIInstance.instance;
        ui.topMenu.Show(EMonetaryViewType.Heart, true, true, false, false, EHelpTabType.ThreeMatch);
        ui.SetFadeInOut(false, () => movementEndCallback_?.Invoke(isRegained));
    }

    protected override void Build()
    {
        base.Build();
        txtTokenObtainCount = uiPanel.AddLabel("", Styles.Gold with { Size = 32 }).Along(Edge.Top, 60, new Margins(30, 16, 30, 0));
        txtTokenObtainCount.MinSize = 18;
        regainSuccess = uiPanel.AddLabel("", Styles.Small).Along(Edge.Top, 30, new Margins(30, 76, 30, 0)).Say("map_token_back");
    }
}
