namespace GameLib.Wire;

/// <summary>How the entry to a match is paid: not at all, with a heart, or with a video advert.</summary>
public static class MatchFee
{
    public const byte Free = 0, Heart = 1, Film = 2;
}
