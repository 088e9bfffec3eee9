namespace GameLib.Wire;

/// <summary>The lengths that a nickname may have.</summary>
public static class NicknameLength
{
    public const int Least = 2, Most = 8;
}
