namespace GameLib.Engine;

/// <summary>Background work whose end nobody waits for.</summary>
public static class SideWork
{
    private const int LowPriority = 0;

    /// <summary>Runs work on a background thread of low priority, which ends with the program.</summary>
    public static void Begin(string name, Action work)
    {
        new Thread(GiveWay) { IsBackground = true, Name = name }.Start();

        void GiveWay()
        {
            try
            {
                _ = Sdl.SetThreadPriority(LowPriority);
            }
            catch (DllNotFoundException)
            {
                // Without the window library there is no window to slow down, so the priority doesn't matter.
            }
            work();
        }
    }
}
