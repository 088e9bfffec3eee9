namespace GameLib.Engine;

/// <summary>Triangles of one material slot, drawn in one go.</summary>
/// <param name="Slot">Which of the mesh's surfaces covers them.</param>
/// <param name="FirstIndex">Where they begin in the level's indices.</param>
/// <param name="IndexCount">Three for each triangle.</param>
/// <param name="Switch">With a switch, they are drawn only while it stands at <paramref name="Value"/>.</param>
public readonly record struct MeshRange(int Slot, int FirstIndex, int IndexCount, BodySwitch Switch = BodySwitch.None, ushort Value = 0);
