/*
 * Adds properties to CommonUIInstance that reach the player's windows by type, as in ui.levelUp.
 * Each read calls Window with the window's type and its UiLayer entry; nothing is kept here.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public static class PlayerWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainVipBenefit vipBenefit => ui.Window<UIMainVipBenefit>(UiLayer.vipBenefit);

        public UIMainFpRankInfo fashionRankInfo => ui.Window<UIMainFpRankInfo>(UiLayer.fashionRankInfo);

        public UIMainFashionPoint fashionPoint => ui.Window<UIMainFashionPoint>(UiLayer.fashionPoint);

        public UIMainObtain obtainWindow => ui.Window<UIMainObtain>(UiLayer.obtainWindow);

        public LevelUpShow levelUp => ui.Window<LevelUpShow>(UiLayer.levelUp);
    }
}
