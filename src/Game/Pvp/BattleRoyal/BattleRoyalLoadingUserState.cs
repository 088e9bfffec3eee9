namespace GameLib;

/// <summary>A player in the crowd that loads a battle.</summary>
public sealed class BattleRoyalLoadingUserState(BattleRoyalLoading loading) : PVPLoadingUserState(loading)
{
    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        base.Build();
    }
}
