using GameLib.Foundation;

namespace GameLib.Progression;

public static class ProgressionWindows
{
    extension(CommonUIInstance ui)
    {
        public UIMainGameStart gameStart => ui.Window<UIMainGameStart>(UiLayer.gameStart);

        /// <summary>The window for a player who has won every stage there is.</summary>
        public MainUIPrototype prototype => ui.Window<MainUIPrototype>(UiLayer.prototype);
    }
}
