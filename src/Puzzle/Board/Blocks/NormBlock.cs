using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A plain coloured block. Some carry a dance soul or more time.</summary>
public sealed class NormBlock : ColourBlock, IHitAround
{
    /// <summary>Seconds that a time-extension block adds.</summary>
    public const int extendedTimeSec = 5;

    private const int BlocksPerTimeExtension = 100;
    private const int BlocksPerDanceSoul = 60;

    /// <summary>The state that the normal blocks of a play share.</summary>
    private sealed class Shared
    {
        public bool IsTimeExtensionEnabled;
        public int GeneratedCount;
    }

    /// <summary>Whether every so often a new block brings more time.</summary>
    public static bool sTimeExtensionEnabled
    {
        get => Common.IsTimeExtensionEnabled;
        set => Common.IsTimeExtensionEnabled = value;
    }

    /// <summary>Normal blocks handed out in this play.</summary>
    public static int sTotalGenCountTick
    {
        get => Common.GeneratedCount;
        set => Common.GeneratedCount = value;
    }

    public required SceneObject danceSoul { get; init; }

    public required SceneObject timeEx { get; init; }

    public bool HasDanceSoul => danceSoul.IsShown;

    public bool HasTimeExtension => timeEx.IsShown;

    private static Shared Common => World.Current.Single<Shared>();

    public override void OnCreate()
    {
        base.OnCreate();
        onExploded += DettachDanceSoul;
        DettachDanceSoul();
    }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        DettachDanceSoul();
        DettachTimeExtension();
        var common = Common;
        if (common.IsTimeExtensionEnabled && common.GeneratedCount > 0 && common.GeneratedCount % BlocksPerTimeExtension == 0)
            AttachTimeExtension();
        else if (PuzzleManager.instance.danceActuator_ is { IsOn: true, DealsCards: true } && World.Random.Next(BlocksPerDanceSoul) == 0)
            AttachDanceSoul();
        common.GeneratedCount++;
    }

    public void AttachDanceSoul() => danceSoul.IsShown = true;

    public void DettachDanceSoul() => danceSoul.IsShown = false;

    public void AttachTimeExtension() => timeEx.IsShown = true;

    public void DettachTimeExtension() => timeEx.IsShown = false;
}
