namespace GameLib.AssetBuilder.Build;

/// <summary>One bundle of the version list that the game installs and updates by.</summary>
public sealed record InstalledFile(string filename, uint crc, long size);
