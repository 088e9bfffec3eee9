using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The avatar that dances on the stage during a puzzle and reacts to the play.</summary>
public class PuzzleAvatar : Component
{
    /// <summary>Turned half towards the board.</summary>
    private const float Facing = 152;

    protected static readonly Vector3 OutOfSight = new(0, 10_000, 0);

    /// <summary>How high names stand above the ground. They are at the feet, since counters begin where heads end.</summary>
    private const float NameHeight = 0.05f;

    /// <summary>The greatest width of a name, since the leftmost dancer stands near the window's edge.</summary>
    private const float NameWidth = 170;

    /// <summary>With this many moves left or fewer, the avatar shows concern.</summary>
    private const int FewMoves = 5;

    /// <summary>The shortest time between two small reactions.</summary>
    private const float AnswerPauseSeconds = 5;

    /// <summary>The shortest combo for which the avatar hops or claps. If it answered shorter ones, hardly any dance would reach its end.</summary>
    private const int PraisedCombo = 3;

    private const int LongCombo = 3;

    /// <summary>How far hair reaches above the bone at which its effects are shown, in metres.</summary>
    private const float HairHeight = 0.18f;

    private double lastAnswer = -AnswerPauseSeconds;
    private SceneObject resultFx = null!, comboFx = null!;
    private SceneObject? skillFx;

    public MAvatar? avatar_ { get; protected set; }

    public MainController? avatarController_ { get; protected set; }

    /// <summary>The top of the avatar's hair; null while the avatar is still being dressed.</summary>
    public Vector3? Top => avatar_ is { IsAlive: true } && avatar_.GetAvatarBone("Fx_Hair") is { } hair ? hair.Position + new Vector3(0, HairHeight, 0) : null;

    /// <summary>Whether a play that ends without stars is won all the same.</summary>
    public virtual bool IsWonAtEnd => false;

    /// <summary>How near the camera begins, as a share of its distance in the play.</summary>
    public virtual float IntroDistance => 0.52f;

    /// <inheritdoc cref="StageCamera.KeepsFeet"/>
    public virtual bool KeepsFeet => false;

    /// <summary>How near the camera comes for the result, as a share of its distance in the play.</summary>
    public virtual float ResultDistance => 0.84f;

    /// <summary>Whether the player can get more moves when they are used up, so that the avatar begs for them.</summary>
    protected virtual bool Begs => true;

    /// <summary>Makes the player's own avatar and lets it dance.</summary>
    public virtual void CreatePuzzleAvatar() => Create<PuzzleAvatarController>(PlayerInfo.Instance.avatar.GetAvatarInfo());

    public virtual void PlayResultMotions()
    {
        avatarController_?.PlayOnceAnim("Result");
        resultFx.IsShown = true;
    }

    public virtual void PlayRestart()
    {
        resultFx.IsShown = false;
        (avatarController_ as PuzzleAvatarController)?.LearnSkill();
        avatarController_?.PlayOnceAnim("Restart");
        PlayMotion();
    }

    public virtual void PlayMotion() => avatarController_?.PlayOnceAnim();

    public void PlayPerfSkillMotion()
    {
        avatarController_?.PlayOnceAnim("PerfSkill");
        Spark(ref skillFx, avatar_, "#FF8FD0");
    }

    /// <summary>Shows that the rival strikes.</summary>
    public virtual void PlayOtherBlow() { }

    /// <summary>Shows that the rival's skill goes off.</summary>
    public virtual void PlayOtherSkillFx() { }

    public virtual void PlayOtherKoMotion() { }

    /// <summary>Hides the avatar while something else is shown in its place, or brings it back.</summary>
    public virtual void AvatarTrickActive(bool _is_enable, bool _is_player_avatar_including)
    {
        if (avatar_ != null) avatar_.Object.LocalPosition = _is_enable ? Vector3.Zero : OutOfSight;
    }

    public virtual void PlayerAvatarEnter() { }

    public virtual void PlayerAvatarExit() { }

    public virtual void ShareVictory() { }

    public virtual void PlayPlayerDanceTimeFx() { }

    public virtual void StopPlayerDanceTimeFx() { }

    public virtual void PlayOtherDanceTimeFx() { }

    public virtual void StopOtherDanceTimeFx() { }

    public virtual void SetOtherDead(long _sn) { }

    public virtual SceneObject[]? GetTimelineAvatars() => null;

    public virtual void SetBattleRoyalResultMotion(int _type)
    {
        if (avatar_ == null) return;
        avatar_.animator["BattleResult"] = _type;
        avatarController_?.PlayOnceAnim("Place");
    }

    public virtual void OnExit()
    {
        avatar_?.Object.Destroy();
        Object.Destroy();
    }

