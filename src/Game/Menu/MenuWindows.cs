namespace GameLib;

public static class MenuWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainTop topMenu => ui.Window<UIMainTop>();

        public UIMainItemObtainPath itemObtainPath => ui.Window<UIMainItemObtainPath>();
    }
}
