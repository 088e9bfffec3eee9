using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The season of the master challenge.</summary>
public sealed class SMasterChallenge
{
    /// <summary>The number by which the server knows the season.</summary>
    public int bundle { get; set; }

    /// <summary>The stars of the whole season.</summary>
    public int currSeasonMasterStar { get; set; }

    /// <summary>The season's stages by their numbers.</summary>
    public Dictionary<int, SMasterStage> stageDic_ { get; } = [];

    /// <summary>The number of the stage that was chosen last.</summary>
    public int currChallengeStaegId { get; set; }

    /// <summary>The best stars of the last cleared stage before that clear.</summary>
    public int currStagePreviousStar { get; private set; }

    /// <summary>When the season ends.</summary>
    public long expireAt { get; private set; }

    public bool HasEnded => expireAt > 0 && expireAt <= ANetManager.Instance.unixTimeStamp;

    /// <summary>Fetches the season.</summary>
    public void SetMasterChallenge(Action? _callback) => ANetManager.GetMasterChallengeInfo(answer =>
    {
        if (answer == null) return;
        bundle = answer.mlBundle;
        expireAt = answer.expireAt;
        currSeasonMasterStar = answer.seasonMlp;
        stageDic_.Clear();
        foreach (var stage in answer.mlStages) stageDic_[stage.mlsNo] = stage;
        _callback?.Invoke();
    });

    public void Initialized()
    {
        bundle = currSeasonMasterStar = currChallengeStaegId = currStagePreviousStar = 0;
        expireAt = 0;
        stageDic_.Clear();
    }

    /// <summary>How many stars the player has won in the season's stages.</summary>
    public int currMasterStarCount => stageDic_.Values.Sum(static stage => stage.star);

    public int currMasterStarMaxCount => stageDic_.Count * 3;

    public int masterChallengeStageCount => stageDic_.Count;

    public static string GetTitle(EChallengeRule _rule) => _rule switch
    {
        EChallengeRule.NoSquare => Title("NO_SQUARE"),
        EChallengeRule.NoCross => Title("NO_CROSS"),
        EChallengeRule.NoFiveMatch => Title("NO_FIVE_MATCH"),
        EChallengeRule.NoRainbow => Title("NO_RAINBOW"),
        EChallengeRule.NoPerfSkill => Title("NO_PERF_SKILL"),
        EChallengeRule.HalfScore => Title("NO_HALF_SCORE"),
        _ => "",
    };

    public bool GetMasterChallengeStageInfo(int _mls_no, out SMasterStage _stage) => stageDic_.TryGetValue(_mls_no, out _stage);

    public void AddSeasonMasterStar(int _count) => currSeasonMasterStar += _count;

    /// <summary>Takes over how the chosen stage was cleared. Its best stars and its best score stay.</summary>
    public void RefreshStageInfo(int _star, int _score)
    {
        var isHeld = stageDic_.TryGetValue(currChallengeStaegId, out var stage);
        currStagePreviousStar = stage.star;
        if (!isHeld) return;
        currSeasonMasterStar += Math.Max(0, _star - stage.star);
        stage.star = Math.Max(stage.star, _star);
        stage.score = Math.Max(stage.score, _score);
        stageDic_[currChallengeStaegId] = stage;
    }

    private static string Title(string rule) => LanguageDataTable.GetSystemLanguage("SYS_TEXT_MASTER_CHALLENGE_TITLE_" + rule);
}
