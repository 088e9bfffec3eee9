namespace GameLib.Wire;

/// <summary>The languages of the text tables.</summary>
public enum ELANGUAGE_TYPE
{
    KR,
    EN,
    CH,
    JP,
}
