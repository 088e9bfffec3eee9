namespace GameLib.Engine;

/// <summary>A moment of a clip that others are told of by name, such as a footstep.</summary>
public readonly record struct MotionEvent(float Frame, string Name);
