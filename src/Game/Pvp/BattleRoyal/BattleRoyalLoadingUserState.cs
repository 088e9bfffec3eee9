namespace GameLib;

/// <summary>One of the many who load.</summary>
public sealed class BattleRoyalLoadingUserState(BattleRoyalLoading loading) : PVPLoadingUserState(loading)
{
    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        base.Build();
    }
}
