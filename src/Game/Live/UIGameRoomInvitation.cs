using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Live;

/// <summary>Asks whether the player takes an invitation, and covers the screen while an accepted one connects.</summary>
public sealed class UIGameRoomInvitation : UiPart
{
    /// <summary>How many seconds the question stays.</summary>
    private const float OPENING_TIME = 10;

    /// <summary>How long the notice stays.</summary>
    private const float NoticeSeconds = 6;

    /// <summary>How long the question and the notice take to come and to go.</summary>
    private const float FoldSeconds = 0.1f;

    private const float KindHeight = 46;

    private MessagePanel popup = null!;
    private UiBox waiting = null!, noticeOnly = null!;
    private Label popupMatchTypeText = null!, noticeMatchTypeText = null!, noticeOnlyText = null!;
    private Routine? postCrt_;

    /// <summary>Set while something runs that must not be interrupted.</summary>
    public static bool isInvitationAutoReject
    {
        get => World.Current.Find<Quiet>() is { IsOn: true };
        set => World.Current.Single<Quiet>().IsOn = value;
    }

    /// <summary>Whether the player is on the way into a room or a match, from which no key may lead elsewhere.</summary>
    public static bool isEntering => World.Current.Find<Quiet>() is { IsEntering: true };

    /// <summary>Whether the player can't be asked now.</summary>
    public static bool IsInvalidSituation =>
        isInvitationAutoReject || Celebrations.instance.Films > 0 || EscapeManager.isHeld()
        || TutorialManager.isTutorialProgress || CommonUIInstance.instance.isSceneLoading
        || CommonModulesInstance.instance.sceneType is ESCENE_TYPE.LAUNCHER or ESCENE_TYPE.INGAME or ESCENE_TYPE.PVP_LOADING or ESCENE_TYPE.BATTLE_ROYAL_LOADING;

    /// <summary>The player who invited last.</summary>
    public long inviterSn { get; private set; }

    public string inviterNickname { get; private set; } = "";

    public ENetRoomType roomMatchType { get; private set; }

    public Button acceptButton { get; private set; } = null!;

    public Button declineButton { get; private set; } = null!;

    /// <summary>Whether the player has the game in front, and no message, question or lesson lies over the invitation.</summary>
    private static bool IsInView => World.Current.Single<Display>().IsFocused
        && !CommonUIInstance.instance.popup.Object.IsShown && !EscapeManager.instance.Window.Object.IsShown && !TutorialManager.isTutorialProgress;

    private static InvitationAgent Agent => CommonModulesInstance.instance.invitationAgent;

    public bool IsOpened() => popup.Object.IsShown;

    public void OpenPopup(long _fr_sn, string _fr_nick, ENetRoomType _room_type)
    {
        Note(_fr_sn, _fr_nick, _room_type);
        popupMatchTypeText.Text = GameStringHelper.GetMatchTypeName(_room_type);
        popup.Say(Text("SYS_POPUP_OTHER_REQUEST_INVITATION"), KindHeight);
        SoundManager.PlayOneShot(ESOUND_EFFECT.pvp_matching);
        World.Single<Display>().Call();
        Post(popup, OPENING_TIME, () => Decline(InvitationAgent.DeclinedByItself, isNoticed: !IsInView));
        EscapeManager.PushEscape(Object.Id, DeclineByPlayer, UiLayer.roomInvitation);
    }

    /// <summary>Shows a notice of who has invited the player, without a question.</summary>
    public void OpenNoticeOnly(long _fr_sn, string _fr_nick, ENetRoomType _room_type)
    {
        Note(_fr_sn, _fr_nick, _room_type);
        noticeMatchTypeText.Text = GameStringHelper.GetMatchTypeName(_room_type);
        noticeOnlyText.Text = Text("SYS_NOTICE_OTHER_TRYING_INVITATION");
        Post(noticeOnly, NoticeSeconds, null);
    }

    /// <summary>Accepts a friend's invitation without a question.</summary>
    public void Accept(long _fr_sn, string _fr_nick, ENetRoomType _room_type)
    {
        Note(_fr_sn, _fr_nick, _room_type);
        Accept();
    }

    /// <summary>Opens the lobby of the party that the player has joined.</summary>
    public static void GoToParty() => Ways.instance.Insist(static () =>
    {
        var root = CommonModulesInstance.instance;
        if (!root.netRoomConnector.IsProcessing()) return;
        root.netRoomConnector.BelongTo(null);
        switch (root.sceneType)
        {
            case ESCENE_TYPE.MAIN when CanvasMain.instance is { } menu:
                menu.SetUIActive(EMAIN_UI_TYPE.BATTLE_ROYAL);
                break;
            case ESCENE_TYPE.PUZZLE_ENTRY or ESCENE_TYPE.STREET:
                // The menu opens on the screen of the last play, so this makes the last play a battle.
                PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.BattleRoyal;
                CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
                break;
            case ESCENE_TYPE.PVP_LOADING or ESCENE_TYPE.BATTLE_ROYAL_LOADING or ESCENE_TYPE.INGAME:
                // A match has begun meanwhile.
                root.netRoomConnector.Disconnect();
                break;
        }
    });

