using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Tutorial;

/// <summary>
/// Plays a story over the present scene, line by line. It ends once: after the last line, when the player skips the rest, or when something
/// in it fails. Then the game goes on behind the closed curtain.
/// </summary>
public sealed class StoryManager(StoryCurtain curtain) : UiPart, IUpdated
{
    public const int FirstStory = 1000;

    private const int SecondStory = 1001;

    /// <summary>How long the story waits for its characters to be dressed.</summary>
    private const float DressingTimeoutSeconds = 6;

    private readonly List<SDialog> dialogues = [];
    private StoryAvatar avatar = null!;
    private StoryTinkerbell tinkerbell = null!;
    private StoryPopup popup = null!;
    private Button btnNext = null!;
    private Gauge progress = null!;
    private Routine telling = null!;
    private bool isOver;

    public static StoryManager? instance => World.Current.Find<StoryManager>();

    public StoryBoard board { get; private set; } = null!;

    public Button btnSkip { get; private set; } = null!;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    /// <summary>Plays the next of the first two stories to a new player who hasn't seen it. Returns false when there is none to be played.</summary>
    public static bool LoadCheck(Action<int> play)
    {
        if (PlayerInfo.Instance.playerLv != 1) return false;
        foreach (var story in (ReadOnlySpan<int>)[FirstStory, SecondStory])
        {
            if (SeenStories.Has(story)) continue;
            play(story);
            return true;
        }
        return false;
    }

    /// <summary>On with the story: the first touch completes a line, the next one leads on.</summary>
    public void Next()
    {
        if (!btnNext.Object.IsShown || tinkerbell.isFadeIn) return;
        if (board.isDialogueSkip) btnNext.Hidden();
        else board.Skip();
    }

    public void Update()
    {
        if (World.Input.WasPressed(Key.Escape) && btnSkip.Object.IsShown && !World.Single<ClosingWindows>().IsAny)
        {
            SoundManager.PlayOneShot(ESOUND_EFFECT.button_Press);
            AskToSkip();
        }
        // A story that breaks off must not keep the player.
        if (!telling.IsRunning && !isOver) OxExit();
    }

    protected override void Build()
    {
        // Between two lines there is nothing else that would keep touches from the scene below.
        this.AddTouchArea().Fill();
        var background = this.AddImage(null, "Background").Untouchable().Fill();
        avatar = this.AddPart(new StoryAvatar()).Fill();
        tinkerbell = this.AddPart(new StoryTinkerbell { imgBackground = background }).Fill();
        board = this.AddPart(new StoryBoard()).Fill();
        btnNext = this.AddButton().Named("btnNext").Fill().Hidden();
        btnNext.IsSpringy = false;
        btnNext.Clicks.ThrottleFirstFrame(5, World.Frames).Subscribe(this, static (_, story) => story.Next());
        btnSkip = this.AddIconButton("fast").Named("btnSkip").At(Anchor.TopRight, -40, -80).Scale(1.5f).Hidden().OnTap(AskToSkip);
        progress = curtain.AddGauge("pink").At(Anchor.Bottom, 0, 90).Size(460, 34).Hidden();
        popup = this.AddPart(new StoryPopup()).Fill().Hidden();
    }

    protected override void OnWake() => World.Register(this);

    protected override void OnStart()
    {
        // The chat beside a result would lie over the words.
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Close();
        telling = Start(Tell(Root.currStoryID));
    }

    protected override void OnDestroy() => World.Unregister(this);

