namespace GameLib.Wire;

/// <summary>A boss that all players fight together.</summary>
public struct SWorldBossInfo
{
    public int bossId;

    /// <summary>The NPC that it looks like.</summary>
    public int avatarId;
    public int grade;

    /// <summary>The clip that it plays once when it shows itself.</summary>
    public string emotion { readonly get => field ?? ""; set; }

    /// <summary>The stage of the fight.</summary>
    public int stage;
}
