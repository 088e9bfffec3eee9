/*
 * Holds what both kinds of battle path step share: the step, the player's progress on it and the
 * two rewards. A subclass calls AddRewards in its Build, and Set then reads the progress and calls
 * Refresh, which subclasses extend. Tapping a reward starts a chain that collects everything ready
 * and then redraws the screen through Path.uiRefresh.
 */
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A step of the battle path: what is to be done, and its two rewards.</summary>
public abstract class BattlePathMissionUnitTemplate : UiPart
{
    private BattlePathReward free = null!, pass = null!;

    public SSeasonPathInfo seasonPathInfo_ { get; private set; }

    public SSeasonPathMission missionInfo_ { get; private set; }

    public bool IsClear => missionInfo_.curr >= seasonPathInfo_.missionTarget;

    private static SSeasonPath Path => PlayerInfo.Instance.seasonPath;

    public void Set(SSeasonPathInfo _info)
    {
        seasonPathInfo_ = _info;
        missionInfo_ = Path.GetSeasonPathMission(ESeasonPathType.BattleRoyal, _info.pathOrder);
        Refresh();
    }

    /// <summary>
    /// An override has to call this base version, or the rewards keep their old look.
    /// </summary>
    protected virtual void Refresh() => UpdateReward();

    protected void AddRewards(IUi freePlace, IUi passPlace)
    {
        free = freePlace.AddPart(new BattlePathReward("battle_path_free", () => Reward(false))).Fill();
        pass = passPlace.AddPart(new BattlePathReward("battle_path_pass", () => Reward(true))).Fill();
    }

    private void UpdateReward()
    {
        free.Set(seasonPathInfo_.rewardFree, IsClear, false, missionInfo_.freeState == MissionState.Rewarded);
        // Unlike the free reward, this one also depends on the premium pass.
        pass.Set(seasonPathInfo_.rewardPass, IsClear, !Path.IsHaveBattlePathPremium(), missionInfo_.passState == MissionState.Rewarded);
    }

    /// <summary>Takes a reward, and with it all others that are ready.</summary>
    private void Reward(bool isPass)
    {
        // Starts with the tapped reward; after each success FindReward names the next, and order 0
        // ends the chain.
        var next = (PathOrder: seasonPathInfo_.pathOrder, IsPassReward: isPass);
        Possessions.ReceiveAll(took =>
        {
            if (next.PathOrder == 0) return false;
            Path.MissionRewardObtain(ESeasonPathType.BattleRoyal, next.PathOrder, next.IsPassReward, obtains =>
            {
                // Must be moved on before took is called, so that the next round doesn't claim the
                // same reward again. The screen is redrawn once, when nothing is left.
                next = Path.FindReward(ESeasonPathType.BattleRoyal);
                if (next.PathOrder == 0) Path.uiRefresh?.Invoke();
                took(obtains);
            }, () => took(null));
            return true;
        }, static _ => { });
    }
}
