using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The requirements and rewards of each license grade.</summary>
public sealed class GradeDataTable : DataTable<GradeDataTable>, IDataTable<GradeDataTable>
{
    private Dictionary<int, SGradeUpgrade> tableGradeUpgradeDic_ = [];

    public List<SGradeUpgrade> tableGradeUpgrade = [];

    public static GradeDataTable? Load() => ResourcesLoader.LoadTable<GradeDataTable>("grade");

    public static SGradeUpgrade GetUserGradeUpInfo(int _grade_idx) => instance.tableGradeUpgradeDic_.GetValueOrDefault(_grade_idx);

    /// <summary>Whether the player meets the requirements of the next grade; false at the highest.</summary>
    public static bool TryCurrUpgradePossible()
    {
        var player = PlayerInfo.Instance;
        return instance.tableGradeUpgradeDic_.TryGetValue(player.avatar.GetGrade() + 1, out var next)
            && player.playerLv >= next.needLv && player.puzzle.lastClearStage >= next.needStage && player.playerFashionLv >= next.needFLv;
    }

    protected override void Index() => tableGradeUpgradeDic_ = tableGradeUpgrade.By(static row => row.index);
}
