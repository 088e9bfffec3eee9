namespace GameLib;

/// <summary>The questions to the game's server and its answers.</summary>
public static partial class FNetProtocol
{
    public static class Attendance
    {
        public sealed record Ack(int day, SObtain[] obtains);
    }
}
