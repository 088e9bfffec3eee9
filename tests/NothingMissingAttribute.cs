using System.Reflection;
using Xunit.v3;

[assembly: GameLib.Tests.NothingMissing]

namespace GameLib.Tests;

/// <summary>Fails every test in whose course a picture, a motion or the like was asked for that isn't there.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class NothingMissingAttribute : BeforeAfterTestAttribute
{
    [ThreadStatic] private static List<string>? missing;

    static NothingMissingAttribute() => Log.Written += static entry =>
    {
        if (entry is { Level: LogLevel.Error, Exception: null } && entry.Text.StartsWith("There is no ", StringComparison.Ordinal)) (missing ??= []).Add(entry.Text);
    };

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        var told = missing ?? [];
        missing = null;
        if (!methodUnderTest.DeclaringType!.IsDefined(typeof(HasNoPicturesAttribute))) Assert.Empty(told);
    }
}
