using System.Diagnostics.CodeAnalysis;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>When cells of a battle's board are removed, and what each level of power is worth.</summary>
public sealed class BattleRoyalDataTable : DataTable<BattleRoyalDataTable>, IDataTable<BattleRoyalDataTable>
{
    private Dictionary<int, SBattleRoyalLockUnit[]> tableBattleRoyalUnitDic = [];

    /// <summary>The levels of power and what each is worth.</summary>
    public PowerLadder ladder { get; private set; } = new([]);

    public List<SBattleRoyalLock> tableBattleRoyal = [];
    public List<SBattleRoyalPowerLv> tableBattleRoyalPowerLevel = [];

    public static BattleRoyalDataTable? Load() => ResourcesLoader.LoadTable<BattleRoyalDataTable>("battle_royal");

    /// <summary>The cells that a stage's board loses at the given second.</summary>
    public static bool TryBattleRoyalBoardLock(int _stage, int _time, [NotNullWhen(true)] out Cell[]? _cells)
    {
        _cells = GetBattleRoyalLockInfo(_stage)?.FirstOrDefault(row => row.lockTime == _time).lockPos;
        return _cells != null;
    }

    /// <summary>The cells that a stage's board loses, by the second at which they are removed.</summary>
    public static Dictionary<int, Cell[]> GetRedZone(int _stage) => RedZone.Of(instance.tableBattleRoyal, _stage);

    public static SBattleRoyalLockUnit[]? GetBattleRoyalLockInfo(int _stage) => instance.tableBattleRoyalUnitDic.GetValueOrDefault(_stage);

    /// <summary>The highest level that a gauge has reached.</summary>
    public static SBattleRoyalPowerLv GetPowerLvInfoFromGauge(int _gauge) => instance.ladder.At(_gauge);

    public static int GetPowerLvFromGauge(int _gauge) => instance.ladder.At(_gauge).level;

    public static int GetPowerGaugeFromLv(int _level) => instance.ladder[_level].gauge;

    public static int GetAddBlockCountFromPowerLv(int _level) => instance.ladder[_level].needBlock;

    public static int GetAddSkillBlockCountFromPowerLv(int _level) => instance.ladder[_level].addSkillBlock;

    protected override void Index()
    {
        ladder = new PowerLadder(tableBattleRoyalPowerLevel);
        tableBattleRoyalUnitDic = tableBattleRoyal.GroupBy(static row => row.stage).ToDictionary(
            static stage => stage.Key,
            static stage => stage.Select(static row => new SBattleRoyalLockUnit(row.lockTime, RedZone.Cells(row.lockPos))).ToArray());
    }
}
