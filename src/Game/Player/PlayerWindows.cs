namespace GameLib;

public static class PlayerWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainVipBenefit vipBenefit => ui.Window<UIMainVipBenefit>();

        public UIMainFpRankInfo fashionRankInfo => ui.Window<UIMainFpRankInfo>();

        public UIMainFashionPoint fashionPoint => ui.Window<UIMainFashionPoint>();

        public UIMainObtain obtainWindow => ui.Window<UIMainObtain>();

        public LevelUpShow levelUp => ui.Window<LevelUpShow>();
    }
}
