/*
 * Lets callers reach the settings window as ui.option, on its own layer.
 */
using GameLib.Foundation;

namespace GameLib.App;

public static class OptionWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainOption option => ui.Window<UIMainOption>(UiLayer.option);
    }
}
