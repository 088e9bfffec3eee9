using System.Runtime.InteropServices;

namespace GameLib.Net;

/// <summary>The description of this machine that the servers get. The computer's name is private.</summary>
public static class DeviceInfo
{
    public static string Model { get; } = $"PC {RuntimeInformation.OSArchitecture}";
}
