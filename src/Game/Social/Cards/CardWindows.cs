/*
 * Gives the shared UI instance a property that fetches the card window.
 */
using GameLib.Foundation;

namespace GameLib.Social;

public static class CardWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainDetailInfo userDetailInfo => ui.Window<UIMainDetailInfo>(UiLayer.userDetailInfo);
    }
}
