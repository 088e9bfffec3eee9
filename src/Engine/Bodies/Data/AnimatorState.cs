namespace GameLib.Engine;

/// <param name="Name">The name that listeners get when it is entered and left.</param>
/// <param name="Clip">The name of its clip, under which another may be put in its place.</param>
/// <param name="Speed">1 as the clip has it.</param>
public sealed record AnimatorState(string Name, string Clip, float Speed = 1);
