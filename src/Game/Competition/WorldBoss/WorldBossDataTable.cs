/*
 * Holds three lists of rows about world bosses, loaded from one resource and searched by boss id,
 * and turns them into what a fight needs: stage, avatar, attack figures, rewards and text keys. A
 * row with bossId 0 counts as no boss, and the lookups built on it fall back to an empty or fixed
 * result. Attack figures are drawn at random between a row's limits, so each call may give another
 * one.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The bosses that all players fight together: who they are, how they attack, and what standing against them brings.</summary>
public sealed class WorldBossDataTable : DataTable<WorldBossDataTable>, IDataTable<WorldBossDataTable>
{
    /// <summary>
    /// The formats pad with zeros: avatar 12 and talk 1 give street_boss_talk_0012_01.
    /// </summary>
    public const string DIALOG_LANGUAGE_KEY = "street_boss_dialog_{0:000#}_00";
    public const string TALK_LANGUAGE_KEY = "street_boss_talk_{0:000#}_{1:0#}";
    public const string REWARD_LANGUAGE_KEY = "street_boss_reward_{0:000#}_{1:0#}";

    /// <summary>
    /// Talks is the exclusive limit of the draw in GetTalkLaungauge, so the keys end in 00 or 01,
    /// and both texts have to exist for an avatar that talks.
    /// </summary>
    private const int UnknownStage = 500000, Talks = 2;

    public List<SWorldBossInfo> tableWorldBossInfo = [];
    public List<SWorldBossIngameInfo> tableWorldBossIngameInfo = [];
    public List<SWorldBossReward> tableWorldBossReward = [];

    public static WorldBossDataTable? Load() => ResourcesLoader.LoadTable<WorldBossDataTable>("worldboss");

    public static SWorldBossInfo GetWorldBossInfo(int _boss_id) => instance.tableWorldBossInfo.Find(row => row.bossId == _boss_id);

    public static SWorldBossIngameInfo GetWorldBossIngameInfo(int _boss_id) => instance.tableWorldBossIngameInfo.Find(row => row.bossId == _boss_id);

    public static SWorldBossReward GetWorldBossReward(int _boss_id) => instance.tableWorldBossReward.Find(row => row.bossId == _boss_id);

    /// <summary>
    /// A caller that needs the same time twice has to keep it, since the next call draws again.
    /// </summary>
    public static int GetWorldBossAttackTime(int _boss_id)
    {
        var row = GetWorldBossIngameInfo(_boss_id);
        return Draw(row.attackTimeMin, row.attackTimeMax);
    }

    public static int GetWorldBossAttackValue(int _boss_id)
    {
        var row = GetWorldBossIngameInfo(_boss_id);
        return Draw(row.attackValueMin, row.attackValueMax);
    }

    public static int GetWorldBossPerfSkillTime(int _boss_id)
    {
        var row = GetWorldBossIngameInfo(_boss_id);
        return Draw(row.perforTimeMin, row.perforTimeMax);
    }

    /// <summary>Nothing for an unknown boss or grade.</summary>
    public static SObtain[] GetWorldBossGradeReward(int _boss_id, EWorldBossGradeType _grade)
    {
        var row = GetWorldBossReward(_boss_id);
        var text = _grade switch
        {
            EWorldBossGradeType.Legend => row.rewardS,
            EWorldBossGradeType.SuperMaster => row.rewardA,
            EWorldBossGradeType.Master => row.rewardB,
            EWorldBossGradeType.Average => row.rewardC,
            EWorldBossGradeType.Novice => row.rewardD,
            EWorldBossGradeType.Bad => row.rewardE,
            _ => null,
        };
        // The text "3:50,0:9,7,4:x" gives two entries: kind 3 with count 50, and kind 4 with count
        // 0. Kind 0 and the part without a colon are dropped, while an unreadable count only
        // becomes 0.
        return row.bossId == 0 || text == null ? [] : ConvertStringToObtainArray(text);
    }

    /// <summary>Pairs that make no sense are left out.</summary>
    public static SObtain[] ConvertStringToObtainArray(string _text) =>
    [
        .. from pair in _text.Split(',')
           let numbers = pair.Split(':')
           where numbers.Length == 2
           let kind = int.TryParse(numbers[0], CultureInfo.InvariantCulture, out var code) ? code : 0
           let count = int.TryParse(numbers[1], CultureInfo.InvariantCulture, out var value) ? value : 0
           where kind != 0
           select new SObtain(kind, count),
    ];

    public static int GetWorldBossStage(int _boss_id) => GetWorldBossInfo(_boss_id) is { bossId: not 0 } row ? row.stage : UnknownStage;

    /// <summary>
    /// An avatarId of 0 gives an empty avatar without a search among the NPCs.
    /// </summary>
    public static SAvatarInfo GetWorldBossAvatarInfo(int _boss_id) =>
        GetWorldBossInfo(_boss_id).avatarId is not 0 and var avatar ? NPCDataTable.GetNpcAvatarInfo(avatar) : default;

    public static string GetDialogLanguage(int _avatar_id) => LanguageDataTable.GetUILanguage(DIALOG_LANGUAGE_KEY.With(_avatar_id));

    public static string GetTalkLaungauge(int _avatar_id) => LanguageDataTable.GetUILanguage(TALK_LANGUAGE_KEY.With(_avatar_id, World.Current.LooksRandom.Next(Talks)));

    public static string GetRewardLanguage(int _avatar_id, EWorldBossGradeType _grade) =>
        LanguageDataTable.GetUILanguage(REWARD_LANGUAGE_KEY.With(_avatar_id, ConvertGradeTypeToIndex(_grade)));

    /// <summary>The number of a grade in the keys of texts, where grades count from 1.</summary>
    public static int ConvertGradeTypeToIndex(EWorldBossGradeType _grade) => Enum.IsDefined(_grade) ? (int)_grade + 1 : (int)EWorldBossGradeType.Bad + 1;

    /// <summary>
    /// Undoes ConvertGradeTypeToIndex: index 3 stands for the grade with the value 2. An index
    /// without a grade becomes Bad.
    /// </summary>
    public static EWorldBossGradeType ConvertIndexToGradeType(int _index) =>
        Enum.IsDefined((EWorldBossGradeType)(_index - 1)) ? (EWorldBossGradeType)(_index - 1) : EWorldBossGradeType.Bad;

    public static EWorldBossGradeType ConvertPercentageToGradeType(float _percent) => SWorldBossReward.GradeOf(_percent);

    /// <summary>
    /// Both limits can be drawn: Next leaves out its upper bound, hence the 1 on top. Limits 3 and
    /// 5 give 3, 4 or 5. If the upper limit lies below the lower one, as with 5 and 3, the result
    /// is the lower one, 5, where Next would otherwise throw.
    /// </summary>
    private static int Draw(int from, int to) => World.Current.Random.Next(from, Math.Max(from, to) + 1);
}
