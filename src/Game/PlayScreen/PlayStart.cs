using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Begins plays with what the player brings along.</summary>
public static class PlayStart
{
    /// <summary>Begins a play of the kind that the player has chosen. A level that can't be read ends in a message.</summary>
    public static void StartGame(this PuzzleManager play, int _stage_id, int _extra_moves) => play.StartPuzzle(_stage_id, _extra_moves);

    public static void StartPuzzle(this PuzzleManager play, int _level_id, int _extra_moves)
    {
        var level = MyPuzzleLevel.instance;
        try
        {
            // Menus load levels, too, so another one may be loaded now.
            if (level.loadedName != MyPuzzleLevel.LevelName(_level_id)) level.LoadStage(_level_id);
        }
        catch (FormatException e)
        {
            AssetBundleHelper.Refuse(ResourcesLoader.TableBundle, e.Message);
            return;
        }
        var scores = PuzzleDataTable.GetPuzzleLevelInfo(_level_id);
        play.Begin(new PlaySetup
        {
            Level = _level_id,
            Rules = PlayerInfo.Instance.puzzle.kind,
            ExtraMoves = _extra_moves,
            Benefits = BenefitsOf(PlayerInfo.Instance),
            Stars = (scores.score_1, scores.score_2, scores.score_3),
            Rival = level.missionType == EPuzzleMissionType.NpcBattle ? NPCDataTable.GetNpcSkill(level.missionValue) : default,
            RedZone = PlayerInfo.Instance.puzzle.kind.LosesCells ? BattleRoyalDataTable.GetRedZone(PuzzleRival.royalStage()) : [],
            Ladder = PlayerInfo.Instance.puzzle.kind.IsVersus ? BattleRoyalDataTable.instance.ladder : new([]),
            Clock = PlayerInfo.Instance.puzzle.kind.LosesCells ? static () => ANetManager.Instance.unixTimeStamp : null,
            AskForItem = AskForItem,
            // Dance time isn't available before the lessons have explained it.
            HasChanceCards = !TutorialManager.isCurrPuzzleStageForceTutorial || PlayerInfo.Instance.puzzle.lastStage > 2,
        });
    }

    internal static PlayBenefits BenefitsOf(PlayerInfo player)
    {
        var grade = player.avatar.GetGrade();
        var moves = player.collection.GetBenefit(ECollectionBenefitType.AddMove);
        return new PlayBenefits
        {
            Moves = player.BenefitPuzzleAddMove() + (int)moves,
            Seconds = player.BenefitPuzzleAddTime() + (int)(moves * PuzzleManager.SecondsPerMove),
            Grade = grade,
            SkillLevel = GradeDataTable.GetUserGradeUpInfo(grade).skillLv,
            GradeScore = grade >= 1 ? GradeDataTable.GetUserGradeUpInfo(grade).incScore : 0,
            HasMasterToken = player.avatar.IsExistMasterToken(),
            CollectionScore = player.collection.GetBenefit(ECollectionBenefitType.AddScore),
            // Only the film of dance time shows this score, and plays against others don't have that film.
            DanceScore = player.puzzle.kind.IsVersus ? 0 : player.avatar.GetDanceAddScore(),
        };
    }

    private static void AskForItem(EPuzzleItemType item, Action<bool> answer) => ANetManager.GameOperator().UseItem(item, isAccepted =>
    {
        if (isAccepted) Possessions.Instance.Book(Receipt.Of(new SObtain(EnumHelper.ConvertPuzzleItemToGameEnum(item), 1)));
        answer(isAccepted);
    });
}
