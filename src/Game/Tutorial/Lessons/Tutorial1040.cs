using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Packs;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>Opens the first packs for free, and leads with the new clothes into the first contest.</summary>
public sealed class Tutorial1040 : TutorialStep
{
    private const int ContestLines = 6, SaveLine = 13, PoseLines = 14;

    /// <summary>The guide's words at the question whether to save, which covers all else that a lesson shows.</summary>
    private TutorialNPCTalk? advice;

    /// <summary>Whether the wardrobe has been explained. From then on the player knows the way.</summary>
    private bool isExplained;

    public override int tutorialID => 1040;

    private static bool HasDone(ETutorialNumbering number) => Player.tutorial.isProceeded(number);

    protected override IEnumerator<Wait> Step()
    {
        if (!HasDone(ETutorialNumbering.StylePackFreeOpen)) yield return Wait.For(OpenPacks());
        if (!MenuGate.Contest.IsOpen || HasDone(ETutorialNumbering.ContestRegist)) yield break;
        // A player who has quit right after entering a contest needs no more lesson.
        if (ContentInfo.Instance.contest.entryContestCount_ > 0)
        {
            Save(ETutorialNumbering.ContestRegist);
            yield break;
        }
        count = ContestLines;
        yield return Wait.For(Enter());
        yield return Wait.For(Dress());
        yield return Wait.For(Register());
    }

    /// <summary>Counts the lesson as done even if the player left for want of clothes, since they have read the explanation.</summary>
    protected override void Left()
    {
        if (isExplained) Save(ETutorialNumbering.ContestRegist);
    }

    protected override void Release()
    {
        TutorialManager.isSupportPackTutorialProgress = false;
        advice?.Object.Destroy();
    }

    private IEnumerator<Wait> OpenPacks()
    {
        TutorialManager.isSupportPackTutorialProgress = true;
        if (CanvasMain.instance?.loadSceneName != "SupportPack")
        {
            // Whoever goes to the contests first is led back: the clothes for them come out of the packs.
            yield return Wait.For(Touch(static () => ButtonOf(TutorialPlaces.Find("Back")), isNeedless: static () => TutorialPlaces.Find("SUPPORT_PACK") != null));
            count = 0;
            yield return Wait.For(ButtonTouchAndTalk("SUPPORT_PACK", around: "SUPPORT_PACK"));
        }
        count = 1;
        if (!HasDone(ETutorialNumbering.SupportPackFreeOpen))
        {
            yield return Wait.For(AreaHoleAndTalk("LeftTabScroll"));
            yield return Wait.For(Open("btnOneOpen"));
        }
        count = 3;
        yield return Wait.For(Touch(EventPack));
        yield return Wait.For(Open("btnElevenOpen"));
        yield return Wait.For(ButtonTouchAndTalk("btnSupportPackExit"));
        TutorialManager.isSupportPackTutorialProgress = false;
    }

    private IEnumerator<Wait> Open(string button)
    {
        var offer = TutorialPlaces.Find(button)?.GetAbove<PackButton>();
        offer?.Gift = LanguageDataTable.GetSystemLanguage(button == "btnOneOpen" ? "SYS_TEXT_GACHA_ONE_FREE" : "SYS_TEXT_GACHA_TEN_FREE");
        yield return Wait.For(ButtonTouchAndTalk(button, around: "RightPanel"));
        offer?.Gift = null;
        yield return Free(static () => TutorialPlaces.Find("IndividualOpen") != null);
        yield return Free(static () => TutorialPlaces.Find("IndividualOpen") == null);
    }

    private static Button? EventPack()
    {
        var tabs = new List<ItemSupportPackTab>();
        TutorialPlaces.Find("LeftTabScroll")?.GetAllBelow(tabs);
        return tabs.Find(static tab => tab.packID >= (int)EPresentType.EVENT_PACK_01 && tab.Object.IsVisible)?.btnSelect;
    }

    private IEnumerator<Wait> Enter()
    {
        yield return Wait.Until(static () => TutorialPlaces.Find("BtnGameStart") != null || IsAtContests());
        yield return Wait.For(Touch(static () => TutorialPlaces.Find("town_contest")?.Get<Button>(), isNeedless: IsAtContests));
        yield return Wait.For(AreaHoleAndTalk("ContestScrollView"));
        yield return Wait.For(AreaHoleAndTalk("Off_State"));
        yield return Wait.For(ButtonTouchAndTalk("TutorialVoteBtnsPivot", around: nameof(ItemContest)));
        yield return Wait.For(AreaHoleAndTalk("TutorialStyleRegitPivot"));
    }

    private static bool IsAtContests() => TutorialPlaces.Find("ContestScrollView") != null;

    private IEnumerator<Wait> Dress()
    {
        yield return Wait.For(ButtonTouchAndTalk("BtnWardrobe"));
        yield return Wait.For(AreaHoleAndTalk("TutorialPartsPivot"));
        isExplained = true;
        // The player dresses freely, and may have to go back for what is missing.
        Start(Advise());
        yield return Seen("EmotionBt");
        if (TutorialPlaces.Find("btnContestRegist")?.Get<Button>() is { IsInteractable: false }) TutorialGuide.PlayTutorial<Tutorial1041>();
        yield return Seen("btnContestRegist");
        count = PoseLines;
        yield return Wait.For(ButtonTouchAndTalk("EmotionBt"));
        yield return Free(static () => TutorialPlaces.Find("EmotionViewer") == null);
    }

    private static bool IsAskedToSave() =>
        Ui.popup is { IsOpen: true } question && question.text.StartsWith(LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_CHANGED_SAVE_QUETION"), StringComparison.Ordinal);

    /// <summary>Gives advice whenever the player is asked whether to save, until the lesson ends.</summary>
    private IEnumerator<Wait> Advise()
    {
        while (true)
        {
            yield return Wait.Until(IsAskedToSave);
            var panel = Ui.popup.Object.GetBelow<MessagePanel>()!.Box;
            advice = Ui.popup.AddPart(new TutorialNPCTalk());
            advice.Set(tutorials[SaveLine], new Rect(panel.Offset - panel.Size / 2, panel.Size), Ui.popup.Box.Area);
            yield return Wait.Until(static () => !IsAskedToSave());
            advice.Object.Destroy();
        }
    }

    private IEnumerator<Wait> Register()
    {
        yield return Wait.For(ButtonTouchAndTalk("btnContestRegist"));
        yield return Free(static () => TutorialPlaces.Find("TutorialStyleRegitPivot") == null);
        Save(ETutorialNumbering.ContestRegist);
        // A player who has decided not to register doesn't come to the vote.
        if (ContentInfo.Instance.contest.entryContestCount_ == 0) yield break;
        yield return Seen("TutorialParticipantPivot");
        yield return Wait.For(AreaHoleAndTalk("TutorialParticipantPivot"));
        yield return Wait.For(AreaHoleAndTalk("TutorialVoteBtnsPivot"));
        yield return Seen("btnViewEndContest");
        yield return Wait.For(AreaHoleAndTalk("btnViewEndContest"));
    }
}
