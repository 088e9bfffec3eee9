using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Concentus;

namespace GameLib.Engine;

/// <summary>Unpacks music bit by bit, as it is played.</summary>
/// <param name="packed">The packets that <see cref="PackedMusic.Pack"/> made.</param>
/// <param name="channels">1 or 2.</param>
/// <param name="frames">The length of the piece.</param>
public sealed class MusicReader(byte[] packed, int channels, int frames)
{
    /// <summary>How many packets before a place the decoder must have unpacked to give the same samples there as after the whole beginning.</summary>
    private const int RunUp = 16;

    private readonly IOpusDecoder decoder = PackedMusic.CreateDecoder(channels);
    private readonly short[] piece = new short[PackedMusic.PacketLength * channels];

    /// <summary>Where the next packet begins.</summary>
    private int at;

    /// <summary>How many of the unpacked samples haven't been read yet.</summary>
    private int fresh;

    /// <summary>Frames until the end.</summary>
    private int left;

    /// <summary>Fills the buffer with 16-bit samples, from the beginning again after the end if it loops.</summary>
    /// <returns>The number of bytes; less than asked for only at the end.</returns>
    public int Read(Span<byte> buffer, bool isLooping)
    {
        var samples = MemoryMarshal.Cast<byte, short>(buffer);
        var written = 0;
        while (written < samples.Length)
        {
            if (left == 0)
            {
                if (at > 0 && !isLooping) break;
                Begin();
            }
            if (fresh == 0) Unpack();
            var count = Math.Min(Math.Min(fresh, left * channels), samples.Length - written);
            piece.AsSpan(piece.Length - fresh, count).CopyTo(samples[written..]);
            written += count;
            fresh -= count;
            left -= count / channels;
        }
        return written * sizeof(short);
    }

    /// <summary>Goes to a place in the piece. Of all before it, only the last packets are unpacked.</summary>
    /// <returns>The place in seconds: the beginning of a packet, at most 20 ms before the one asked for.</returns>
    public double Seek(double seconds)
    {
        Begin();
        var count = (int)(seconds * PackedMusic.SampleRate / PackedMusic.PacketLength);
        var kept = fresh;
        for (var i = 0; i < count; i++)
        {
            if (i >= count - RunUp)
            {
                Unpack();
                continue;
            }
            var length = NextNumber();
            at += length;
        }
        fresh = kept;
        left -= count * PackedMusic.PacketLength;
        return (double)count * PackedMusic.PacketLength / PackedMusic.SampleRate;
    }

    private void Begin()
    {
        decoder.ResetState();
        at = 0;
        var skipped = NextNumber();
        for (; skipped >= PackedMusic.PacketLength; skipped -= PackedMusic.PacketLength) Unpack();
        Unpack();
        fresh -= skipped * channels;
        left = frames;
    }

    private void Unpack()
    {
        var length = NextNumber();
        decoder.Decode(packed.AsSpan(at, length), piece, PackedMusic.PacketLength);
        at += length;
        fresh = piece.Length;
    }

    private int NextNumber()
    {
        var number = BinaryPrimitives.ReadUInt16LittleEndian(packed.AsSpan(at));
        at += sizeof(ushort);
        return number;
    }
}
