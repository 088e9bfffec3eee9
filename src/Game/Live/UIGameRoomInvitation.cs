namespace GameLib;

/// <summary>Asks whether the player takes an invitation, and covers the screen while an accepted one connects.</summary>
public sealed class UIGameRoomInvitation : UiPart
{
    /// <summary>In seconds.</summary>
    private const float OPENING_TIME = 10;

    private const int longestName = 8;

    private MessagePanel popup = null!;
    private UiBox waiting = null!;
    private Routine? closing;

    /// <summary>Set while something runs that must not be interrupted.</summary>
    public static bool isInvitationAutoReject
    {
        get => World.Current.Find<Quiet>() is { IsOn: true };
        set => World.Current.Single<Quiet>().IsOn = value;
    }

    /// <summary>Whether the player can't be asked now.</summary>
    public static bool IsInvalidSituation => isInvitationAutoReject || TutorialManager.isTutorialProgress || CommonUIInstance.instance.isSceneLoading
        || CommonModulesInstance.instance.sceneType is ESCENE_TYPE.LAUNCHER or ESCENE_TYPE.INGAME or ESCENE_TYPE.PVP_LOADING or ESCENE_TYPE.BATTLE_ROYAL_LOADING;

    /// <summary>Who invited last, and to what.</summary>
    public long inviterSn { get; private set; }

    public string inviterNickname { get; private set; } = "";

    public ENetRoomType roomMatchType { get; private set; }

    public Button acceptButton { get; private set; } = null!;

    public Button declineButton { get; private set; } = null!;

    private static InvitationAgent Agent => CommonModulesInstance.instance.invitationAgent;

    public bool IsOpened() => popup.Object.IsShown;

    public void OpenPopup(long _fr_sn, string _fr_nick, ENetRoomType _room_type)
    {
        Note(_fr_sn, _fr_nick, _room_type);
        popup.Shown(true).Say(Text("SYS_POPUP_OTHER_REQUEST_INVITATION"));
        popup.SpringOpen();
        closing?.Stop();
        closing = Start(DeclineLater());
    }

    public void OpenNoticeOnly(long _fr_sn, string _fr_nick, ENetRoomType _room_type)
    {
        popup.Hidden();
        Note(_fr_sn, _fr_nick, _room_type);
        CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Hint, Text("SYS_NOTICE_OTHER_TRYING_INVITATION"));
    }

    public void CloseAll() => popup.Hidden();

    public void DoWaiting() => waiting.Shown(true);

    public void ReleaseWaiting() => waiting.Hidden();

    protected override void Build()
    {
        waiting = this.AddBox("Waiting").Fill();
        waiting.AddBlocker();
        waiting.AddPart(new Spinner());
        popup = this.AddPart(new MessagePanel());
        declineButton = popup.Buttons.AddSecondary("UI_CANCEL").OnTap(() => Decline(InvitationAgent.DeclinedByPlayer, isNoticed: true));
        acceptButton = popup.Buttons.AddPrimary("UI_CONFIRM").OnTap(() =>
        {
            CommonUIInstance.instance.ForceUIExitAll();
            Agent.AcceptRoomInvitation(roomMatchType, null);
        });
        CloseAll();
        ReleaseWaiting();
    }

    private void Note(long sn, string nick, ENetRoomType type) => (inviterSn, inviterNickname, roomMatchType) = (sn, nick, type);

    private string Text(string key) => LanguageDataTable.GetSystemLanguage(key)
        .With(inviterNickname.Length > longestName ? inviterNickname[..longestName] + "..." : inviterNickname);

    private void Decline(sbyte reason, bool isNoticed) => Agent.DeclineRoomInvitation(inviterSn, inviterNickname, roomMatchType, reason, isNoticed);

    private IEnumerator<Wait> DeclineLater()
    {
        yield return Wait.RealSeconds(OPENING_TIME);
        if (IsOpened()) Decline(InvitationAgent.DeclinedByItself, isNoticed: false);
    }

    /// <summary>Each world has its own.</summary>
    private sealed class Quiet
    {
        public bool IsOn { get; set; }
    }
}
