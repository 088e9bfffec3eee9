/*
 * Holds the table that turns a play type into the record of its rules and looks. An entry names
 * only what differs from the defaults of the init properties: Event sets its fee to EventTicket,
 * while Normal says nothing and so costs a Heart. Callers go through Of and share the same
 * instances.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

public partial record PlayKind
{
    /// <summary>
    /// Must stay above the table: static fields are initialized in textual order, so below it both
    /// PvP entries would be null.
    /// </summary>
    private static readonly PlayKind duel = new(PlayRules.Duel);

    private static readonly Dictionary<EPuzzlePlayType, PlayKind> all = new()
    {
        [EPuzzlePlayType.Normal] = new()
        {
            IsOnMap = true,
            Title = "SYS_TEXT_STAGE_EN",
            Stars = EStarKind.Normal,
            LeaveQuestion = EPuzzlePopupType.Exit,
        },
        [EPuzzlePlayType.License] = new()
        {
            HasDanceTime = false,
            World = EPuzzleWorldType.License,
            IsRewarded = false,
            CanRestart = false,
            Consolation = "puzzle_over_exam_again",
            LeaveQuestion = EPuzzlePopupType.ExitLicense,
        },
        [EPuzzlePlayType.Event] = new()
        {
            Title = "SYS_TEXT_EVENT_TOWN",
            IsScored = true,
            Fee = EMonetaryViewType.EventTicket,
            LeaveQuestion = EPuzzlePopupType.ExitEvent,
        },
        [EPuzzlePlayType.WorldBoss] = new()
        {
            IsUnderAttack = true,
            CanRestart = false,
            World = EPuzzleWorldType.StarSquare,
            BattleCall = "SYS_POPUP_BATTLE_START_WORLD_BOSS",
            WayOut = ESCENE_TYPE.STREET,
        },
        [EPuzzlePlayType.MasterChallenge] = new()
        {
            Title = "SYS_TEXT_MASTER_CHALLENGE",
            World = EPuzzleWorldType.MasterChallenge,
            Stars = EStarKind.Master,
            LeaveQuestion = EPuzzlePopupType.Exit,
        },
        [EPuzzlePlayType.PvP1_1] = duel,
        [EPuzzlePlayType.PvP3_3] = duel,
        [EPuzzlePlayType.BattleRoyal] = new(PlayRules.BattleRoyal)
        {
            IsOnBattlePath = true,
            BattleCall = "SYS_POPUP_BATTLE_START_BATTLE_ROYAL",
            Music = ESOUND_BGM.BattleRoyal,
        },
    };

    /// <summary>
    /// Throws KeyNotFoundException for a type without an entry, so a new play type needs its record
    /// in the table before it is looked up.
    /// </summary>
    public static PlayKind Of(EPuzzlePlayType type) => all[type];
}
