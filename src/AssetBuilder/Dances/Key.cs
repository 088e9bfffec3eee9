namespace GameLib.AssetBuilder.Dances;

/// <summary>A value, such as a pose, that is reached on a beat and then held.</summary>
public readonly record struct Key<T>(float Beat, T Value, Pace Pace);
