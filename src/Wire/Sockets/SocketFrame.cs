using System.Buffers;
using System.Buffers.Binary;

namespace GameLib.Wire;

/// <summary>The frame around each packet: four letters, the body's length in two bytes, the higher first, and the body.</summary>
public static class SocketFrame
{
    public const int HeaderLength = 6, MaxBody = ushort.MaxValue;

    private static ReadOnlySpan<byte> Magic => "jHJn"u8;

    public static byte[] Of<T>(T packet) where T : IChatActPacket => Around(PacketSerializer.Serialize(packet));

    /// <summary>Throws when the body is too long for a frame.</summary>
    public static byte[] Around(ReadOnlySpan<byte> body)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(body.Length, MaxBody);
        var frame = new byte[HeaderLength + body.Length];
        Magic.CopyTo(frame);
        BinaryPrimitives.WriteUInt16BigEndian(frame.AsSpan(Magic.Length), (ushort)body.Length);
        body.CopyTo(frame.AsSpan(HeaderLength));
        return frame;
    }

    /// <summary>Cuts the next frame off the received bytes, which stay unchanged until a frame is complete.</summary>
    public static ESocketFrame TryCut(ref ReadOnlySequence<byte> bytes, out ReadOnlySequence<byte> body)
    {
        body = default;
        if (bytes.Length < HeaderLength) return ESocketFrame.Partial;
        Span<byte> header = stackalloc byte[HeaderLength];
        bytes.Slice(0, HeaderLength).CopyTo(header);
        if (!header.StartsWith(Magic)) return ESocketFrame.Broken;
        var length = BinaryPrimitives.ReadUInt16BigEndian(header[Magic.Length..]);
        if (bytes.Length < HeaderLength + length) return ESocketFrame.Partial;
        body = bytes.Slice(HeaderLength, length);
        bytes = bytes.Slice(body.End);
        return ESocketFrame.Whole;
    }
}