    /// <summary>Makes the avatar that dances for the player.</summary>
    protected T Create<T>(in SAvatarInfo record) where T : PuzzleAvatarController, new()
    {
        (avatar_, var controller) = Make<T>(record, Vector3.Zero);
        avatarController_ = controller;
        PlayMotion();
        return controller;
    }

    protected static (MAvatar Avatar, T Controller) Make<T>(in SAvatarInfo record, Vector3 place) where T : PuzzleAvatarController, new()
    {
        var avatar = MAvatar.CreateAvatarAsync(record, "AVATAR", BundlePriority.Timed, null);
        avatar.isRootMotionFixed = false;
        (avatar.Object.LocalPosition, avatar.Object.LocalTurn) = (place, MAvatar.Turned(Facing));
        avatar.Object.Add<AvatarShadow>();
        var controller = avatar.Object.Add<T>();
        controller.Set();
        return (avatar, controller);
    }

    /// <param name="avatar">The avatar that gets the name.</param>
    /// <param name="record">Its record, which has the name.</param>
    /// <param name="scale">How large the name is on the stage.</param>
    /// <param name="least">The smallest size of the letters; a longer name is cut.</param>
    protected static GAvatarGradeUI AddName(MAvatar avatar, in SAvatarInfo record, float scale, float least)
    {
        var plate = avatar.Object.Add<GAvatarGradeUI>();
        plate.CreateAvatarGradeUI(record, NameHeight, scale, 0, null);
        plate.grade!.target = avatar.Object;
        plate.grade.Limit(NameWidth, least);
        plate.Show(false, false, false);
        return plate;
    }

    /// <summary>Lets sparks fly once from a dancer.</summary>
    protected static void Spark(ref SceneObject? sparks, MAvatar? dancer, string colour)
    {
        if (dancer == null) return;
        sparks ??= AvatarGlitter.OfSkill(dancer.Object, Colour.Parse(colour));
        sparks.IsShown = false;
        sparks.IsShown = true;
    }

    protected override void OnWake()
    {
        Object.Add(new DrawGroup { Layers = PuzzleLayers.Place });
        resultFx = AvatarGlitter.OfResult(Object);
        comboFx = AvatarGlitter.OfCombo(Object);
        (resultFx.LocalPosition, comboFx.LocalPosition) = (new Vector3(0, 2, 0), new Vector3(0, 0.8f, -0.3f));
        resultFx.IsShown = comboFx.IsShown = false;
    }

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        play.state.Subscribe(this, static (state, dancer) => dancer.Feel(state)).AddTo(this);
        play.comboCnt.Where(static combo => combo == 0).Subscribe(this, static (_, dancer) => dancer.ShowCombo()).AddTo(this);
        play.danceRecord.cool.Where(count => count > 0 && play.lastComboCnt >= PraisedCombo)
            .Subscribe(this, static (count, dancer) => dancer.Answer(count % 2 == 0 ? "Clap" : "Hop", isSmall: true)).AddTo(this);
        Observable.Merge(play.danceRecord.great, play.danceRecord.perfect).Where(static count => count > 0)
            .Subscribe(this, static (_, dancer) => dancer.Answer("Leap", isSmall: false)).AddTo(this);
        // Whoever goes on after a lost play gets as many, and is glad of them.
        play.remainedMoves.Where(moves => moves == FewMoves && play.gameMode == EGameMode.MoveLimit && play.accumUsedMoves.Value > 0 && play.state.CurrentValue != EPuzzleState.Continue)
            .Subscribe(this, static (_, dancer) => dancer.Answer("Worry", isSmall: false)).AddTo(this);
    }

    private void Feel(EPuzzleState state)
    {
        switch (state)
        {
            case EPuzzleState.Idle: PlayMotion(); break;
            case EPuzzleState.Clear: avatarController_?.PlayOnceAnim("Triumph"); break;
            case EPuzzleState.GameOver when Begs: avatarController_?.PlayOnceAnim("Plead"); break;
            case EPuzzleState.Continue: PlayRestart(); break;
        }
        if (state != EPuzzleState.Result) resultFx.IsShown = false;
    }

    private void Answer(string how, bool isSmall)
    {
        if (avatarController_ is not PuzzleAvatarController { IsDancing: true } dancer || isSmall && World.Clock.Time < lastAnswer + AnswerPauseSeconds) return;
        lastAnswer = World.Clock.Time;
        dancer.PlayOnceAnim(how);
    }

    private void ShowCombo()
    {
        if (PuzzleManager.instance.lastComboCnt <= LongCombo) return;
        comboFx.IsShown = false;
        comboFx.IsShown = true;
    }
}
