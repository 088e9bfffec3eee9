namespace GameLib.LocalServer;

/// <summary>A reward for the first clear of stages in a range, for example of every tenth. The remainder of the stage's number decides.</summary>
internal struct FirstClearRow
{
    public int first, last, every, rest, type, value;
}
