using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The plaza: a street in several stretches, with other players, a vendor and a boss. Each visit builds it anew.</summary>
public sealed class StarSquareManager : SceneMarker<StarSquareManager>, IUpdated
{
    /// <summary>Where the player enters a stretch on the way forwards.</summary>
    private const float Entrance = -12;

    /// <summary>Where the player enters a stretch on the way back.</summary>
    private const float BackEntrance = 92;

    /// <summary>How far from a game character the player is put.</summary>
    private const float TalkingDistance = 5;

    /// <summary>How long a stretch takes to darken, and the next one to light up.</summary>
    private const float FadeSeconds = 0.29f;

    /// <summary>The time between two comments of other players while the player stays near them.</summary>
    private const double CommentPauseSeconds = 18;

    private static readonly (float From, float To)[] commentZones = [(10, 20), (40, 50)];

    private readonly double[] nextComments = new double[commentZones.Length];
    private List<SStreet> streetPlayers_ = [];

    /// <summary>Who stands on each stretch, as the server told when the player last came to one.</summary>
    private List<List<SOtherInfo>> people = [];

    /// <summary>The end of the day on which the server told who is on the street; 0 before that.</summary>
    private long dayEnd;

    private List<SOtherDetail> detailInfo_ = [];
    private StreetScenery scenery = null!;

    public StreetEye eye { get; private set; } = null!;

    public StarSquareFollowCam followCam { get; private set; } = null!;

    public StarSquarePlayerAvatar playerAvatar { get; private set; } = null!;

    public StarSquareOtherManager otherMgr { get; private set; } = null!;

    public StarSquareTouchControl touchControl { get; private set; } = null!;

    public StarSquareNpcFactory npcFactory { get; } = new();

    /// <summary>Whether the plaza is ready to be walked.</summary>
    public bool isLoadComplete { get; private set; }

    /// <summary>False while the player moves to another stretch.</summary>
    public bool isSetSectionComplete { get; private set; } = true;

    public int starSquareSection { get; private set; }

    public int SectionCount => streetPlayers_.Count;

    public bool isNextSection => starSquareSection < SectionCount - 1 && isSetSectionComplete;

    public bool isPreviousSection => starSquareSection > 0 && isSetSectionComplete;

    /// <summary>Whether a window is open that the player has to leave before walking on.</summary>
    public bool isWindowOpen => CommonUIInstance.instance.help.Object.IsShown || StarSquareMainUI.instance is { isWindowOpen: true };

    /// <summary>Whether somebody on the street may still give a heart today.</summary>
    public bool HasHearts => ANetManager.Instance.unixTimeStamp >= dayEnd || people.Exists(static stretch => stretch.Exists(static other => other.hReq == 1));

    /// <summary>Which of the sceneries a stretch has.</summary>
    public static int SceneryOf(int section) => section % StreetScenery.Count;

    /// <summary>Prepares the plaza of a scene that has just been loaded. The callback runs when it can be seen.</summary>
    public static void SetAvatarWorld(Action _callback)
    {
        if (instance is { } street) street.Start(street.Enter(_callback));
        else _callback();
    }

    /// <summary>The comment of a player on this stretch; empty if there is none.</summary>
    public string GetOtherUserComment(long _sn) => detailInfo_.Find(other => other.sn == _sn)?.detail.comment ?? "";

    public void BlockTouches()
    {
        isSetSectionComplete = false;
        CommonUIInstance.instance.SetTouchBlocking(true);
    }

    /// <summary>Moves to the next or the previous stretch, and ends when it can be seen.</summary>
    public IEnumerator<Wait> NextSection(bool _is_next) => Change(starSquareSection + (_is_next ? 1 : -1), _is_next ? Entrance : BackEntrance);

    /// <summary>Takes the player to a game character, unless they are moving to another stretch.</summary>
    public void MoveTo(StarSquareNpc _npc)
    {
        if (!isSetSectionComplete || touchControl.isSectionMoving) return;
        Start(Change(_npc.Section, _npc.X - TalkingDistance));
    }

    /// <summary>Called when a new day begins: everybody can be asked for a heart again.</summary>
    public void BeginDay()
    {
        if (dayEnd == 0) return;
        foreach (var other in people.SelectMany(static stretch => stretch)) other.hReq = 1;
        dayEnd = ANetManager.Instance.dayEnd;
        StarSquareMainUI.instance!.ShowPanels(otherMgr.Avatars);
    }

    public void Update()
    {
        if (!isLoadComplete || !isSetSectionComplete) return;
        otherMgr.MakeRoom(playerAvatar.avatarState == EStarSquareAvatarState.Run ? null : playerAvatar.X);
        for (var i = 0; i < commentZones.Length; i++)
        {
            if (playerAvatar.X < commentZones[i].From || playerAvatar.X > commentZones[i].To || World.Clock.RealTime < nextComments[i]) continue;
            nextComments[i] = World.Clock.RealTime + CommentPauseSeconds;
            otherMgr.ShowRandomComment(i == 0);
        }
    }

