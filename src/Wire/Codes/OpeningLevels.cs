namespace GameLib.Wire;

/// <summary>The player levels at which parts of the game open.</summary>
public static class OpeningLevels
{
    public const int SupportPack = 4, Contest = 4, TailorShop = 5;
}
