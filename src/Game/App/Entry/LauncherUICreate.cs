/*
 * Lets a new player pick sex, skin, look and nickname, and registers the result with the server.
 * PlayPreludeTimeline runs the introduction first, and PlayCreateTimeline shows the avatar and
 * then the panel. The toggles write each choice into CreateAvatarView, and Send reads sex, skin
 * and look back from there, so the view holds the only copy. SignUp checks the name and asks for
 * confirmation, Send makes the request, and success loads the player and opens the main scene. The
 * sign-up button's IsInteractable also serves as state: while it is false, Leave does nothing.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Where a new player chooses a look and a name.</summary>
/// <param name="leave">Called when the player cancels.</param>
public sealed class LauncherUICreate(Action leave) : UiPart
{
    private const float PanelDelay = 0.6f;

    private static readonly Vector4[] skins = [Colour.Parse("#FFE0C8"), Colour.Parse("#E8B48C"), Colour.Parse("#A8704A")];

    private LauncherPrelude prelude = null!;
    private CreateAvatarView view = null!;
    private UiBox createProfile = null!;
    /// <summary>
    /// One picture for each look, in the order of the looks, as SetSex finds them by index.
    /// </summary>
    private readonly List<Image> lookPictures = [];
    private readonly ToggleGroup characterGenders = new(), characterSkins = new(), sampleLooks = new();
    private TextField inputNickName = null!;
    private Button btnSignUp = null!;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    /// <summary>Plays the introduction, then lets the player create an avatar.</summary>
    public void PlayPreludeTimeline()
    {
        Object.IsShown = true;
        prelude.Play(PlayCreateTimeline);
    }

    /// <summary>
    /// Shows the part itself, because it can also be called without the prelude.
    /// </summary>
    public void PlayCreateTimeline()
    {
        Object.IsShown = true;
        SoundManager.PlayBGM(ESOUND_BGM.Create);
        view.Shown(true);
        // Sex comes first, because SetSex itself selects the first skin and look.
        foreach (var group in (ToggleGroup[])[characterGenders, characterSkins, sampleLooks]) group.Select(0);
        Object.After(PanelDelay, () =>
        {
            createProfile.Shown(true).SpringOpen();
            inputNickName.Focus();
        });
    }

    /// <summary>Checks the name, asks for confirmation and creates the player.</summary>
    public void SignUp()
    {
        var nickname = inputNickName.Text.Trim();
        if (string.IsNullOrWhiteSpace(nickname))
        {
            AskForName();
            return;
        }
        // The button is still enabled here, so a refused name can be changed and sent again.
        if (!GameDataTable.TryNicknameFilter(nickname)) return;
        // Disabled before the question appears; cancelling it or a failed request enables the
        // button again.
        btnSignUp.IsInteractable = false;
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_CREATE_NICK_NAME").With(nickname), () => Popup.CloseWindow(() => Send(nickname)), () =>
        {
            btnSignUp.IsInteractable = true;
            Popup.CloseWindow();
        });
    }

    protected override void Build()
    {
        view = this.AddPart(new CreateAvatarView()).Fill().Hidden();
        createProfile = this.AddWindow("create_title", 560, 600).OnClose(Leave).At(Anchor.Right, -50, -10).Hidden().Box;
        var rows = createProfile.AddColumn(10, Anchor.Top).Fill(new Margins(34, 86, 34, 118));
        AddChoices("create_sex", characterGenders, 2, (tab, sex) => Say(tab, sex == 0 ? "create_female" : "create_male"), SetSex);
        AddChoices("create_skin", characterSkins, skins.Length, static (tab, skin) => Picture(tab, "icon_user", skins[skin]), view.SetSkin);
        AddChoices("create_look", sampleLooks, StarterLooks.Count, (tab, look) => lookPictures.Add(tab.AddImage(null, "Look").Untouchable().At(0, 2).Size(60, 60)), view.SetLook);
        inputNickName = rows.AddTextField(LanguageDataTable.GetUILanguage("create_nickname"), Styles.Body).Named("Nickname").Size(480, 66);
        (inputNickName.Limit, inputNickName.KeepsFocus) = (8, true);
        inputNickName.OnSubmit(_ => btnSignUp.Click());
        btnSignUp = createProfile.AddPrimary("create_start").Named("Sign up").At(Anchor.Bottom, 0, 30).Size(380, 84).OnTap(SignUp);
        prelude = this.AddPart(new LauncherPrelude()).Fill().Hidden();

        static void Say(IUi tab, string text) => tab.AddLabel("", Styles.Button with { Size = 24 }).Fill(new Margins(8, 0, 8, 6)).Say(text);

        static void Picture(IUi tab, string picture, Vector4 tint) => tab.AddImage(picture).Untouchable().At(0, 2).Size(44, 44).Tint(tint);

        // Adds a titled row of toggles: show draws the face of each one, and choose receives the
        // number of the one turned on.
        void AddChoices(string title, ToggleGroup group, int count, Action<IUi, int> show, Action<int> choose)
        {
            var row = rows.AddRow(10, Anchor.Center).Size(490, 88);
            row.AddLabel("", Styles.Small, Anchor.Left).Size(96, 40).Say(title);
            for (var i = 0; i < count; i++)
            {
                // The handler needs a copy, as all closures would share i, which equals count
                // after the loop: with three skins, each toggle would choose 3.
                var index = i;
                // The sizes fit the row's 490: 96 for the title, two tabs of 186 and two gaps of
                // 10 make 488; three tabs of 120 with three gaps make 486.
                var tab = row.AddToggle("choice").Size(count == 2 ? 186 : 120, 70);
                show(tab, i);
                tab.Group = group;
                tab.OnChange(isOn =>
                {
                    // A toggle that goes off reports a change too, which must not count as a
                    // choice.
                    if (isOn) choose(index);
                });
            }
        }
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, Leave);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>Does nothing once the player has confirmed the name, as the avatar is then being created.</summary>
    private void Leave()
    {
        if (btnSignUp.IsInteractable) leave();
    }

    /// <summary>Asks for the name in the field itself, so that there is no message to close first.</summary>
    private void AskForName()
    {
        inputNickName.Text = "";
        var hint = inputNickName.Hint!;
        (hint.Text, hint.Style) = (LanguageDataTable.GetUILanguage("msg_err_no_name"), hint.Style with { Colour = HudStyles.Alarm });
        inputNickName.Throb(1.06f);
        inputNickName.Focus();
    }

    /// <summary>A change of sex resets the skin and the look.</summary>
    private void SetSex(int sex)
    {
        // Must precede the loop, which reads view.IsMale. Choice 1 is male, as in the labels that
        // Build gives the tabs.
        view.SetSex(sex == 1);
        for (var look = 0; look < lookPictures.Count; look++) lookPictures[look].Picture = ResourcesLoader.GetPartsIcon(MostSeen(view.IsMale, look));
        characterSkins.Select(0);
        sampleLooks.Select(0);
    }

    /// <summary>The garment that stands for a look.</summary>
    private static int MostSeen(bool isMale, int look)
    {
        var parts = StarterLooks.Of(isMale, look);
        // Find returns 0 if no part of the look has the code "j"; a fixed garment for the sex is
        // used then.
        return Array.Find(parts, static part => AvatarDataTable.GetAvatarParts(part).parts == "j") is var jacket and not 0 ? jacket : isMale ? 10300040 : 20310040;
    }

    private void Send(string nickname)
    {
        var (auth, accounts) = (UserAuth.instance, World.Single<AccountStore>());
        // Read before the store is refreshed, so that the comparison below can notice a change.
        var id = accounts.IdOf(auth.curAuthTarget);
        // Another window may have made a dancer with this account, or signed it out.
        accounts.Values.LookAgain();
        if (accounts.HasDancer(auth.curAuthTarget) || accounts.IdOf(auth.curAuthTarget) != id)
        {
            // Calls the constructor's action directly, since Leave would do nothing while the
            // button is disabled.
            leave();
            return;
        }
        // Noted before the request goes out. Only an error code takes it back here, so it stays if
        // no answer arrives or this part is gone by then.
        accounts.DoubtDancer(auth.curAuthTarget);
        ANetManager.SignUp(auth.GetAcntType(), id, (int)auth.osCode, nickname, view.IsMale ? "m" : "f", view.Skin, code =>
        {
            if (!IsAlive) return;
            if (code != 0)
            {
                accounts.ForgetDancer(auth.curAuthTarget);
                btnSignUp.IsInteractable = true;
                return;
            }
            CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(
                FirebaseEventTracking.Event.SignUp, (FirebaseEventTracking.Parameter.SignUpMethod, auth.curAuthTarget));
            SeenStories.ForgetAll();
            // Resets the saved agreement to 0, so that TryResume returns false for the next new
            // player and the terms are asked again.
            LauncherUIProvision.Forget();
            // The player exists from here on. If anything fails now, the launcher signs them in.
            PlayerInfo.Instance.SetRequestPlayerInfo(() => CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, this.Stay));
        }, view.Look);
    }
}