    private IEnumerator<Wait> Tell(int story)
    {
        // A story counts as seen as soon as it begins.
        World.Single<LocalStore>().Set(SeenStories.KeyOf(story), 1);
        dialogues.AddRange(DialogDataTable.GetDialogues(story) ?? []);
        yield return Wait.For(curtain.Close());
        ShowPlay(false);
        tinkerbell.SetBackground(dialogues.Find(static row => row.bg.Length > 1).bg);
        avatar.AvatarPreloading(dialogues.Where(static row => !IsSilent(row)).Select(static row => row.avatarIndex).Distinct());
        for (var end = World.Clock.RealTime + DressingTimeoutSeconds; avatar.Progress < 1 && World.Clock.RealTime < end;)
        {
            progress.Shown(true).Share = avatar.Progress;
            yield return Wait.Frame;
        }
        progress.Hidden();
        if (dialogues is [{ dialogue: (int)EStoryFadeType.FadeOut }, ..]) tinkerbell.BeginBlack();
        yield return Wait.For(curtain.Open());
        yield return Wait.For(tinkerbell.BarEnter());
        CommonUIInstance.instance.SetTouchBlocking(false);
        btnSkip.Shown(true);
        for (var count = 1; Row(count) is { dialogueID: not 0 } row; count++) yield return Wait.For(IsSilent(row) ? Change(row) : Speak(row));
    }

    /// <summary>Shows or hides the play behind the story, whose dancers would be drawn for nothing.</summary>
    private static void ShowPlay(bool isShown)
    {
        if (Root.sceneType == ESCENE_TYPE.INGAME && World.Current.Find<PuzzleWorld>() is { } play) play.Object.IsShown = isShown;
    }

    private SDialog Row(int count) => dialogues.Find(row => row.count == count);

    private static bool IsSilent(in SDialog row) => Enum.IsDefined((EStoryFadeType)row.dialogue);

    private IEnumerator<Wait> Change(SDialog row)
    {
        board.PannelExit();
        if ((EStoryFadeType)row.dialogue == EStoryFadeType.ZoomOut) return tinkerbell.SetZoomOut();
        avatar.AvatarAllExit();
        var isDetail = (EStoryFadeType)row.dialogue == EStoryFadeType.FadeOut && Row(row.count + 1).dialogue == (int)EStoryFadeType.ZoomOut;
        return tinkerbell.SetFade((EStoryFadeType)row.dialogue, row.narration == 0 ? "" : DialogDataTable.GetDialogueLanguage(row.narration), row.bg, isDetail);
    }

    private IEnumerator<Wait> Speak(SDialog row)
    {
        if (tinkerbell.isFadeIn) yield return Wait.For(tinkerbell.SetFadeInOut(false));
        yield return Wait.For(avatar.Set((EStoryState)row.inDirection, row.avatarIndex, row.motion, row.emoticon, row.face));
        var nick = PlayerInfo.Instance.avatar.GetNickname();
        var speaker = row.avatarIndex == 0 ? nick : NPCDataTable.GetNpcAvatarNick(row.avatarIndex);
        // A player's name may look like a tag, and must not become one.
        var place = avatar.Find(row.avatarIndex)?.Place ?? EStoryDirection.ERROR;
        yield return Wait.For(board.MakeWay(place));
        board.Set(place, speaker, DialogDataTable.GetDialogueLanguage(row.dialogue).With(nick.Replace('<', '‹')));
        btnNext.Shown(true);
        yield return Wait.Until(() => !btnNext.Object.IsShown);
    }

    private void AskToSkip()
    {
        // The first story is skipped without a question: nothing is missed yet, and everybody wants to play.
        if (Root.currStoryID == FirstStory) OxExit();
        else if (popup.Object.IsShown) popup.OnExit();
        else popup.Set(OxExit);
    }

    private void OxExit()
    {
        if (isOver) return;
        isOver = true;
        telling.Stop();
        Start(End());
    }

    private IEnumerator<Wait> End()
    {
        btnSkip.Hidden();
        btnNext.Hidden();
        yield return Wait.For(curtain.Close());
        foreach (var part in (ReadOnlySpan<IUi>)[tinkerbell.imgBackground, avatar, board, tinkerbell, popup]) part.Box.Hidden();
        ShowPlay(true);
        Root.storyEnd?.Invoke();
        yield return Wait.RealSeconds(0.3f);
        yield return Wait.For(curtain.Open());
        Root.UnloadScene("Story");
    }
}
