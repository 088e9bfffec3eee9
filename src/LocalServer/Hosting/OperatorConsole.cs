using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Lets whoever runs a server speak to its players and give them something, by lines typed into its own console.</summary>
internal static class OperatorConsole
{
    public static string Help => $"""
        Lines typed into the running server:
          notice TEXT         a line at the top of every player's screen
          urgent TEXT         the same with a bell, for what can't wait
          gift CODE AMOUNT    a gift into the inbox of everybody whom it suits, such as "gift 2 100" for 100 rubies
                              or, as VIP is counted in seconds, "gift 80 86400" for a day of it
        {Gifts}
        """;

    private const string Unknown = "That is no command that can be carried out. Type \"help\" to see them all.";

    private const int MostBoxes = 100;

    private const int InputForTerminalsOnly = 21, Ignored = 1, Input = 0, ReadFlags = 1, ClosesWithProgram = 1;

    /// <summary>Boxes of chance, which are opened when they are taken.</summary>
    private static readonly EPresentType[] boxes = [EPresentType.RANDOM_BLUEPRINT, EPresentType.RANDOM_FABRIC];

    /// <summary>A strict UTF-8 decoder that throws on anything else.</summary>
    private static readonly UTF8Encoding utf8 = new(false, throwOnInvalidBytes: true);

    private static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(2);

    /// <summary>Reads lines on a thread of its own until the input ends.</summary>
    public static void Start(GameServer server)
    {
        // A background process that reads from its terminal would be suspended. This way reading fails with an error, and is tried again later.
        if (!OperatingSystem.IsWindows())
        {
            _ = Signal(InputForTerminalsOnly, Ignored);
            // A server started without standard input has another file in its place, which must not be read.
            if (Control(Input, ReadFlags) is var flags && (flags < 0 || (flags & ClosesWithProgram) != 0)) return;
        }
        new Thread(() => Listen(server)) { IsBackground = true, Name = "operator" }.Start();
    }

    /// <summary>Runs a line as a command and returns the reply.</summary>
    public static string Do(ServerWorld world, string line)
    {
        var (word, rest) = line.Trim().Split(' ', 2, StringSplitOptions.TrimEntries) is [var first, var second] ? (first, second) : (line.Trim(), "");
        switch (word)
        {
            case "notice" or "urgent" when rest.Length > 0:
                world.Chat.TellAll(new RecvUrgentNotice(rest, (ushort)(word == "urgent" ? 1 : 0)));
                return "Told everybody who is connected.";
            case "gift" when rest.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var code, var amount]
                && int.TryParse(code, NumberStyles.None, CultureInfo.InvariantCulture, out var kind)
                && int.TryParse(amount, NumberStyles.None, CultureInfo.InvariantCulture, out var value):
                if (!IsGift(world, (EPresentType)kind, value)) return $"{kind} {value} is nothing that a player can get. \"help\" lists what is.";
                var sex = WhoWears(world, (EPresentType)kind, value);
                var players = world.Store.Transact(() => Mails.SendAll(new Call(world, 0, ""), new SObtain(kind, value), "inbox_operator", sex));
                world.Chat.TellAll(new PacketBase(TcpMsgID.RECV_GM_GIFT_REGISTERED));
                return $"In the inboxes of {players} players{(sex == "p" ? "" : ", all whom it suits")}.";
            case "help":
                return Help;
            default:
                return Unknown;
        }
    }

    /// <summary>Decodes a typed line. Files and other programs mostly send UTF-8; a Windows console and its own commands use a code page.</summary>
    internal static string Read(byte[] line, Encoding console)
    {
        try
        {
            return utf8.GetString(line).TrimStart('\uFEFF');
        }
        catch (DecoderFallbackException)
        {
            return console.GetString(line);
        }
    }

    private static string Gifts
    {
        get
        {
            var amounts = string.Join(", ", Purse.Counted.Concat(boxes).Select(static kind => $"{(int)kind} {NameOf(kind)}"));
            return $"""
                Codes with an amount: {amounts}.
                Codes with the number of a thing: 10 garment, 91 the same for 7 days, 92 for 30 days, 11 blueprint, 16 dance or gesture.
                """;
        }
    }

    /// <summary>What the operator calls a reward: its code in plain words. Only the style pack's ticket is named after what it opens, an event pack.</summary>
    private static string NameOf(EPresentType present) => present == EPresentType.STYLE_PACK ? "event pack" : present.ToString().ToLowerInvariant().Replace('_', ' ');

    private static bool IsGift(ServerWorld world, EPresentType present, int value) => value > 0 && present switch
    {
        EPresentType.VIP_FREE_PATH => value >= Calendar.SecondsOfADay,
        _ when boxes.Contains(present) => value <= MostBoxes,
        _ => Purse.Exists(world.Rules, present, value),
    };

    /// <summary>The sex that a garment or its blueprint is for; "p" for both, and for all other things.</summary>
    private static string WhoWears(ServerWorld world, EPresentType present, int value) => present switch
    {
        EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY => world.Rules.Parts[value].gender,
        EPresentType.BLUE_PRINT => world.Rules.Parts[value - ItemNumber.BlueprintOffset].gender,
        _ => "p",
    };

    private static void Listen(GameServer server)
    {
        // Each byte becomes one character, as the encoding is only known once the whole line is there.
        using var lines = new StreamReader(Console.OpenStandardInput(), Encoding.Latin1, detectEncodingFromByteOrderMarks: false);
        while (true)
        {
            try
            {
                if (lines.ReadLine() is not { } line) return;
                if (line.Trim().Length > 0) Console.WriteLine(Do(server.World, Read(Encoding.Latin1.GetBytes(line), Console.InputEncoding)));
            }
            catch (IOException)
            {
                Thread.Sleep(untilNextTry);
            }
            catch (Exception e)
            {
                Console.Error.WriteLine($"That didn't work: {e.Message}");
            }
        }
    }

    [DllImport("libc", EntryPoint = "fcntl")]
    private static extern int Control(int file, int command);

    [DllImport("libc", EntryPoint = "signal")]
    private static extern nint Signal(int signal, nint handler);
}
