namespace GameLib.Engine;

/// <summary>Answers the pointer, with all below it, even while the rest of the interface is off.</summary>
public interface IAnswersAlways;
