namespace GameLib.Engine;

/// <summary>The triangles of a mesh in one degree of detail.</summary>
/// <param name="Indices">Three corners a triangle, counter-clockwise as seen from outside.</param>
public sealed record MeshLevel(ushort[] Indices, MeshRange[] Ranges);
