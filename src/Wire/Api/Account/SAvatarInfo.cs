using System.Text.Json.Serialization;

namespace GameLib.Wire;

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

    /// <summary>The skin colour.</summary>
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

    /// <summary>The number of the game's last stage when the player mastered them all; 0 when that hasn't happened.</summary>
    public int m { get; set; }

    public SAvatarInfo(
        string nick, string sex, int grade, int exp, int fp, int k, int f, int h, int j, int p, int s, int r, int u, int g, int n, int c, int w,
        int t, int e, int i, int a, int x, int y, int z, int v, int m) : this()
    {
        (this.nick, this.sex, this.grade, this.exp, this.fp, this.k) = (nick, sex, grade, exp, fp, k);
        (this.f, this.h, this.j, this.p, this.s) = (f, h, j, p, s);
        (this.r, this.u, this.g, this.n, this.c, this.w, this.t) = (r, u, g, n, c, w, t);
        (this.e, this.i, this.a, this.x, this.y, this.z, this.v, this.m) = (e, i, a, x, y, z, v, m);
    }

    [JsonIgnore]
    public readonly bool isMale => sex is "" or ['m', ..];

    /// <summary>Puts a part into a place; unknown places are ignored.</summary>
    public void Replace(EAVATAR_PARTS _parts_type, int _value)
    {
        switch (_parts_type)
        {
            case EAVATAR_PARTS.FACE: f = _value; break;
            case EAVATAR_PARTS.HAIR: h = _value; break;
            case EAVATAR_PARTS.JACKET: j = _value; break;
            case EAVATAR_PARTS.PANTS: p = _value; break;
            case EAVATAR_PARTS.SHOES: s = _value; break;
            case EAVATAR_PARTS.ACC_HAIR: r = _value; break;
            case EAVATAR_PARTS.ACC_GLASS: u = _value; break;
            case EAVATAR_PARTS.ACC_GLOVE: g = _value; break;
            case EAVATAR_PARTS.ACC_HAND: n = _value; break;
            case EAVATAR_PARTS.ACC_SOCKS: c = _value; break;
            case EAVATAR_PARTS.ACC_WING: w = _value; break;
            case EAVATAR_PARTS.ACC_HTAIL: i = _value; break;
            case EAVATAR_PARTS.ACC_AMBIENT: a = _value; break;
            case EAVATAR_PARTS.SET: t = _value; break;
        }
    }

    /// <param name="_put_count">Which of the three dances; a gesture has one place only.</param>
    public void Replace(EAVATAR_MOTION _motion_type, int _value, int _put_count)
    {
        switch (_motion_type, _put_count)
        {
            case (EAVATAR_MOTION.EMOTION, _): v = _value; break;
            case (EAVATAR_MOTION.DANCE, 0): x = _value; break;
            case (EAVATAR_MOTION.DANCE, 1): y = _value; break;
            case (EAVATAR_MOTION.DANCE, 2): z = _value; break;
        }
    }

    public readonly int PartsToFiledValue(string _parts_type) => PartsToFiledValue(EEnumsAvatar.GetEnum(_parts_type));

    /// <summary>The part in a place, 0 for none.</summary>
    public readonly int PartsToFiledValue(EAVATAR_PARTS _parts_type) => Math.Max(0, _parts_type switch
    {
        EAVATAR_PARTS.FACE => f,
        EAVATAR_PARTS.HAIR => h,
        EAVATAR_PARTS.JACKET => j,
        EAVATAR_PARTS.PANTS => p,
        EAVATAR_PARTS.SHOES => s,
        EAVATAR_PARTS.ACC_HAIR => r,
        EAVATAR_PARTS.ACC_GLASS => u,
        EAVATAR_PARTS.ACC_GLOVE => g,
        EAVATAR_PARTS.ACC_HAND => n,
        EAVATAR_PARTS.ACC_SOCKS => c,
        EAVATAR_PARTS.ACC_WING => w,
        EAVATAR_PARTS.ACC_HTAIL => i,
        EAVATAR_PARTS.ACC_AMBIENT => a,
        EAVATAR_PARTS.SET => t,
        _ => 0,
    });
}
