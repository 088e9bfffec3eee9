using System.Runtime.InteropServices;

namespace GameLib;

/// <summary>What the servers are told about this machine. The computer's name is private.</summary>
public static class DeviceInfo
{
    public static string Model { get; } = $"PC {RuntimeInformation.OSArchitecture}";
}
