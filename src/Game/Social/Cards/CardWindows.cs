namespace GameLib;

public static class CardWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainDetailInfo userDetailInfo => ui.Window<UIMainDetailInfo>(UiLayer.userDetailInfo);
    }
}
