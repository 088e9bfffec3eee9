namespace GameLib;

/// <summary>An avatar as the server knows it.</summary>
public sealed class SAvatarInfo
{
    public string nick { get; set; } = "";

    /// <summary>"m" or "f".</summary>
    public string sex { get; set; } = "";

    public int exp { get; set; }

    public int fp { get; set; }

    public int grade { get; set; }

    /// <summary>The colour of the skin.</summary>
    public int k { get; set; }

    public bool isMale => sex.Length == 0 || sex[0] == 'm';
}
