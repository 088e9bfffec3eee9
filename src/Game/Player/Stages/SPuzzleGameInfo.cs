namespace GameLib;

/// <summary>The play that is being started or run. The player's progress is in SPuzzleGameInfo.Progress.</summary>
public sealed partial class SPuzzleGameInfo
{
    public struct SNormalGameInfo
    {
        public int stage;
        public bool easyMode;
    }

    public struct SLicenseGameInfo
    {
        /// <summary>The grade that is being tested.</summary>
        public int target;

        public int phase;
        public int stage;

        /// <summary>Whether the last clear raised the grade.</summary>
        public bool isUpgraded;

        /// <summary>The stage that the last clear reported.</summary>
        public int clearStage;

        /// <summary>Whether the last play was cleared.</summary>
        public bool isClear;
    }

    public struct SEventGameInfo
    {
        public int evNo;
    }

    public struct SWorldBossGameInfo
    {
        public int stage;
    }

    public struct SMasterChallenge
    {
        public int stage;
        public EChallengeRule stageRule;
    }

    private int selectSkillIdx_;

    /// <summary>Each kind of play fills its own record; starting another kind empties it.</summary>
    public SNormalGameInfo normal;

    public SLicenseGameInfo license;
    public SEventGameInfo evt;
    public SWorldBossGameInfo worldBoss;
    public SMasterChallenge masterChallenge;

    /// <summary>Who takes part in a battle beside the player, friends first.</summary>
    public IReadOnlyList<long> companions { get; set; } = [];

    /// <summary>The kind of the present or last play.</summary>
    public EPuzzlePlayType gameType { get; set; } = EPuzzlePlayType.Normal;

    /// <summary>Whether the play has cost a heart, which a win gives back.</summary>
    public bool hasPaidHeart { get; set; }

    /// <summary>The server's key of the play. It must not show up in any log.</summary>
    public string beginKey { get; set; } = "";

    /// <summary>The chosen performance skill; without a choice the first one of the player's grade.</summary>
    public int skillIdx
    {
        get => selectSkillIdx_ == 0 ? PerfSkillDataTable.GetInitPerfomanceSkill() : selectSkillIdx_;
        set => selectSkillIdx_ = value;
    }

    /// <summary>Forgets the records that a kind of play has no use for.</summary>
    public void GameInfoInit(EPuzzlePlayType _exception)
    {
        if (!Enum.IsDefined(_exception)) return;
        if (_exception != EPuzzlePlayType.Normal) normal = default;
        if (_exception != EPuzzlePlayType.License) license = default;
        if (_exception != EPuzzlePlayType.Event) evt = default;
        if (_exception != EPuzzlePlayType.WorldBoss) worldBoss = default;
        if (_exception != EPuzzlePlayType.MasterChallenge) masterChallenge = default;
    }

    /// <summary>What the player's grade brings to a play; false when there is no such grade.</summary>
    public bool TryGetCurrGradeInfo(out SGradeUpgrade _grade)
    {
        _grade = GradeDataTable.GetUserGradeUpInfo(PlayerInfo.Instance.avatar.GetGrade());
        return !_grade.Equals(default(SGradeUpgrade));
    }

    /// <summary>For the next player to sign in.</summary>
    public void Initialized()
    {
        chapterInfoContainer = [];
        gameType = EPuzzlePlayType.Normal;
        selectSkillIdx_ = 0;
        normal = default;
        license = default;
    }
}
