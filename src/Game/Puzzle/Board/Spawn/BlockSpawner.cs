/*
 * Adds no members to Component; only its type sets it apart.
 */
namespace GameLib;

public sealed class BlockSpawner : Component;
