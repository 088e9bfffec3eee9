namespace GameLib.AssetBuilder.Dances;

/// <summary>Something that is reached on a beat and then held.</summary>
public readonly record struct Key<T>(float Beat, T Value, Pace Pace);
