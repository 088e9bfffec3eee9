namespace GameLib.Gallery;

/// <param name="Name">What happens, as a sentence for the person who watches.</param>
/// <param name="Expected">What must be true a second after the action.</param>
public sealed record TestStep(string Name, Action Action, Func<bool>? Expected);
