namespace GameLib.Gallery;

/// <summary>F12 saves a photograph and ends the program.</summary>
internal sealed class PhotoKey(GameWindow window, string path) : Component, IUpdated
{
    public void Update()
    {
        if (World.Input.WasPressed(Key.F12)) Start(TakePhoto());
    }

    private IEnumerator<Wait> TakePhoto()
    {
        yield return Wait.FrameEnd;
        window.SavePhoto(path);
        window.Exit();
    }
}
