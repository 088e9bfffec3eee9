using System.Numerics;

namespace GameLib.Engine;

/// <param name="Piece">The part of the picture that it shows.</param>
internal record struct Particle(Vector2 Position, Vector2 Velocity, float Age, float Life, float Angle, float Turn, Rect Piece);
