using GameLib.Tests;
using Xunit.Sdk;
using Xunit.v3;

// Runs tests in the order of the source code. By default, the runner's order depends on the path of the checkout, and what passes in one folder may
// fail in another: players who share a server are numbered in the order in which they come, and their luck depends on the number.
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
