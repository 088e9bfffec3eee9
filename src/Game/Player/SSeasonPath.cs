namespace GameLib;

/// <summary>The season's ladders of missions. Without a server nothing becomes of their progress.</summary>
public sealed class SSeasonPath
{
    public void AddBattlePathBombMissionInit() { }

    public void AddBattlePathBombMission(EMissionType _type, int _count) { }

    public void SendBattlePathBombMission() { }
}
