namespace GameLib.LocalServer;

/// <summary>The reward for the first clear of some stages, by how their numbers divide.</summary>
internal struct FirstClearRow
{
    public int first, last, every, rest, type, value;
}
