using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The colour of a place on a surface: red, green and blue from 0 to 1, and how much it glows by itself.</summary>
internal delegate Vector4 Paint(Vector3 place, Vector3 normal);
