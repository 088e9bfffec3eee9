using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;

namespace GameLib.Engine;

/// <summary>
/// Music at a tenth of its size: Opus packets, each preceded by its length. To keep loops seamless, the end of the piece is also packed
/// before its beginning, and its beginning after its end; only the piece itself is heard.
/// </summary>
public static class PackedMusic
{
    /// <summary>The one rate of all packed music.</summary>
    public const int SampleRate = 48000;

    /// <summary>The length of a packet in frames: 20 ms.</summary>
    internal const int PacketLength = 960;

    /// <summary>How many packets of the piece's end are packed before its beginning, to keep loops seamless.</summary>
    private const int RunUp = 4;

    private const int BitsPerSecond = 112_000, LargestPacket = 4000;

    // A native library would make different packets on each machine.
    static PackedMusic() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <param name="samples">Interleaved, between -1 and 1.</param>
    /// <param name="channels">1 or 2.</param>
    public static byte[] Pack(ReadOnlySpan<float> samples, int channels)
    {
        var encoder = OpusCodecFactory.CreateEncoder(SampleRate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = BitsPerSecond;
        var skipped = RunUp * PacketLength + encoder.Lookahead;
        var frames = samples.Length / channels;
        var packed = new MemoryStream();
        Span<byte> length = stackalloc byte[sizeof(ushort)];
        Write(length, skipped);

        var piece = new float[PacketLength * channels];
        var packet = new byte[LargestPacket];
        for (var at = -RunUp * PacketLength; at < frames + encoder.Lookahead; at += PacketLength)
        {
            for (var i = 0; i < PacketLength; i++)
            {
                var frame = ((at + i) % frames + frames) % frames;
                samples.Slice(frame * channels, channels).CopyTo(piece.AsSpan(i * channels));
            }
            var size = encoder.Encode(piece, PacketLength, packet, packet.Length);
            Write(length, size);
            packed.Write(packet, 0, size);
        }
        return packed.ToArray();

        void Write(Span<byte> bytes, int number)
        {
            BinaryPrimitives.WriteUInt16LittleEndian(bytes, (ushort)number);
            packed.Write(bytes);
        }
    }

    internal static IOpusDecoder CreateDecoder(int channels) => OpusCodecFactory.CreateDecoder(SampleRate, channels);
}
