namespace GameLib;

/// <summary>The season of the master challenge.</summary>
public sealed class SMasterChallenge
{
    /// <summary>Names the season to the server.</summary>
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

    /// <summary>Fetches the season.</summary>
    public void SetMasterChallenge(Action? _callback) => ANetManager.GetMasterChallengeInfo(answer =>
    {
        if (answer == null) return;
        (bundle, expireAt, currSeasonMasterStar) = (answer.mlBundle, answer.expireAt, answer.seasonMlp);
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

    /// <summary>Takes over how the chosen stage was cleared. Stars are never lost; the score is always the last one.</summary>
    public void RefreshStageInfo(int _star, int _score)
    {
        var isHeld = stageDic_.TryGetValue(currChallengeStaegId, out var stage);
        currStagePreviousStar = stage.star;
        if (!isHeld) return;
        currSeasonMasterStar += Math.Max(0, _star - stage.star);
        stage.star = Math.Max(stage.star, _star);
        stage.score = _score;
        stageDic_[currChallengeStaegId] = stage;
    }
}
