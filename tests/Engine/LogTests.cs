using System.Text;

namespace GameLib.Tests;

public sealed class LogTests
{
    [Fact]
    public void ALineThatCantBeWrittenStopsNobody()
    {
        var (before, heard) = (Console.Error, 0);
        Log.Written += Listen;
        Console.SetError(new FullDisk());
        try
        {
            Log.Error(nameof(FullDisk));
            Assert.Equal(1, heard);
        }
        finally
        {
            Console.SetError(before);
            Log.Written -= Listen;
        }

        void Listen(LogEntry entry)
        {
            if (entry.Text == nameof(FullDisk)) heard++;
        }
    }

    private sealed class FullDisk : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;

        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
