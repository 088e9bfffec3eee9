using System.Text;

namespace GameLib.Tests;

public sealed class LogTests
{
    /// <summary>A full disk, and an output that whoever started the game has closed.</summary>
    public static TheoryData<Exception> Refusals => [new IOException("No space left on device"), new UnauthorizedAccessException()];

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

    private sealed class Refusing(Exception refusal) : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;

        public override void WriteLine(string? value) => throw refusal;
    }
}
