namespace GameLib;

/// <summary>What a benefit adds.</summary>
public sealed class SBenefitAddData
{
    /// <summary>Moves of a play with limited moves.</summary>
    public int puzzleMove { get; set; }

    /// <summary>Seconds of a play against time.</summary>
    public int puzzleTime { get; set; }

    public int heartMax { get; set; }

    public int eventTicketMax { get; set; }

    /// <summary>Minutes less for making a blueprint.</summary>
    public int bpAssemblyMinTime { get; set; }

    /// <summary>More pieces from taking something apart.</summary>
    public int bpDisassemblyAdd { get; set; }

    public int assemblySlot { get; set; }

    public void Add(SBenefitAddData more)
    {
        puzzleMove += more.puzzleMove;
        puzzleTime += more.puzzleTime;
        heartMax += more.heartMax;
        eventTicketMax += more.eventTicketMax;
        bpAssemblyMinTime += more.bpAssemblyMinTime;
        bpDisassemblyAdd += more.bpDisassemblyAdd;
        assemblySlot += more.assemblySlot;
    }
}
