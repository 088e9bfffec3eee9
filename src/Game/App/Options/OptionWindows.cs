namespace GameLib;

public static class OptionWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainOption option => ui.Window<UIMainOption>(UiLayer.option);
    }
}
