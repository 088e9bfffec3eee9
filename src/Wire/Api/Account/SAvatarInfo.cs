using System.Text.Json.Serialization;

namespace GameLib;

/// <summary>How an avatar looks and what it has reached. It is copied, never shared.</summary>
public struct SAvatarInfo
{
    public string nick { readonly get => field ?? ""; set; }

    /// <summary>"m" or "f".</summary>
    public string sex { readonly get => field ?? ""; set; }

    public int grade { get; set; }
    public int exp { get; set; }

    /// <summary>Fashion points.</summary>
    public int fp { get; set; }

    /// <summary>The colour of the skin.</summary>
    public int k { get; set; }

    // The parts, 0 for none, by the letters of their places.
    public int f { get; set; }
    public int h { get; set; }
    public int j { get; set; }
    public int p { get; set; }
    public int s { get; set; }
    public int r { get; set; }
    public int u { get; set; }
    public int g { get; set; }
    public int n { get; set; }
    public int c { get; set; }
    public int w { get; set; }

    /// <summary>A set, which covers several places.</summary>
    public int t { get; set; }

    /// <summary>The mood that is shown.</summary>
    public int e { get; set; }

    public int i { get; set; }
    public int a { get; set; }

    /// <summary>The three dances.</summary>
    public int x { get; set; }

    public int y { get; set; }
    public int z { get; set; }

    /// <summary>The gesture.</summary>
    public int v { get; set; }

    /// <summary>The game's last stage at the time when the player had mastered all; 0 for no token.</summary>
    public int m { get; set; }

    [JsonIgnore]
    public readonly bool isMale => sex is "" or ['m', ..];
}
