using System.Diagnostics;
using System.Globalization;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>
/// Compiles shaders in advance. On the very first start a driver that draws without a card has to compile all of them, which would stop the
/// game for seconds. It keeps them for every program, so the game starts more processes of itself, without a window, that do it while the
/// launcher is shown.
/// </summary>
public sealed class ShaderHelpers : IDisposable
{
    private const string Argument = "--compile-shaders";

    /// <summary>How long the game waits for its helpers.</summary>
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(20);

    private readonly List<Process> running = [];
    private long start;

    public bool AreBusy
    {
        get
        {
            running.RemoveAll(static helper => helper.HasExited);
            return running.Count > 0 && Stopwatch.GetElapsedTime(start) < timeout;
        }
    }

    /// <summary>Does a helper's work if the arguments ask for it.</summary>
    public static bool TryHelp(string[] arguments)
    {
        if (arguments is not [Argument, var first, var count]) return false;
        new Thread(EndWithTheGame) { IsBackground = true }.Start();
        for (var share = int.Parse(first, CultureInfo.InvariantCulture); share < ShaderRehearsal.Shares; share += int.Parse(count, CultureInfo.InvariantCulture))
        {
            for (var (part, isBusy) = (0, true); isBusy; part++)
            {
                using var helper = new Helper(share, part);
                helper.RunOneFrame();
                isBusy = helper.WasBusy;
            }
        }
        return true;
    }

    public void Dispose()
    {
        foreach (var helper in running)
        {
            if (!helper.HasExited)
                helper.Kill();
        }
        running.Clear();
    }

    internal void Start()
    {
        if (start != 0 || Environment.ProcessPath is not { } program) return;
        start = Stopwatch.GetTimestamp();
        try
        {
            // Half of the processor stays free for the game.
            var count = Math.Clamp(Environment.ProcessorCount / 2, 1, ShaderRehearsal.Shares);
            for (var i = 0; i < count; i++)
            {
                var helper = Process.Start(new ProcessStartInfo(program, [Argument, i.ToString(CultureInfo.InvariantCulture), count.ToString(CultureInfo.InvariantCulture)])
                {
                    RedirectStandardInput = true,
                })!;
                running.Add(helper);
                // The helpers must not slow down the game, which the player sees.
                helper.PriorityClass = ProcessPriorityClass.BelowNormal;
            }
        }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"Shaders are compiled when they are first used: {exception.Message}");
        }
    }

    /// <summary>The game holds the other end of the helper's input. It closes even when the game is killed, which can't end its helpers itself then.</summary>
    private static void EndWithTheGame()
    {
        Console.OpenStandardInput().ReadByte();
        using var self = Process.GetCurrentProcess();
        self.Kill();
    }

    private sealed class Helper : Game
    {
        private readonly int share, part;

        public Helper(int share, int part)
        {
            (this.share, this.part) = (share, part);
            _ = new GraphicsDeviceManager(this) { PreferredDepthStencilFormat = DepthFormat.None, GraphicsProfile = GraphicsProfile.HiDef };
        }

        public bool WasBusy { get; private set; }

        protected override void LoadContent()
        {
            using var renderer = new Renderer(GraphicsDevice);
            WasBusy = renderer.CompileShaders(share, part);
        }
    }
}
