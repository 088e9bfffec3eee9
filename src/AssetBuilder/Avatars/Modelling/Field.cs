using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A shape as the distance to its surface: below zero inside.</summary>
internal delegate float Field(Vector3 place);
