using GameLib.Tests;
using Xunit.Sdk;
using Xunit.v3;

// Tests run as they stand in the sources. By itself the runner takes an order from the path of the checkout, and what
// passes in one folder may then fail in another: players who share a server get their numbers, and with them their luck,
// by who came first.
[assembly: TestMethodOrderer(typeof(UnorderedTestMethodOrderer))]
[assembly: TestCaseOrderer(typeof(UnorderedTestCaseOrderer))]
[assembly: TestCollectionOrderer(typeof(LongestFirst))]
// What a test writes is shown if it fails.
[assembly: CaptureConsole]

namespace GameLib.Tests;

/// <summary>Classes that take long begin first, or one of them would run on by itself at the end. All others come in any order.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    private static readonly string[] longest =
    [
        nameof(TwoAtOneComputerTests), nameof(MatchRoadTests), nameof(BattleTests), nameof(ClosingWindowTests), nameof(SkirtsTests), nameof(HatsTests), nameof(OpenScreenTests), nameof(WindowTests),
        nameof(UiPictureTests), nameof(LeavingTownLessonsTests), nameof(EveryMomentTests), nameof(InterruptedPlayTests), nameof(ThreeMonthsTests),
        nameof(ToldOnceTests), nameof(GalleryTests), nameof(KillTests),
    ];

    public IReadOnlyCollection<TTestCollection> OrderTestCollections<TTestCollection>(IReadOnlyCollection<TTestCollection> testCollections) where TTestCollection : ITestCollection =>
        [.. DefaultTestCollectionOrderer.Instance.OrderTestCollections(testCollections)
            .OrderByDescending(static collection => longest.Any(name => collection.TestCollectionDisplayName.Contains($".{name} ")))];
}
