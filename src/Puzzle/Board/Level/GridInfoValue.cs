/*
 * Keeps a cell property's boxed value together with its kind, which readers check before they
 * unbox it.
 */
namespace GameLib.Puzzle;

public readonly record struct GridInfoValue(GridInfoType type, object data);
