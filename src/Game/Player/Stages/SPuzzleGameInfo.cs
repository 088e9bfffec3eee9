using GameLib.Wire;

namespace GameLib.Player;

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
        /// <summary>The grade that the exam is for.</summary>
        public int target;

        public int phase;
        public int stage;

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

        /// <summary>The challenge's number within the season, by which players know it.</summary>
        public int number;
    }

    private int selectSkillIdx_;

    /// <summary>The record of a normal play, cleared when another kind of play starts.</summary>
    public SNormalGameInfo normal;

    public SLicenseGameInfo license;
    public SEventGameInfo evt;
    public SWorldBossGameInfo worldBoss;
    public SMasterChallenge masterChallenge;

    /// <summary>The other players of a battle, friends first.</summary>
    public IReadOnlyList<long> companions { get; set; } = [];

    /// <summary>The kind of the present or last play.</summary>
    public EPuzzlePlayType gameType { get; set; } = EPuzzlePlayType.Normal;

    /// <summary>Whether the play has cost a heart, which is returned after a win.</summary>
    public bool hasPaidHeart { get; set; }

    /// <summary>The server's key of the play. It must not be logged.</summary>
    public string beginKey { get; set; } = "";

    /// <summary>The chosen performance skill, or the first one of the player's grade.</summary>
    public int skillIdx
    {
        get => selectSkillIdx_ == 0 ? PerfSkillDataTable.GetInitPerfomanceSkill() : selectSkillIdx_;
        set => selectSkillIdx_ = value;
    }

    /// <summary>Clears the records of all other kinds of play.</summary>
    public void GameInfoInit(EPuzzlePlayType _exception)
    {
        if (!Enum.IsDefined(_exception)) return;
        if (_exception != EPuzzlePlayType.Normal) normal = default;
        if (_exception != EPuzzlePlayType.License) license = default;
        if (_exception != EPuzzlePlayType.Event) evt = default;
        if (_exception != EPuzzlePlayType.WorldBoss) worldBoss = default;
        if (_exception != EPuzzlePlayType.MasterChallenge) masterChallenge = default;
    }

    /// <summary>The record of the player's grade; false when there is none.</summary>
    public bool TryGetCurrGradeInfo(out SGradeUpgrade _grade)
    {
        _grade = GradeDataTable.GetUserGradeUpInfo(PlayerInfo.Instance.avatar.GetGrade());
        return !_grade.Equals(default(SGradeUpgrade));
    }
}
