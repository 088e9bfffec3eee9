/*
 * Wraps another line and withholds the first packet that matches, while sending and hanging up
 * pass straight through.
 */
namespace GameLib.Tests;

/// <summary>A connection on which one packet is late, and all that follow wait behind it.</summary>
internal sealed class LateLine(ISockLine line, Predicate<IChatActPacket> isLate, float seconds) : ISockLine
{
    private IChatActPacket? held;
    private double until = double.MaxValue;

    public Task<bool> Connecting => line.Connecting;

    /// <summary>
    /// A held packet has yet to be delivered, so the line can't be over before that.
    /// </summary>
    public bool IsOver => held == null && line.IsOver;

    private static double Now => World.Current.Clock.RealTime;

    public bool TryTake(out IChatActPacket packet)
    {
        packet = held!;
        if (held == null && !line.TryTake(out packet)) return false;
        // The maximum means that nothing was held so far. It is never restored, so only the first
        // match is delayed.
        if (until == double.MaxValue && isLate(packet)) (held, until) = (packet, Now + seconds);
        if (held != null && Now < until) return false;
        held = null;
        return true;
    }

    public void Send(byte[] frame, Action<bool>? done) => line.Send(frame, done);

    public void HangUp() => line.HangUp();
}
