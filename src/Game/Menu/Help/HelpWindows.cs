/*
 * Lets callers reach the help window as a property of CommonUIInstance.
 */
using GameLib.Foundation;

namespace GameLib.Menu;

public static class HelpWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainHelp help => ui.Window<UIMainHelp>(UiLayer.help);
    }
}
