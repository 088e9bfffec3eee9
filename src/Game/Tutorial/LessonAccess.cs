using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Progression;

namespace GameLib.Tutorial;

/// <summary>The lessons' access to the interface that every scene shares.</summary>
internal static class LessonAccess
{
    extension(CommonUIInstance ui)
    {
        public TutorialView lesson => ui.Window<TutorialView>(UiLayer.lesson);

        /// <summary>
        /// Whether something hides the screen, so that lessons have to wait. The window before a stage doesn't count, since lessons point
        /// at things in it.
        /// </summary>
        public bool IsCovered => ui.isSceneLoading || ui.IsFading || StoryManager.instance != null || ui.IsPlayInterrupted || ui.OpenWindow is not (null or UIMainGameStart);

        /// <summary>Whether the player is about to leave a play, or to begin it anew.</summary>
        public bool IsPlayInterrupted => World.Current.Find<PuzzleGamePresenter>() is { } game && (game.popup.exitPopup.Object.IsShown || ui.OpenWindow is UIMainGameStart);

        /// <summary>Whether the player sees or does something that a lesson must wait for.</summary>
        public bool IsBusy => ui.IsCovered || ui.IsTouchBlocked || ui.OpenWindow != null;
    }
}
