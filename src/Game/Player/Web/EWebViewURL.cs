namespace GameLib;

public enum EWebViewURL
{
    CommunityCafe,
    SupportPack,
    Notice,
    CsCenter,
    EventGetPar,
    Event,
}
