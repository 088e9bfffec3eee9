/*
 * Selects the address that WebViewHelper.GetTargetURL builds; an undefined value gives an empty
 * one.
 */
namespace GameLib.Player;

public enum EWebViewURL
{
    CommunityCafe,
    SupportPack,
    Notice,
    CsCenter,
    EventGetPar,
    Event,
}
