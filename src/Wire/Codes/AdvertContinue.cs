namespace GameLib.Wire;

/// <summary>What a continue gives that an advert pays for: less than one for rubies, and no bombs.</summary>
public static class AdvertContinue
{
    public const int Moves = 3, Seconds = 15;
}
