namespace GameLib.AssetBuilder.Sounds;

/// <summary>The notes of one instrument in a section. Too short a line starts over.</summary>
public sealed record Line(Instrument Instrument, Role Role, string Bars);
