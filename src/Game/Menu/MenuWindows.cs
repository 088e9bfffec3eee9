/*
 * Lets callers reach the menu's top bar and item window through the shared interface, by layer.
 */
using GameLib.Foundation;

namespace GameLib.Menu;

public static class MenuWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainTop topMenu => ui.Window<UIMainTop>(UiLayer.topMenu);

        public UIMainItemObtainPath itemObtainPath => ui.Window<UIMainItemObtainPath>(UiLayer.itemObtainPath);
    }
}
