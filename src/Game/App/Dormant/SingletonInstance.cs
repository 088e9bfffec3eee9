namespace GameLib.App;

/// <summary>Keeps its object and everything below it for the whole run.</summary>
public sealed class SingletonInstance : PersistentComponent<SingletonInstance>;
