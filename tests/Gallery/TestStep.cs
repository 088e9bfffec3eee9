namespace GameLib.Gallery;

/// <param name="Name">A sentence that tells the watching person about the step.</param>
/// <param name="Expected">The condition that must hold a second after the action.</param>
public sealed record TestStep(string Name, Action Action, Func<bool>? Expected);
