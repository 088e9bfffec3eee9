namespace GameLib.AssetBuilder.Build;

/// <summary>One text that ships, such as a table or a set of levels: the bundle and name it is asked for by and how it is made.</summary>
public sealed record TextSource(string Bundle, string Name, Func<string> Make);
