using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Runs plays without a server, with made-up answers.</summary>
public sealed class OfflineGameOperator : IGameOperator
{
    private const int StartDen = 3000;
    private const int StartItems = 2;
    private const int ContinueMoves = 5;

    /// <summary>The seconds that <see cref="GameContinue"/> gives in a play against time.</summary>
    private const int ContinueSeconds = 30;

    /// <summary>The prices of items in rubies, used when no server has sent any.</summary>
    private static readonly (int Quantity, int Price)[] itemPrices = [(1, 10), (3, 28), (5, 45), (10, 80)];

    /// <summary>The most stars and the highest score of each stage.</summary>
    private readonly Dictionary<int, (int Stars, int Score)> records = [];

    public static OfflineGameOperator instance => World.Current.Single<OfflineGameOperator>();

    /// <summary>The stage that is played next.</summary>
    public int initialStageId { get; set; } = 1;

    /// <summary>Whether the next stage is the same again.</summary>
    public bool repeatStage { get; set; }

    /// <summary>Moves on top, to try a stage out.</summary>
    public int extraMoves { get; set; }

    public int initialPlayerGrade { get; set; } = 1;

    public SAvatarInfo initialAvatar { get; set; } = new() { nick = "에디터 캐릭터", sex = "m", k = 2 };

    public int initialPlayerExp { get; set; }

    public int initialPerfSkillIndex { get; set; }

    /// <summary>Whether the player has a skill, from the second stage on.</summary>
    public bool usePerfSkill { get; set; } = true;

    private static int AddedByContinue => MyPuzzleLevel.instance.gameMode == EGameMode.MoveLimit ? ContinueMoves : ContinueSeconds;

    public void PlayGame()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(initialAvatar);
        player.avatar.SetExp(initialPlayerExp);
        player.avatar.SetGrade(initialPlayerGrade);
        if (initialPerfSkillIndex != 0) player.puzzle.skillIdx = initialPerfSkillIndex;
        Possessions.Instance.Take(player.monetary with { d = StartDen, gItems = [StartItems, StartItems, StartItems] });
        PriceItems();
        var play = PuzzleManager.instance;
        (play.additionalMove, play.additionalTime) = (5, 15);
        play.perfSkillActuator_.SetPerfSkill(usePerfSkill && initialStageId > 1 ? PerfSkillDataTable.GetPerfomanceSkillInfo(player.puzzle.skillIdx) : default);
        play.StartGame(initialStageId, extraMoves + (player.puzzle.TryGetCurrGradeInfo(out var grade) ? grade.addMoves : 0));
    }

    public void GameClear(GameClearCallback? callback)
    {
        const int exp = 10, extraExp = 5;
        // Without a server the experience must be added here.
        initialPlayerExp += exp + extraExp;
        PlayerInfo.Instance.avatar.SetExp(initialPlayerExp);
        var result = ClearedPlay.OfPlay();
        var stage = PuzzleManager.instance.levelId.Value;
        var (stars, score) = records.GetValueOrDefault(stage);
        records[stage] = (Math.Max(stars, result.Stars), Math.Max(score, result.Score));
        callback?.Invoke(result with { StarsBefore = stars, ScoreBefore = score, Exp = exp, ExtraExp = extraExp, Den = 11, ExtraDen = 12 });
    }

    public void GameNext(Action? callback)
    {
        if (!repeatStage) initialStageId++;
        callback?.Invoke();
    }

    /// <summary>Without a server, continuing is free.</summary>
    public void GameFail(GameFailCallback? callback) => callback?.Invoke(0, 0, AddedByContinue, 0, null);

    public void GameAbandon(Action? callback) => callback?.Invoke();

    public void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) =>
        callback?.Invoke(AddedByContinue, null);

    public void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) => callback?.Invoke(true);

    private static void PriceItems()
    {
        foreach (var item in Enum.GetValues<EPuzzleItemType>())
        {
            var kind = EnumHelper.ConvertPuzzleItemToGameEnum(item);
            foreach (var (quantity, price) in itemPrices)
            {
                if (GamePriceInfo.GetCurrency(kind, quantity) == EPresentType.NONE)
                    GamePriceInfo.SetPriceInfo(kind, quantity, EPresentType.RUBY, price);
            }
        }
    }
}
