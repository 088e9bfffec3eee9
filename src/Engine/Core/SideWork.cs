namespace GameLib.Engine;

/// <summary>Background work whose end nobody waits for.</summary>
public static class SideWork
{
    private const int LowPriority = 0;

    /// <summary>Runs it on a thread of its own, which gives way to everything else and ends with the program.</summary>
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
                // Without a window there is nothing to give way to.
            }
            work();
        }
    }
}
