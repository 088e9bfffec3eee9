namespace GameLib.Engine;

/// <param name="Name">The name that listeners get when the state is entered and left.</param>
/// <param name="Clip">The name of its clip. <see cref="Animator.Replace"/> can put another in its place.</param>
/// <param name="Speed">A factor on the clip's own speed.</param>
public sealed record AnimatorState(string Name, string Clip, float Speed = 1);
