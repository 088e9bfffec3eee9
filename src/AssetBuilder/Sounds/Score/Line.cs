namespace GameLib.AssetBuilder.Sounds;

/// <summary>The notes of one instrument in a section. A line that is shorter than the section starts over.</summary>
public sealed record Line(Instrument Instrument, Role Role, string Bars);
