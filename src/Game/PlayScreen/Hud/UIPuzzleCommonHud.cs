using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// Everything around the board. To its left are the stage's name and the score, above the dancer; to its right the moves or time left, the
/// mission and the items. Each play shows only what it needs.
/// </summary>
public sealed partial class UIPuzzleCommonHud : UiPart, ILateUpdated
{
    private UiBox titlePlate = null!;
    private Label stageLocText = null!;
    private UIPuzzleMoveGame moveGame = null!;
    private UIPuzzleScoreHud scoreHud = null!;
    private UIPuzzleBlockHud blockMissionHud = null!;
    private UIPuzzleBattleHud battleHud = null!;
    private Image notusePerfSkill = null!;
    private UIPuzzleSkillHud skillHud = null!;
    private SkillAnnouncement skillPannel = null!;

    public UIPuzzleTimeGame timeGame { get; private set; } = null!;

    public UIPuzzleFxHud fxHud { get; private set; } = null!;

    /// <summary>Raised when counters have moved.</summary>
    public event Action? Placed;

    /// <summary>Where the middle of the board belongs.</summary>
    public UiBox boardCenterPos { get; private set; } = null!;

    /// <summary>The column in which the player's avatar dances.</summary>
    public UiBox dancerPlace { get; private set; } = null!;

    public UIPuzzleItemHud puzzleItemHud { get; private set; } = null!;

    /// <summary>The narrow room above the board.</summary>
    public UiBox chatPlace { get; private set; } = null!;

    /// <summary>The room for the buttons that leave the play and open the settings.</summary>
    public UiBox buttonPlace { get; private set; } = null!;

    private static PlayKind Kind => PlayerInfo.Instance.puzzle.kind;

    public void Init() => PzlBoardManager.instance.defaultBoardCenterPos = Vector3.Zero;

    /// <summary>Prepares for the play whose level has just been loaded.</summary>
    public void UpdateHud()
    {
        puzzleItemHud.Shown(true);
        MsnBlockFactory.instance.Object.IsShown = true;
        ShowTitle();
        ShowCounter();
        ShowMission();
        ShowSkill();
        skillPannel.Set(PlayerInfo.Instance.avatar.GetAvatarInfo(), PuzzleRival.Record);
    }

    /// <summary>Adds the standings of a play against other players or a boss, in place of the score.</summary>
    public T AddRace<T>(T race) where T : UiPart => head.AddPart(race).At(Anchor.TopLeft, 0, -14);

    /// <summary>The column beside the board where the time stands.</summary>
    public IUi Aside => right;

    public void ShowHud(bool _show) => Object.IsShown = _show;

    public void SetIntro()
    {
        switch (MyPuzzleLevel.instance.missionType)
        {
            case EPuzzleMissionType.BlockRemoval:
                fxHud.NormalIntro();
                break;
            case EPuzzleMissionType.NpcBattle:
                fxHud.CountIntro();
                break;
            default:
                if (Kind.IsUnderAttack) fxHud.CountIntro();
                break;
        }
    }

    public void SetClear()
    {
        var play = PuzzleManager.instance;
        switch (MyPuzzleLevel.instance.missionType)
        {
            case EPuzzleMissionType.BlockRemoval:
                fxHud.NormalClear();
                break;
            case EPuzzleMissionType.NpcBattle when play.curScore.Value < PuzzleDataTable.GetPuzzleLevelInfo(play.levelId.Value).score_3:
                fxHud.BattleClear();
                break;
            case EPuzzleMissionType.NpcBattle:
                fxHud.BattleKoClear();
                break;
        }
    }

    /// <summary>Tells the play where its counters are, for what flies to and from them.</summary>
    public void PlaceSpots()
    {
        moveGame.PlaceSpots();
        skillHud.PlaceSpots();
        if (battleHud.Object.IsShown) battleHud.PlaceSpots();
        else scoreHud.PlaceSpots();
        blockMissionHud.PlaceSpots();
        Placed?.Invoke();
    }

    /// <summary>Announces a skill that goes off.</summary>
    public void PlaySkillFx(bool _is_player_skill)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.npc_attack);
        // Praise would hold the words up until the skill has struck.
        foreach (var praise in (ReadOnlySpan<Shout>)[comboNiceFx, comboAmazingFx, comboWonderfulFx, comboUnbelieveableFx, comboGreatFx, comboPerfectFx]) praise.Hidden();
        announcer.Call(skillPannel, () => skillPannel.Show(_is_player_skill), isWarning: true);
    }

    /// <summary>Clears the screen for the result.</summary>
    public void HUDDisable()
    {
        ExitAll();
        EndPraise();
        titlePlate.Hidden();
        skillHud.Hidden();
        notusePerfSkill.Hidden();
        puzzleItemHud.Hidden();
    }

    protected override void OnWake() => ExitAll();

    protected override void OnStart()
    {
        FollowCombos();
        var play = PuzzleManager.instance;
        play.perfSkillActuator_.OnPerfSkillActivatedAsObservable().Subscribe(this, static (_, hud) => hud.PlaySkillFx(true)).AddTo(this);
        play.npcSkillActuator_.OnNpcSkillActivatedAsObservable().Subscribe(this, static (_, hud) => hud.PlaySkillFx(false)).AddTo(this);
    }

    private void ExitAll()
    {
        moveGame.OnExit();
        timeGame.OnExit();
        scoreHud.OnExit();
        blockMissionHud.OnExit();
        battleHud.OnExit();
    }

    private void ShowTitle()
    {
        var stage = PuzzleManager.instance.levelId.Value;
        var key = stage == PuzzleManager.ShowStage ? null : Kind.Title;
        titlePlate.Shown(key != null);
        if (key != null) stageLocText.Text = LanguageDataTable.GetSystemLanguage(key).With(stage);
    }

    private void ShowCounter()
    {
        var limit = Kind.Limit ?? MyPuzzleLevel.instance.gameMode;
        if (limit == EGameMode.TimeLimit) timeGame.Set();
        else timeGame.OnExit();
        if (limit == EGameMode.MoveLimit) moveGame.Set(PuzzleManager.instance.remainedMoves.Value - MyPuzzleLevel.instance.moves);
        else moveGame.OnExit();
    }

    /// <summary>Shows the skill's button, or a sign if the rules forbid skills. Without a skill, shows neither.</summary>
    private void ShowSkill()
    {
        var play = PuzzleManager.instance;
        var bomb = play.perfSkillActuator_.bombProductID;
        var hasSkill = bomb != EBlockProductID.None;
        var isForbidden = play.challengeRule == EChallengeRule.NoPerfSkill;
        notusePerfSkill.Shown(hasSkill && isForbidden);
        skillHud.Shown(hasSkill && !isForbidden);
        if (skillHud.Object.IsShown) skillHud.Set(PlayerInfo.Instance.puzzle.skillIdx, bomb);
    }

    private void ShowMission()
    {
        scoreHud.OnExit();
        blockMissionHud.OnExit();
        battleHud.OnExit();
        switch (MyPuzzleLevel.instance.missionType)
        {
            case EPuzzleMissionType.NpcBattle:
                battleHud.Set();
                break;
            case EPuzzleMissionType.BlockRemoval:
                scoreHud.Set();
                blockMissionHud.Set();
                break;
            default:
                puzzleItemHud.Shown(Kind.HasItems);
                break;
        }
    }
}
