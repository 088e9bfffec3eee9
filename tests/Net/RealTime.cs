namespace GameLib.Tests;

/// <summary>Tests whose games run by themselves, and share seconds with a server. They have the machine to themselves, one after the other.</summary>
[CollectionDefinition(DisableParallelization = true)]
public sealed class RealTime;
