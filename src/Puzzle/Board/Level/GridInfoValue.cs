namespace GameLib;

public readonly record struct GridInfoValue(GridInfoType type, object data);
