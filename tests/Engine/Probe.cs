/*
 * Writes a line into the caller's list for each engine callback and int message, prefixed with the
 * probe's name, so probes that share a list reveal the order of calls across objects.
 */
namespace GameLib.Tests;

/// <summary>A component that logs every call that it gets.</summary>
internal sealed class Probe(string name, List<string> log) : Component, IUpdated, IReceive<int>
{
    public void Update() => log.Add($"{name} update");

    public void Receive(int message) => log.Add($"{name} got {message}");

    protected override void OnWake() => log.Add($"{name} wake");

    protected override void OnStart() => log.Add($"{name} start");

    protected override void OnShow() => log.Add($"{name} show");

    protected override void OnHide() => log.Add($"{name} hide");

    protected override void OnDestroy() => log.Add($"{name} destroy");
}
