namespace GameLib.Wire;

/// <summary>Names a mail.</summary>
public sealed record SMailID(string category, long num);
