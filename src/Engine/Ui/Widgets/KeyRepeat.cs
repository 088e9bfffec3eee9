namespace GameLib.Engine;

/// <summary>Makes a held key act again and again, first after a pause.</summary>
internal struct KeyRepeat
{
    private const float Pause = 0.4f, Interval = 0.035f;

    private Key key;
    private double next;

    /// <summary>Whether the key acts in this frame.</summary>
    public bool Acts(World world, Key asked)
    {
        if (world.Input.WasPressed(asked))
        {
            (key, next) = (asked, world.Clock.RealTime + Pause);
            return true;
        }
        if (key != asked || !world.Input.IsHeld(asked) || world.Clock.RealTime < next) return false;
        next = world.Clock.RealTime + Interval;
        return true;
    }
}
