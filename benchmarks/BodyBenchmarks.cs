using BenchmarkDotNet.Attributes;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Vector3 = System.Numerics.Vector3;
using Vector4 = System.Numerics.Vector4;

namespace GameLib.Benchmarks;

/// <summary>
/// Twelve dressed avatars that dance: how long their poses take, and how long drawing them. Together they must leave room
/// for 30 frames a second on the slowest machine. It needs a screen, if only a virtual one.
/// </summary>
[MemoryDiagnoser]
public class BodyBenchmarks
{
    private readonly Color[] pixel = new Color[1];
    private Screen screen = null!;
    private Renderer renderer = null!;
    private World world = null!;

    [Params(1, 12)]
    public int Avatars { get; set; }

    [GlobalSetup]
    public void Dress()
    {
        screen = new Screen();
        screen.RunOneFrame();
        renderer = new Renderer(screen.GraphicsDevice);
        world = new World();
        world.Single<BundleFolders>().Installed = FindBundles();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 0.8f, 8.2f) }.Add(new Camera { FieldOfView = 24, Background = new Vector4(0.2f, 0.1f, 0.5f, 1) });
        for (var i = 0; i < Avatars; i++)
        {
            var avatar = MAvatar.CreateAvatar(new SAvatarInfo { sex = i % 2 == 0 ? "f" : "m" }, "AVATAR", BundlePriority.Kept);
            avatar.Object.LocalPosition = new Vector3((i % 6 - 2.5f) * 0.9f, 0, i / 6 * -1.5f);
            avatar.Object.LocalTurn = MAvatar.Turned(180);
            var controller = avatar.Object.Add<PuzzleAvatarController>();
            controller.Set();
            controller.PlayOnceAnim();
            if (avatar.animator.Controller == null) throw new InvalidOperationException("Nobody dances.");
        }
        for (var i = 0; i < 30; i++)
        {
            Pose();
            Draw();
        }
    }

    /// <summary>Measures a frame of all dancers without drawing them.</summary>
    [Benchmark]
    public void Pose()
    {
        world.Step(1 / 30f);
        world.EndFrame();
    }

    /// <summary>Draws the same pose again, and waits for the last pixel.</summary>
    [Benchmark]
    public void Draw()
    {
        renderer.Draw(world);
        screen.GraphicsDevice.GetBackBufferData(new Rectangle(0, 0, 1, 1), pixel, 0, 1);
    }

    [GlobalCleanup]
    public void Close()
    {
        world.Dispose();
        renderer.Dispose();
        screen.Dispose();
    }

    /// <summary>Finds the bundles in a folder further up, since each benchmark runs somewhere below the program that started it.</summary>
    private static string FindBundles()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "bundles"))) folder = Path.GetDirectoryName(folder) ?? throw new InvalidOperationException("There are no bundles.");
        return Path.Combine(folder, "bundles");
    }

    /// <summary>A window without a loop of its own.</summary>
    private sealed class Screen : Game
    {
        public Screen() => _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = 1280,
            PreferredBackBufferHeight = 720,
            SynchronizeWithVerticalRetrace = false,
            GraphicsProfile = GraphicsProfile.HiDef,
        };
    }
}
