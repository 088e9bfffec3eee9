namespace GameLib.Tests;

/// <summary>Lists at the end which requests no player has ever made. That part of the game remains untried.</summary>
public sealed class UntriedRequests : IDisposable
{
    private static readonly string[] all = [.. typeof(FReq).Assembly.GetTypes().Select(FReq.PathOf).Where(static path => path.Length > 0).Distinct().Order()];

    private readonly HashSet<string> made = [];

    internal void Strike(Surroundings life) => made.UnionWith(life.Asked);

    public void Dispose()
    {
        string[] untried = [.. all.Except(made)];
        if (made.Count > 0) WanderTests.Tell($"Of {all.Length} requests nobody made {untried.Length}: {string.Join(", ", untried)}");
    }
}
