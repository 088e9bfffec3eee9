using MessagePack;

namespace GameLib.Wire;

/// <summary>Turns packets into the bodies of frames and back.</summary>
public static class PacketSerializer
{
    private static readonly MessagePackSerializerOptions options =
        MessagePackSerializerOptions.Standard.WithResolver(PacketResolver.Instance).WithSecurity(MessagePackSecurity.UntrustedData);

    public static byte[] Serialize<T>(T packet) where T : IChatActPacket => MessagePackSerializer.Serialize(packet, options);

    /// <summary>Throws <see cref="MessagePackSerializationException"/> when the body is no packet of this type.</summary>
    public static T Deserialize<T>(ReadOnlyMemory<byte> body) where T : IChatActPacket
    {
        var packet = MessagePackSerializer.Deserialize<T?>(body, options, out var length);
        return packet is not null && length == body.Length ? packet : throw new MessagePackSerializationException("Not a packet.");
    }
}
