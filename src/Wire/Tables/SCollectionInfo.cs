namespace GameLib.Wire;

/// <summary>A collection of parts and what it gives.</summary>
public struct SCollectionInfo
{
    public int id;

    /// <summary>"m", "f", or "p" for both.</summary>
    public string gender { readonly get => field ?? ""; set; }

    /// <summary>1 asks for a number of parts of one place, 2 for certain parts.</summary>
    public int collectionType;

    /// <summary>The letter of the place, or the parts, separated by commas.</summary>
    public string parts { readonly get => field ?? ""; set; }

    /// <summary>How many parts of the place.</summary>
    public int value;

    /// <summary>An <see cref="ECollectionBenefitType"/>.</summary>
    public int buffType;
    public float buffValue;

    /// <summary>A reward that is given once, by the server's code; 0 for none.</summary>
    public int bonusType, bonusValue;
}
