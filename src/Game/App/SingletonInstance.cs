namespace GameLib;

/// <summary>Keeps its object, and all that hangs from it, for the whole run.</summary>
public sealed class SingletonInstance : PersistentComponent<SingletonInstance>;
