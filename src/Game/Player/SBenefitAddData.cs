namespace GameLib.Player;

public sealed class SBenefitAddData
{
    /// <summary>Extra moves in plays with limited moves.</summary>
    public int puzzleMove { get; set; }

    /// <summary>Extra seconds in plays against time.</summary>
    public int puzzleTime { get; set; }

    public int heartMax { get; set; }

    public int eventTicketMax { get; set; }

    /// <summary>How much faster blueprints are sewn, in percent.</summary>
    public int bpAssemblyMinTime { get; set; }

    /// <summary>Extra fabric from taking clothes apart.</summary>
    public int bpDisassemblyAdd { get; set; }

    public int assemblySlot { get; set; }
}
