namespace GameLib;

public static class ProgressionWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainGameStart gameStart => ui.Window<UIMainGameStart>();

        /// <summary>What a player sees who has won every stage there is.</summary>
        public MainUIPrototype prototype => ui.Window<MainUIPrototype>();
    }
}
