namespace GameLib;

/// <summary>The square where players meet. It is empty yet, and ready at once.</summary>
public static class StarSquareManager
{
    public static void SetAvatarWorld(Action callback) => callback();
}
