/*
 * Pins down the binary form of the packets between game and server, and the form of the requests.
 * The first tests compare bytes, read back what was written, and feed damaged or split input to
 * PacketIndex and SocketFrame. The last two boil the shapes of all packets and requests down to
 * short sums, so that a change which older games or servers wouldn't understand can't pass
 * unnoticed.
 */
using System.Buffers;
using System.Security.Cryptography;
using System.Text;
using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class PacketTests
{
    /// <summary>
    /// The first byte is 90 hex plus the count of members, with the packet's number as the first
    /// member: SndReadyState(1) has two, hence 92 1A 01. A value takes more bytes only when it has
    /// to: 7 is one byte, -33 needs D0 DF, and 45000 needs CD AF C8.
    /// </summary>
    public static TheoryData<IChatActPacket, string> Bodies => new()
    {
        { new SndMsgBase(TcpMsgID.REQ_PING), "91 02" },
        { new SndReadyState(1), "92 1A 01" },
        { new SndInviteToRoom(1, 7, 11, 300, 2), "96 32 01 07 0B D1 01 2C 02" },
        { new SndBattleRoyalEntry(11, 1, 300), "94 46 0B 01 D1 01 2C" },
        { new SndBattleRoyalEntry(11, 1, 200), "94 46 0B 01 D1 00 C8" },
        { new SndTakeMotion(-33), "92 20 D0 DF" },
        { new SendChat(null, 300), "93 1E C0 CD 01 2C" },
        { new ReqPvpGameResult(12, 3, 0, 1, 45000), "96 36 0C 03 00 01 CD AF C8" },
        { new RecvChat(-1, "나", 1, "", 0), "96 1F FF A3 EB 82 98 01 A0 00" },
    };

    [Theory, MemberData(nameof(Bodies), DisableDiscoveryEnumeration = true)]
    public void A_packet_is_an_array_of_its_members_in_their_shortest_form(IChatActPacket packet, string expected) =>
        Assert.Equal(expected, string.Join(' ', Body(packet).Select(static b => b.ToString("X2"))));

    [Fact]
    public void WhatOneEndWritesTheOtherReads()
    {
        var state = new AckPvpGameState(5, 2, 3, 1_800_000_000, 1_800_000_200, new() { [7] = true, [-4] = false }, null, 9);
        Assert.True(PacketIndex.FromPvpServer.TryRead(Body(state), out var read));
        var known = Assert.IsType<AckPvpGameState>(read);
        Assert.Equal(state.Players, known.Players);
        // A dictionary is equal only to itself when records are compared, so Players is compared
        // by content above and left out here.
        Assert.Equal(state with { Players = null }, known with { Players = null });

        var result = new RcvBattleRoyalResult(1, 2, 3, 4, -300, [new SBattleRoyalResultInfo(7, 1, 99, 0, [8, 9])]);
        Assert.True(PacketIndex.FromPvpServer.TryRead(Body(result), out read));
        var places = Assert.IsType<RcvBattleRoyalResult>(read);
        Assert.Equal(-300, places.Bsp);
        Assert.Equal([8, 9], Assert.Single(places.Ranks!).Kill!);

        // An index knows only the packets of its own direction, so the same bytes are a packet to
        // one and nothing to another.
        Assert.False(PacketIndex.FromServer.TryRead(Body(new AckEnterCh(0, 1, [])), out _));
        Assert.True(PacketIndex.FromChatServer.TryRead(Body(new AckEnterCh(0, 1, [])), out _));
    }

    [Fact]
    public void DamagedBodiesAreNoPackets()
    {
        PacketIndex[] ends = [PacketIndex.FromChatServer, PacketIndex.FromPvpServer, PacketIndex.ToRoomServer, PacketIndex.ToPvpServer];
        byte[][] whole = [Body(new RcvBattleRoyalAttack([new SAttackInfo(1, 2, 3, 4, 5, 6, 7)])), Body(new SendChat("가나다", 1)), Body(new SndReadyState(1))];
        var random = new Random(1);
        for (var round = 0; round < 5000; round++)
        {
            // Works on a copy, so that damage doesn't add up over the rounds. One byte is replaced
            // and each index gets its own random cut, from nothing to the whole body. The loop
            // demands only that TryRead doesn't throw, since some of these bodies are still valid.
            var body = whole[round % whole.Length].ToArray();
            body[random.Next(body.Length)] = (byte)random.Next(256);
            foreach (var end in ends) end.TryRead(body.AsMemory(0, random.Next(body.Length + 1)), out _);
        }
        // In turn: a missing member, a byte too many, 255 as the member, and an array that claims
        // 2,147,483,647 elements but brings none.
        Assert.False(PacketIndex.ToRoomServer.TryRead(new byte[] { 0x92, 0x1A }, out _));
        Assert.False(PacketIndex.ToRoomServer.TryRead(new byte[] { 0x92, 0x1A, 0x01, 0x01 }, out _));
        Assert.False(PacketIndex.ToRoomServer.TryRead(new byte[] { 0x92, 0x1A, 0xCC, 0xFF }, out _));
        Assert.False(PacketIndex.FromPvpServer.TryRead(new byte[] { 0x92, 0x35, 0xDD, 0x7F, 0xFF, 0xFF, 0xFF }, out _));
    }

    [Fact]
    public void FramesAreCutWhereverTheBytesBreak()
    {
        byte[] stream = [.. SocketFrame.Of(new SndReadyState(1)), .. SocketFrame.Of(new SndMsgBase(TcpMsgID.REQ_PING))];
        Assert.Equal("jHJn\0\u0003"u8, stream.AsSpan(0, SocketFrame.HeaderLength));
        // The first frame has 6 bytes of header and 3 of body, the second 6 and 2. So nothing can
        // be cut below 9 bytes, one frame from 9 to 16, and both at 17.
        for (var length = 0; length <= stream.Length; length++)
        {
            var bytes = new ReadOnlySequence<byte>(stream, 0, length);
            var cut = 0;
            while (SocketFrame.TryCut(ref bytes, out _) == ESocketFrame.Whole) cut++;
            Assert.Equal(length < 9 ? 0 : length < stream.Length ? 1 : 2, cut);
        }
        // One wrong letter in the mark is enough, even though the header is complete and announces
        // an empty body.
        var broken = new ReadOnlySequence<byte>("jHJx\0\0"u8.ToArray());
        Assert.Equal(ESocketFrame.Broken, SocketFrame.TryCut(ref broken, out _));
        Assert.Equal(SocketFrame.HeaderLength + SocketFrame.MaxBody, SocketFrame.Around(new byte[SocketFrame.MaxBody]).Length);
        Assert.Throws<ArgumentOutOfRangeException>(static () => SocketFrame.Around(new byte[SocketFrame.MaxBody + 1]));
    }

    /// <summary>
    /// When this fails, games and servers from before and after the change don't understand each other. Raise their numbers in assets/builtin/gameinfo.json and
    /// assets/tables/server.json, so that each says who has to be renewed, and note them here with the new sum.
    /// </summary>
    [Fact]
    public void WhoSpeaksOtherwiseHasAnotherNumber()
    {
        PacketIndex[] ends = [PacketIndex.FromChatServer, PacketIndex.FromRoomServer, PacketIndex.FromPvpServer, PacketIndex.ToChatServer, PacketIndex.ToRoomServer, PacketIndex.ToPvpServer];
        var language = string.Join('\n', ends.Select(static end => string.Join(' ', end.Packets.Select(static one => $"{one.Id}:{Shape(one.Packet)}")))) + Bundle.Format;
        var (game, server) = (GameInfo.Read(), new GameRules(Path.Combine(AppContext.BaseDirectory, "bundles")).Economy);
        Assert.Equal(("1.1", "1.1", "1.1", "1.1", "804D3910"), (game.buildNumber, game.oldestServer, server.Version, server.OldestClient, Sum(language)));

        // Goes down into arrays and nested wire types, so a change deep inside alters the sum as
        // well. Only types and their order count, not names, because packets are written as arrays
        // without names.
        static string Shape(Type type) =>
            type.IsArray ? $"{Shape(type.GetElementType()!)}[]"
            : type.IsAssignableTo(typeof(IWireArray)) ? $"({string.Join(' ', type.GetConstructors()[0].GetParameters().Select(static member => Shape(member.ParameterType)))})"
            : type.ToString();
    }

    /// <summary>
    /// When this fails, older games don't send what a request asks for now, and are refused. Give its new member a default, and the sum is
    /// as before. Where that isn't possible, raise the numbers in assets/builtin/gameinfo.json and assets/tables/server.json. It also fails
    /// for a request that is new or gone: then it is enough to note the new sum, unless other versions need the request.
    /// </summary>
    [Fact]
    public void RequestsAskForNoMoreThanOlderGamesSend()
    {
        var requests = typeof(FReq).Assembly.GetTypes().Where(static type => FReq.PathOf(type).Length > 0).Select(static type => $"{FReq.PathOf(type)} {Needs(type)}");
        // Sorted, because the order in which reflection returns the types must not affect the sum.
        var all = string.Join('\n', requests.Order(StringComparer.Ordinal));
        Assert.True(Sum(all) == "96317875", $"The sum is {Sum(all)} now, of\n{all}");

        // Describes what a sender must supply. Members with a default are left out, so (int a, int
        // b = 0) gives (a:Int32) with or without b. Names count here, since the requests are JSON.
        // Of several constructors, the one with the most required members is taken.
        static string Needs(Type type)
        {
            if (type.IsArray) return $"{Needs(type.GetElementType()!)}[]";
            if (type.IsGenericType) return $"{type.Name}<{string.Join(' ', type.GetGenericArguments().Select(Needs))}>";
            if (type.IsEnum || type.Assembly != typeof(FReq).Assembly) return type.Name;
            var ways = type.GetConstructors().Select(static way => way.GetParameters().Where(static member => !member.HasDefaultValue).ToArray());
            return $"({string.Join(' ', ways.MaxBy(static way => way.Length)!.Select(static member => $"{member.Name}:{Needs(member.ParameterType)}"))})";
        }
    }

    private static string Sum(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..8];

    /// <summary>
    /// The cast to dynamic binds Serialize to the packet's actual type at run time; the static type
    /// would be just the interface.
    /// </summary>
    private static byte[] Body(IChatActPacket packet) => PacketSerializer.Serialize((dynamic)packet);
}
