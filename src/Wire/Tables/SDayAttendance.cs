namespace GameLib.Wire;

/// <summary>The reward of one day of attendance.</summary>
public struct SDayAttendance
{
    public int day;

    /// <summary>The server's code.</summary>
    public int type;

    public int reward;
}
