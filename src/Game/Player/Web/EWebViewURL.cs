namespace GameLib;

/// <summary>The pages that the game shows.</summary>
public enum EWebViewURL
{
    CommunityCafe,
    SupportPack,
    Notice,
    CsCenter,
    EventGetPar,
    Event,
}
