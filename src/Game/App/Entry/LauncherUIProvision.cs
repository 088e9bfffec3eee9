using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.App;

/// <summary>The terms that a new player agrees to, and the choice of notifications.</summary>
public sealed class LauncherUIProvision : UiPart
{
    public enum EProvisionType
    {
        PersonalInformation,
        TermsAndConditions,
    }

    /// <summary>How long the notice with the date stays.</summary>
    private const float NoticeSeconds = 2.9f;

    /// <summary>The key under which the agreement is saved: 0 without one, otherwise 1 more than the player's choice of notifications.</summary>
    private const string Agreed = "agreed_to_terms";

    private UiBox mainPanel = null!;
    private Toggle tglPersonal = null!, tglTerms = null!, tglNotify = null!, tglNightNotify = null!;
    private Button btnStart = null!;
    private Action? provisionCallback, declined;

    /// <summary>Whether all boxes are being ticked together, so that they show no notices of their own.</summary>
    private bool isAllAgreeStart_;

    /// <summary>Whether the player has made a choice; a second press must not repeat it.</summary>
    private bool isLeaving;

    private static LocalStore Store => World.Current.Single<AccountStore>().Values;

    private static NotificationCore Messages => CommonModulesInstance.instance.notificationCore;

    /// <summary>
    /// Returns whether the player has agreed already, but left while creating an avatar. Then nothing is asked again, and the choice of
    /// notifications is restored.
    /// </summary>
    public static bool TryResume()
    {
        var kept = Store.GetInt(Agreed);
        if (kept != 0) Messages.SetPushState(kept - 1);
        return kept != 0;
    }

    public static void Forget() => Store.Set(Agreed, 0);

    /// <param name="completion">Called once the player has agreed.</param>
    /// <param name="back">Called when the player declines, perhaps to sign in with another account.</param>
    public void Set(Action completion, Action back)
    {
        (provisionCallback, declined) = (completion, back);
        isAllAgreeStart_ = isLeaving = false;
        foreach (var tick in (Toggle[])[tglPersonal, tglTerms, tglNotify, tglNightNotify]) tick.IsOn = false;
        Refresh();
        Object.IsShown = true;
        mainPanel.SpringOpen();
    }

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        this.AddButton().Named("Skip notice").Fill().OnClick(static () => CommonUIInstance.instance.noticeWindow.Skip());
        var frame = this.AddWindow("provision_title", 760, 540).At(0, -24).OnClose(Decline);
        mainPanel = frame.Box;
        var buttons = frame.AddButtonRow();
        var rows = frame.Content.AddColumn(12, Anchor.Center).Fill(new Margins(10, 14, 10, 0));
        tglPersonal = AddRow("provision_personal", EProvisionType.PersonalInformation);
        tglTerms = AddRow("provision_terms", EProvisionType.TermsAndConditions);
        tglNotify = AddRow("provision_push", null);
        tglNightNotify = AddRow("provision_night_push", null);
        foreach (var tick in (Toggle[])[tglNotify, tglNightNotify]) tick.Object.Parent!.IsShown = Messages.IsPossible;
        tglPersonal.OnChange(_ => Refresh());
        tglTerms.OnChange(_ => Refresh());
        tglNotify.OnChange(ChooseMessages);
        tglNightNotify.OnChange(ChooseNightMessages);
        btnStart = buttons.AddSecondary("provision_start").Named("Start").OnTap(() => Leave(Complete));
        buttons.AddPrimary("provision_all").Named("Agree to all").Width(300).OnTap(AgreeToAll);

        Toggle AddRow(string text, EProvisionType? terms)
        {
            var row = rows.AddImage("panel_well").Size(660, 66);
            var tick = row.AddCheckbox(LanguageDataTable.GetUILanguage(text), Styles.Body with { Size = 24 }).At(Anchor.Left, 18, 2);
            if (terms is { } type) row.AddSecondary("provision_view").At(Anchor.Right, -8, 1).Size(110, 52).OnTap(() => EnterPopup(type));
            return tick;
        }
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Decline);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>Enables the start button once the first two terms are accepted. The others are optional.</summary>
    private void Refresh() => btnStart.IsInteractable = tglPersonal.IsOn && tglTerms.IsOn;

    private static void EnterPopup(EProvisionType type)
    {
        var personal = World.Current.Single<OwnServer>().IsPlayedOn ? "provision_personal_text" : "provision_personal_text_away";
        var (text, title) = type == EProvisionType.PersonalInformation ? (personal, "SYS_POPUP_PERSONAL_INFORMATION") : ("provision_terms_text", "SYS_POPUP_TERMS_AND_CONDITIONS");
        CommonUIInstance.instance.popup.SetScrollPopup(LanguageDataTable.GetUILanguage(text), null, LanguageDataTable.GetSystemLanguage(title));
    }

    private void ChooseMessages(bool isOn)
    {
        if (isAllAgreeStart_) return;
        if (!isOn) tglNightNotify.IsOn = false;
        else if (!tglNightNotify.IsOn) Confirm("SYS_TEXT_EVENT_PUSH_AGREE");
    }

    /// <summary>Agreeing to messages at night includes those by day.</summary>
    private void ChooseNightMessages(bool isOn)
    {
        if (isAllAgreeStart_ || !isOn) return;
        if (tglNotify.IsOn) Confirm("SYS_TEXT_NIGHT_EVENT_PUSH_AGREE");
        else Confirm("SYS_TEXT_EVENT_PUSH_AGREE", "SYS_TEXT_NIGHT_EVENT_PUSH_AGREE");
        tglNotify.IsOn = true;
    }

    private void AgreeToAll()
    {
        if (isLeaving) return;
        isAllAgreeStart_ = true;
        tglPersonal.IsOn = tglTerms.IsOn = true;
        tglNotify.IsOn = tglNightNotify.IsOn = Messages.IsPossible;
        if (!Messages.IsPossible) Leave(Complete);
        else Leave(() => Confirm(Complete, "SYS_TEXT_EVENT_PUSH_AGREE", "SYS_TEXT_NIGHT_EVENT_PUSH_AGREE"));
    }

    private static void Confirm(params string[] keys) => Confirm(null, keys);

    /// <summary>Confirms the agreement with today's date, in a notice that closes by itself.</summary>
    private static void Confirm(Action? then, params string[] keys)
    {
        var text = string.Join('\n', keys.Select(LanguageDataTable.GetSystemLanguage));
        var today = World.Current.Clock.Machine.GetLocalNow().ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
        CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Confirm, $"{today}  {text.Replace('\n', ' ')}", then, NoticeSeconds);
    }

    private void Complete()
    {
        Store.Set(Agreed, 1 + Messages.GetPushState());
        Object.IsShown = false;
        provisionCallback?.Invoke();
    }

    private void Leave(Action then)
    {
        if (isLeaving) return;
        isLeaving = true;
        (Messages.isNotification, Messages.isNightNotification) = (tglNotify.IsOn, tglNightNotify.IsOn);
        mainPanel.SpringClosed(then);
    }

    private void Decline() => Leave(() =>
    {
        Object.IsShown = false;
        declined?.Invoke();
    });
}
