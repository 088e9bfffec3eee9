namespace GameLib;

/// <summary>An avatar as the server knows it.</summary>
public sealed class SAvatarInfo
{
    /// <summary>"m" or "f".</summary>
    public string sex { get; set; } = "";

    public int exp { get; set; }

    public int fp { get; set; }

    public int grade { get; set; }

    public bool isMale => sex.Length == 0 || sex[0] == 'm';
}
