namespace GameLib.LocalServer;

/// <summary>What the first clear of a stage gives, by how the stage's number divides.</summary>
internal struct FirstClearRow
{
    public int every, rest, type, value;
}