    /// <summary>Called when the friend no longer waits. A player who hasn't seen the question can still read later who has invited.</summary>
    public void Withdraw()
    {
        if (IsInView) CloseAll();
        else if (IsOpened()) OpenNoticeOnly(inviterSn, inviterNickname, roomMatchType);
    }

    public void CloseAll()
    {
        popup.Hidden();
        noticeOnly.Hidden();
        EscapeManager.RemoveEscape(Object.Id);
    }

    public void DoWaiting() => SetWaiting(true);

    public void ReleaseWaiting() => SetWaiting(false);

    protected override void Build()
    {
        waiting = this.AddBox("Waiting").Fill();
        waiting.AddTouchArea().Fill();
        waiting.AddPart(new Spinner());
        popup = this.AddPart(new MessagePanel { TakesKeys = false });
        popupMatchTypeText = popup.Content.AddLabel("", Styles.Gold).Along(Edge.Top, KindHeight);
        noticeOnly = this.AddImage("panel_notice").Untouchable().Box;
        noticeMatchTypeText = noticeOnly.AddLabel("", Styles.Gold with { Size = 22 }).Along(Edge.Top, 34, new Margins(30, 12, 30, 0));
        noticeOnlyText = noticeOnly.AddLabel("", Styles.Body with { Size = 26 }).Along(Edge.Bottom, 46, new Margins(30, 0, 30, 12));
        noticeOnlyText.MinSize = 15;
        declineButton = popup.Buttons.AddSecondary("inbox_decline").OnTap(DeclineByPlayer);
        acceptButton = popup.Buttons.AddPrimary("inbox_accept").OnTap(Accept);
        CloseAll();
        ReleaseWaiting();
    }

    private void Accept()
    {
        // Unsaved changes are kept without a question, which would make the friend wait.
        CanvasMain.instance?.keepsChanges?.Invoke();
        CommonUIInstance.instance.ForceUIExitAll();
        Agent.AcceptRoomInvitation(roomMatchType, OnAcceptRoomInvitationSuccess);
    }

    private void Note(long sn, string nick, ENetRoomType type) => (inviterSn, inviterNickname, roomMatchType) = (sn, nick, type);

    private string Text(string key) => LanguageDataTable.GetSystemLanguage(key).With(GameStringHelper.AbbreviateNickname(inviterNickname));

    private void Decline(sbyte reason, bool isNoticed) => Agent.DeclineRoomInvitation(inviterSn, inviterNickname, roomMatchType, reason, isNoticed);

    private void DeclineByPlayer() => Decline(InvitationAgent.DeclinedByPlayer, isNoticed: true);

    private void SetWaiting(bool isOn)
    {
        waiting.Shown(isOn);
        World.Single<Quiet>().IsEntering = isOn;
    }

    /// <summary>A duel opens its scene by itself. For a party the lobby has to be opened.</summary>
    private void OnAcceptRoomInvitationSuccess()
    {
        if (LiveKind.Of(roomMatchType) == LiveKind.Party) GoToParty();
    }

    /// <summary>Shows the question or the notice for some seconds, and hides the other.</summary>
    private void Post(IUi face, float seconds, Action? end)
    {
        CloseAll();
        postCrt_?.Stop();
        postCrt_ = Start(PostFor(face.Shown(true).Box.Object, seconds, end));
    }

    private IEnumerator<Wait> PostFor(SceneObject face, float seconds, Action? end)
    {
        face.CancelTweens();
        face.LocalScale = new Vector3(1, 0, 1);
        // A notice needs no answer in time, so it waits until the player can read it.
        if (end == null)
        {
            yield return Wait.Until(static () => IsInView);
            // In a play it lies over the audience, so that the board, the dancers and the skills are seen.
            if (CommonModulesInstance.instance.sceneType == ESCENE_TYPE.INGAME) noticeOnly.At(Anchor.Bottom, -348, 10).Size(336, 92);
            else noticeOnly.At(Anchor.Top, 0, -96).Size(620, 104);
        }
        face.ScaleTo(Vector3.One, FoldSeconds).RealTime();
        yield return Wait.RealSeconds(FoldSeconds + seconds);
        face.ScaleTo(new Vector3(1, 0, 1), FoldSeconds).RealTime();
        yield return Wait.RealSeconds(FoldSeconds);
        if (!face.IsShown) yield break;
        face.IsShown = false;
        end?.Invoke();
    }

    /// <summary>
    /// Holds <see cref="isInvitationAutoReject"/> and <see cref="isEntering"/>. It belongs to the world, since static fields would be
    /// shared by all worlds.
    /// </summary>
    private sealed class Quiet
    {
        public bool IsOn { get; set; }

        public bool IsEntering { get; set; }
    }
}
