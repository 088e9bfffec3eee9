/*
 * Adds webPage to CommonUIInstance, through which WebViewHelper.Set shows portal pages.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public static class WebWindows
{
    extension(CommonUIInstance ui)
    {
        public WebPage webPage => ui.Window<WebPage>(UiLayer.webPage);
    }
}
