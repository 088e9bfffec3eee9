namespace GameLib.AssetBuilder.Sounds;

/// <summary>What one instrument plays in a section. Too short a line starts over.</summary>
public sealed record Line(Instrument Instrument, Role Role, string Bars);
