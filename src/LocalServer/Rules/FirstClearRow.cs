namespace GameLib.LocalServer;

/// <summary>The reward for the first clear of a stage, by how the stage's number divides.</summary>
internal struct FirstClearRow
{
    public int every, rest, type, value;
}
