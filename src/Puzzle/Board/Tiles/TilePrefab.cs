namespace GameLib.Puzzle;

/// <summary>How a piece of one kind is put together on an empty object.</summary>
public sealed record TilePrefab(EWorldTileType Type, Func<SceneObject, BaseTile> Compose);
