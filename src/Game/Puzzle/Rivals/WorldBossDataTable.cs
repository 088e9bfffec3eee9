namespace GameLib;

/// <summary>The bosses that all players fight together: who they are, what they say, and what they leave behind.</summary>
public sealed class WorldBossDataTable : DataTable<WorldBossDataTable>, IDataTable<WorldBossDataTable>
{
    private const string DIALOG_LANGUAGE_KEY = "street_boss_dialog_{0:0000}_00", TALK_LANGUAGE_KEY = "street_boss_talk_{0:0000}_{1:00}", REWARD_LANGUAGE_KEY = "street_boss_reward_{0:0000}_{1:00}";

    private const int Talks = 2;

    /// <summary>Up to these shares of the players, in percent, go the grades; the last one is for all others.</summary>
    private static readonly int[] shares = [10, 20, 30, 50, 80];

    public List<SWorldBossInfo> tableWorldBossInfo = [];
    public List<SWorldBossReward> tableWorldBossReward = [];

    public static WorldBossDataTable? Load() => ResourcesLoader.LoadTable<WorldBossDataTable>("worldboss");

    public static SWorldBossInfo GetWorldBossInfo(int _boss_id) => instance.tableWorldBossInfo.Find(row => row.bossId == _boss_id);

    public static SAvatarInfo GetWorldBossAvatarInfo(int _boss_id) =>
        GetWorldBossInfo(_boss_id).avatarId is not 0 and var avatar ? NPCDataTable.GetNpcAvatarInfo(avatar) : default;

    public static EWorldBossGradeType ConvertPercentageToGradeType(float _percent) =>
        Array.FindIndex(shares, share => _percent <= share) is >= 0 and var grade ? (EWorldBossGradeType)grade : EWorldBossGradeType.Bad;

    /// <summary>What a grade gets.</summary>
    public static SObtain[] GetWorldBossGradeReward(int _boss_id, EWorldBossGradeType _grade)
    {
        var row = instance.tableWorldBossReward.Find(row => row.bossId == _boss_id);
        var text = _grade switch
        {
            EWorldBossGradeType.Legend => row.rewardS,
            EWorldBossGradeType.SuperMaster => row.rewardA,
            EWorldBossGradeType.Master => row.rewardB,
            EWorldBossGradeType.Average => row.rewardC,
            EWorldBossGradeType.Novice => row.rewardD,
            _ => row.rewardE,
        };
        return string.IsNullOrEmpty(text) ? [] : [.. text.Split(',').Select(static pair => pair.Split(':')).Select(static pair => new SObtain(int.Parse(pair[0]), int.Parse(pair[1]), 0))];
    }

    /// <summary>How somebody greets the player at first.</summary>
    public static string GetDialogLanguage(int _avatar_id) => LanguageDataTable.GetUILanguage(DIALOG_LANGUAGE_KEY.With(_avatar_id));

    /// <summary>What they say on the street.</summary>
    public static string GetTalkLaungauge(int _avatar_id) => LanguageDataTable.GetUILanguage(TALK_LANGUAGE_KEY.With(_avatar_id, World.Current.LooksRandom.Next(Talks)));

    /// <summary>What they say to who has reached a grade.</summary>
    public static string GetRewardLanguage(int _avatar_id, EWorldBossGradeType _grade) => LanguageDataTable.GetUILanguage(REWARD_LANGUAGE_KEY.With(_avatar_id, (int)_grade + 1));
}
