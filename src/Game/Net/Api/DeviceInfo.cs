using System.Runtime.InteropServices;

namespace GameLib;

/// <summary>What the servers are told about this machine. Its name would tell more than they need.</summary>
public static class DeviceInfo
{
    public static string Model { get; } = $"PC {RuntimeInformation.OSArchitecture}";
}
