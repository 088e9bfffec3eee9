using System.Collections.Concurrent;
using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

[assembly: GameLib.Tests.NothingMissing]

namespace GameLib.Tests;

/// <summary>Fails every test during which the game asked for a picture, a motion or another asset that doesn't exist.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class NothingMissingAttribute : BeforeAfterTestAttribute
{
    /// <summary>The missing assets, by the test that asked for them. Its games may run on several threads.</summary>
    private static readonly ConcurrentDictionary<ITest, ConcurrentQueue<string>> missing = [];

    static NothingMissingAttribute() => Log.Written += static entry =>
    {
        if (entry is { Level: LogLevel.Error, Exception: null } && entry.Text.StartsWith("There is no ", StringComparison.Ordinal) && TestContext.Current.Test is { } test)
            missing.GetOrAdd(test, static _ => []).Enqueue(entry.Text);
    };

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        if (missing.TryRemove(test, out var told) && !methodUnderTest.DeclaringType!.IsDefined(typeof(HasNoPicturesAttribute))) Assert.Empty(told);
    }
}
