using System.Text;

namespace GameLib.Tests;

public sealed class LogTests
{
    /// <summary>
    /// What writing to the log can throw: on a full disk, when the output was closed by whoever started the game, and when it belongs to a
    /// test that is over.
    /// </summary>
    public static TheoryData<Exception> Refusals => [new IOException("No space left on device"), new UnauthorizedAccessException(), new InvalidOperationException()];

    [Theory, MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void ALineThatCantBeWrittenStopsNobody(Exception refusal)
    {
        var (before, heard) = (Console.Error, 0);
        Log.Written += Listen;
        Console.SetError(new Refusing(refusal));
        try
        {
            Log.Error(nameof(Refusing));
            Assert.Equal(1, heard);
        }
        finally
        {
            Console.SetError(before);
            Log.Written -= Listen;
        }

        void Listen(LogEntry entry)
        {
            if (entry.Text == nameof(Refusing)) heard++;
        }
    }

    /// <summary>
    /// A fault that comes in every frame is logged three times. That must not hide a fault elsewhere, even if the same method of .NET
    /// throws it.
    /// </summary>
    [Fact]
    public void EachFaultIsToldAFewTimes()
    {
        var told = 0;
        Log.Written += Listen;
        try
        {
            var faults = new FaultLog();
            foreach (var screen in (Func<object>[])[static () => Array.Empty<int>().First(), static () => Array.Empty<int>().First()])
            {
                for (var frame = 0; frame < 10; frame++) faults.Add(nameof(EachFaultIsToldAFewTimes), Assert.Throws<InvalidOperationException>(screen));
            }
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.Equal(2 * 3, told);

        void Listen(LogEntry entry)
        {
            if (entry is { Text: nameof(EachFaultIsToldAFewTimes), Exception: not null }) told++;
        }
    }

    private sealed class Refusing(Exception refusal) : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;

        public override void WriteLine(string? value) => throw refusal;
    }
}
