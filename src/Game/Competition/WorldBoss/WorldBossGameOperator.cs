using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Talks to the server for a fight against the world boss. It isn't told when the player leaves a fight.</summary>
public sealed class WorldBossGameOperator : OnlineGameOperator
{
    public static WorldBossGameOperator instance => World.Current.Single<WorldBossGameOperator>();

    protected override FReq? WinReport => WorldBossRequests.ClearRequest(Score);

    private static SWorldBoss Boss => ContentInfo.Instance.worldBoss;

    public override void PlayGame()
    {
        ChooseSkill();
        Start(Record.worldBoss.stage);
    }

    /// <summary>Reports the score. The callback gets whether it counts.</summary>
    public void Report(Action<bool> callback) => Boss.WorldBossPuzzleDone(Score, (code, _) => callback(code == 0));

    public override void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) => UseItem(Boss.currBossID, _item_type, callback);
}