    protected override void OnAttach()
    {
        eye = Object.Add<StreetEye>();
        followCam = Object.Add(new StarSquareFollowCam(eye));
        scenery = new SceneObject("Scenery").Add(new StreetScenery(eye));
        playerAvatar = new SceneObject("Player").Add<StarSquarePlayerAvatar>();
        otherMgr = new SceneObject("Others").Add(new StarSquareOtherManager(eye));
        touchControl = Object.Add(new StarSquareTouchControl(this, playerAvatar, eye));
    }

    private static void Fade(bool isDark, Action then) => CommonUIInstance.instance.SetFadeInOut(isDark, then, FadeSeconds);

    private IEnumerator<Wait> Enter(Action callback)
    {
        var (isStreetKnown, isGaugeKnown) = (false, false);
        ANetManager.GetStreetPlayers(answer =>
        {
            streetPlayers_ = answer?.street is { Count: > 0 } street ? street : [new SStreet()];
            // All players are fetched at once, so that it is known who has hearts left.
            OtherInfo.instance.RequestPreloadOtherInfos([.. streetPlayers_.SelectMany(StarSquareOtherManager.InOrder)], false, () =>
            {
                people = [.. streetPlayers_.Select((_, section) => Standing(section))];
                // An empty street means that the answer is missing. Then people may still have hearts.
                dayEnd = people.Exists(static stretch => stretch.Count > 0) ? ANetManager.Instance.dayEnd : 0;
                isStreetKnown = true;
            });
        });
        StarSquareMainUI.instance!.hearts.SetHeartInfo(() => isGaugeKnown = true);
        playerAvatar.SetPlayerAvatar();
        yield return Wait.Until(() => isStreetKnown && isGaugeKnown);
        yield return Wait.For(Place(0));
        followCam.Target = playerAvatar.Object;
        isLoadComplete = true;
        StarSquareMainUI.instance.ShowBars(true);
        StarSquareMainUI.instance.SetNpcs();
        callback();
        WelcomeOnce();
    }

    /// <summary>Opens the help on the first visit.</summary>
    private void WelcomeOnce()
    {
        var (store, key) = (World.Single<LocalStore>(), GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareFirstEnter));
        if (store.GetInt(key) != 0) return;
        store.Set(key, 1);
        CommonUIInstance.instance.help.Set(EHelpTabType.StarSquare);
    }

    private IEnumerator<Wait> Change(int section, float x)
    {
        BlockTouches();
        StarSquareMainUI.instance!.ShowBars(false);
        // A game character may have music of their own, which ends when the player leaves their stretch.
        if (section != starSquareSection && SoundManager.instance.currBgmType != ESOUND_BGM.Main) SoundManager.PlayBGM(ESOUND_BGM.Main);
        var isDark = false;
        Fade(true, () => isDark = true);
        yield return Wait.Until(() => isDark);
        playerAvatar.X = x;
        eye.X = x;
        yield return Wait.For(Place(section));
        Fade(false, () =>
        {
            isSetSectionComplete = true;
            CommonUIInstance.instance.SetTouchBlocking(false);
            StarSquareMainUI.instance?.ShowBars(true);
        });
    }

    /// <summary>Shows a stretch and who is there, and ends when nothing pops up any more where the player looks.</summary>
    private IEnumerator<Wait> Place(int section)
    {
        starSquareSection = section;
        var type = SceneryOf(section);
        var isBuilt = false;
        var isPeopled = false;
        scenery.Show(type, () => isBuilt = true);
        OtherInfo.instance.RequestPreloadOtherInfos([.. StarSquareOtherManager.InOrder(streetPlayers_[section])], false, () =>
        {
            people[section] = Standing(section);
            isPeopled = true;
        });
        ListenTo(streetPlayers_[section]);
        npcFactory.CreateNpc(section);
        yield return Wait.Until(() => isBuilt && isPeopled);
        otherMgr.SetStreetAvatar(people[section], type);
        StarSquareMainUI.instance!.ShowPanels(otherMgr.Avatars);
        var isComplete = false;
        CommonUIInstance.instance.WhenComplete(() => isComplete = true);
        yield return Wait.Until(() => isComplete);
    }

    /// <summary>The players who stand on a stretch: as many as have a place there. Those of whom the server sent no record are left out.</summary>
    private List<SOtherInfo> Standing(int section) =>
    [
        .. StarSquareOtherManager.InOrder(streetPlayers_[section]).Where(OtherInfo.instance.IsOtherInfoContain)
            .Take(StreetSpots.Of(SceneryOf(section)).Count).Select(OtherInfo.instance.GetDirectOtherInfo),
    ];

    private void ListenTo(SStreet street)
    {
        detailInfo_ = [];
        long[] sns = [.. street.friends, .. street.recommend, .. street.contest, .. street.ranker];
        var section = starSquareSection;
        if (sns.Length > 0)
        {
            NetHelper.GetOtherDetailInfo([.. sns.Distinct()], details =>
            {
                if (section == starSquareSection) detailInfo_ = details ?? [];
            });
        }
    }
}
