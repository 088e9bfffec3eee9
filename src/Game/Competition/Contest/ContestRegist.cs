/*
 * Puts together an entry for one contest and submits it. Set takes the contest, restores the
 * outfit kept for it and picks the first pose. The wardrobe, the pose buttons and the comment
 * field then change avatarInfo, motionID_ and the text, and ShowMissing decides from clothes and
 * comment whether the entry may be sent. Particip checks once more and asks, and Enter registers,
 * fetches the rounds and leads on to the vote screen.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Competition;

/// <summary>Where an entry is put together: an outfit, a pose, and in a contest of ideal types a word to the voters.</summary>
public sealed class ContestRegist(MainUIContest main, MainUIWardrobe wardrobe) : MenuScreen
{
    private DancerView avatar = null!;
    private Label txtTitle = null!, txtDescription = null!, txtLimitTime = null!, txtMissing = null!, txtDress = null!;
    private Image dressLight = null!;
    private ContestPrize prize = null!;
    private TextField txtComments = null!;
    private ContestNeeds needs = null!;
    private ContestPoses poses = null!;
    private ContestMotionViewer motionViewer = null!;
    private SAvatarInfo avatarInfo;
    /// <summary>
    /// Held apart from avatarInfo, which the wardrobe replaces as a whole; Dress writes the motion
    /// back into it.
    /// </summary>
    private int motionID_;

    public SContestInfo mInfo { get; private set; } = new();

    public Button btnParticip { get; private set; } = null!;

    private static SContest Contests => ContentInfo.Instance.contest;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private bool IsStyle => mInfo.aType == SContest.Style;

    public void Set(SContestInfo info)
    {
        mInfo = info;
        var row = ContestDataTable.Find(info.aId);
        txtTitle.Text = row.title.Length > 0 ? LanguageDataTable.GetUILanguage(row.title) : "";
        txtDescription.Text = row.explain.Length > 0 ? LanguageDataTable.GetUILanguage(row.explain) : "";
        prize.Set(row);
        txtLimitTime.CountDownTo(info.toTs, null, TimeLeft.In("SYS_TEXT_CONTEST_LIMIT_TIME"));
        txtComments.Text = "";
        txtComments.Shown(!IsStyle);
        // Among ideal types the poses end at 230 + 134 = 364, above the comment field at 386. A
        // style contest hides that field, so they can sit lower and end at 398.
        poses.Along(Edge.Top, 134, new Margins(28, IsStyle ? 264 : 230, 20, 0));

        var own = PlayerInfo.Instance.avatar.GetAvatarInfo();
        // Garments that the player doesn't own are dropped from the kept outfit. The fields named
        // in the next line come from the player's present avatar, the rest from that outfit.
        var last = WardrobeManager.FilterOutNotOwnParts(ContestOutfits.Of(info));
        avatarInfo = last with { nick = own.nick, sex = own.sex, grade = own.grade, exp = own.exp, fp = own.fp, k = own.k };
        Contests.contestSelectMotion = SelectAvatarMotion;
        // Still uses the motion of the contest before, if there was one. poses.Set then chooses
        // the first pose, which arrives in Pose and replaces it.
        Dress();
        poses.Set(IsStyle);
        Ready();
    }

    protected override void Build()
    {
        AddHeader("menu_contest");
        // Any farther to the left, the avatar would seem to stand beside the catwalk.
        Content.AddImage("glow").Untouchable().At(Anchor.Left, 30, 0).Size(640, 700).Tint(Colour.Parse("#FF8AD0")).Opacity(0.35f);
        avatar = Content.AddPart(new DancerView()).Along(Edge.Left, 520, new Margins(104, 0, 0, 150)).Named("StyleAvatarSpace");
        txtDress = Content.AddImage("panel_notice").Untouchable().At(Anchor.BottomLeft, 145, 100).Size(410, 58)
            .AddLabel("", Styles.Heading with { Size = 24 }).Fill(new Margins(26, 2, 26, 5)).Say("contest_dress_first");
        txtDress.MinSize = 14;
        var dress = Content.AddPrimary("contest_dress").At(Anchor.BottomLeft, 220, 14).Size(260, 74).Named("BtnWardrobe").OnTap(GoWardrobe, rest: 30);
        dressLight = dress.AddImage("lesson_light").Untouchable().Fill(-12);
        dressLight.Opacity(0.35f).FadeTo(1, 0.5f).Ease(Ease.InOutSine).PingPong();

        var panel = Content.AddImage("panel_card").Fill(new Margins(560, 0, 30, 16)).Named("TutorialStyleRegitPivot").SlidesIn(700, 0);
        txtTitle = panel.AddLabel("", Styles.Gold with { Size = 32 }, Anchor.Left).Along(Edge.Top, 44, new Margins(30, 16, 240, 0));
        txtLimitTime = panel.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Right).At(Anchor.TopRight, -26, -22).Size(230, 34);
        txtDescription = panel.AddLabel("", Styles.Body with { Size = 21 }, Anchor.Left).Along(Edge.Top, 34, new Margins(30, 60, 300, 0));
        prize = panel.AddPart(new ContestPrize()).At(Anchor.TopRight, -18, -58).Pivot(1, 1).Scale(0.72f);
        txtTitle.MinSize = 16;
        txtLimitTime.MinSize = 11;
        txtDescription.MinSize = 13;

        needs = panel.AddPart(new ContestNeeds()).Along(Edge.Top, 100, new Margins(30, 112, 30, 0));
        // The viewer is made further down, so the lambda reads the field at the tap and not here,
        // where it is still null.
        poses = panel.AddPart(new ContestPoses { Chosen = Pose, OpenOwn = () => motionViewer.Open() });

        txtComments = panel.AddTextField(LanguageDataTable.GetUILanguage("contest_comment")).Along(Edge.Top, 58, new Margins(28, 386, 28, 0)).OnEnd(Comment);
        txtComments.Limit = FNetProtocol.ContestEnter.LongestComment;
        txtComments.Changes.Subscribe(ShowMissing);
        txtMissing = panel.AddLabel("", Styles.Gold with { Size = 21 }).Along(Edge.Bottom, 34, new Margins(20, 0, 20, 114));
        txtMissing.MinSize = 13;
        btnParticip = panel.AddPrimary("contest_enter").At(Anchor.Bottom, 0, 22).Size(320, 88).Named("btnContestRegist").OnTap(Particip);
        motionViewer = this.AddPart(new ContestMotionViewer()).Fill().Hidden().Named("EmotionViewer");
    }

    // By default, a screen opens as soon as its scene is there. This one opens when the player has chosen a contest.
    protected override void OnStart() { }

    protected override void Leave()
    {
        // Without this, a motion chosen after leaving would still reach this screen.
        Contests.contestSelectMotion = null;
        Ui.SetFadeInOut(true, () => main.GoHome(true));
    }

    /// <summary>
    /// Runs whenever avatarInfo has been replaced: it shows the outfit, puts the chosen motion back
    /// into it and checks what is missing.
    /// </summary>
    private void Dress()
    {
        avatar.Show<ContestController>(avatarInfo);
        Pose(motionID_);
        ShowMissing(txtComments.Text);
    }

    /// <summary>
    /// Sets the hint, the light and the button from one check. Clothes come before the comment: an
    /// entry of ideal types with no jacket and a blank comment gets a hint that names the jacket
    /// alone, and the button stays off until both are there.
    /// </summary>
    private void ShowMissing(string comment)
    {
        // Clothes that everybody wears from the start don't count, though the dancer looks dressed.
        var missing = needs.Set(IsStyle, avatarInfo);
        var isSilent = !IsStyle && comment.Trim().Length == 0;
        txtMissing.Text = missing.Count > 0 ? LanguageDataTable.GetUILanguage("contest_missing").With(string.Join(", ", missing))
            : isSilent ? LanguageDataTable.GetUILanguage("contest_comment") : "";
        var isDressed = missing.Count == 0;
        txtDress.Box.Parent!.Shown(!isDressed);
        dressLight.Shown(!isDressed);
        btnParticip.IsInteractable = isDressed && !isSilent;
        btnParticip.Label!.Say(isDressed ? "contest_enter" : "contest_enter_undressed");
    }

    /// <summary>
    /// A blank comment is replaced by the default one when editing ends, and Dress then checks the
    /// entry with that text.
    /// </summary>
    private void Comment(string text)
    {
        if (text.Trim().Length == 0) txtComments.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_IDEAL_CONTEST_DEFAULT_COMMENT");
        Dress();
    }

    /// <summary>Chooses one of the player's own motions instead of the poses.</summary>
    private void SelectAvatarMotion(SAvatarMotion motion)
    {
        poses.ChooseOwn(motion);
        motionViewer.Close();
    }

    /// <summary>
    /// Stores the motion twice, in the outfit that will be sent and in the field that outlives a
    /// change of outfit.
    /// </summary>
    private void Pose(int motion)
    {
        avatarInfo.v = motionID_ = motion;
        avatar.Pose(avatarInfo);
    }

    /// <summary>
    /// Both screens change places while the picture is faded out. The wardrobe starts from the
    /// present outfit, and its last callback brings this screen back and checks the entry again.
    /// </summary>
    private void GoWardrobe() => Ui.SetFadeInOut(true, () =>
    {
        main.Hidden();
        wardrobe.avatar.clothesSave = (_, replace, saved) =>
        {
            // Each save updates this screen's copy and the one on the machine, so both hold the
            // same outfit.
            ContestOutfits.Keep(mInfo, avatarInfo = replace);
            saved(true);
        };
        wardrobe.Set(IsStyle ? EWARDROBE_TYPE.STYLE : EWARDROBE_TYPE.IDEAL, avatarInfo, () =>
        {
            main.Shown(true);
            Dress();
            Ready();
            Ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.Contest);
        });
    });

    private void Particip()
    {
        // A rented garment may have ended since it was put on.
        avatarInfo = WardrobeManager.FilterOutNotOwnParts(avatarInfo);
        Dress();
        // Dress has just set the button anew. If a garment was filtered out and its slot is empty
        // now, the button is off and the question isn't asked.
        if (!btnParticip.IsInteractable) return;
        Ui.popup.SetPopup(
            LanguageDataTable.GetSystemLanguage(IsStyle ? "SYS_POPUP_STYLE_CONTEST_SUBMISSIONS_QUETION" : "SYS_POPUP_IDEAL_TYPE_CONTEST_SUBNISSIONS_QUETION"),
            () => Ui.popup.CloseWindow(Enter), Ui.popup.CloseWindow);
    }

    /// <summary>
    /// Registers first and asks for the rounds after that has succeeded. The comment goes out empty
    /// in a style contest, where its field is hidden. Without rounds there is nothing to judge, so
    /// the player goes back to the list.
    /// </summary>
    private void Enter() => Contests.ContestRegist(mInfo.aNum, IsStyle ? "" : txtComments.Text, avatarInfo, () => Contests.GetContestPlayer(mInfo.aNum, rounds =>
    {
        if (!IsAlive) return;
        if (rounds == null)
        {
            Leave();
            return;
        }
        // Rejects invitations from here on, before the vote screen has opened and set the same
        // flag itself.
        UIGameRoomInvitation.isInvitationAutoReject = true;
        Ui.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_CONTEST_SUBNISSIONS_COMPLETE"));
        main.vote.Set(mInfo.aType, mInfo.aNum, rounds);
    }));
}
