namespace GameLib.Tests;

/// <summary>Every stage that ships, played to the end by the headless player. <c>./sweep</c> does it on many more seeds.</summary>
public sealed class SweepTests
{
    [Theory]
    [MemberData(nameof(ShippedLevelTests.StagesWithAnEnd), MemberType = typeof(ShippedLevelTests))]
    public void AStagePlaysToItsEnd(int stage)
    {
        using var world = new World();
        for (var seed = 1; seed <= 3; seed++) new HeadlessPlay(stage, seed).Run();
    }
}
